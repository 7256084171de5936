/*
 * Turns the names and addresses that servers send into actions. Markup comes in through runHook,
 * which runs the action at once with the hook's attributes; a banner comes in through bannerLink,
 * which hands back a function for the tap, or nothing. Both rely on actionOf, which looks a name
 * up in one table and then tries it as a lottery. Attributes may be absent, so the entries that
 * read them fall back on defaults.
 */
import { toggleFollow } from '@/posts/follow'
import { productLink } from '@/products/links'
import { lotteryEntry } from '@/lotteries/entries'
import { toDrawHistory, toScores } from '@/lotteries/leads'
import { config } from '@/shell/config'
import { Global } from '@/shell/Global'
import { native } from '@/shell/native/native'
import { gotoWebView } from '@/shell/native/webview'
import { goToTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { requireLogin } from '@/shell/session/session'
import { ggLog } from '@/shell/statistics'
import type { Hook } from '@/ui/text/hook'
import { openGame } from './hot'
import {
  countHome,
  toBoard,
  toBounties,
  toEntity,
  toFollowedScores,
  toForecast,
  toForecaster,
  toLottery,
  toLuckyNumbers,
  toMatch,
  toMyBets,
  toReminders,
  toResultsHall,
  toSection,
  toTalk,
  toTools,
  toUser,
  toUserBoards,
} from './links'

type Attributes = Hook['attributes']

function toGuide() {
  ggLog('yonghuchupiaogonglue')
  // The tap is logged by now, so it counts even where there are no partners and no page opens.
  if (Global.hasPartners) gotoWebView(`${config.HelpSite}/help/ticketing.html`)
}
function scan() {
  ggLog('saocaidian')
  native.scan()
}
/** How a lottery store joins the network. */
function toJoin() {
  ggLog('caidianjiamengfangshi')
  gotoWebView(Global.RUVO_URL)
}

/** The page of the activity that is for users only. */
const isForUsers = (url: string) => url === `${config.MobileSite}/activity/members`
function toPage(url = '') {
  if (!url) return
  // The whole address must be equal: with a query behind it, it is an ordinary page and opens
  // without a login. This way returns early, so it isn't counted as a tap on a banner.
  if (isForUsers(url)) return requireLogin(() => gotoWebView(url))
  countHome('点击广告轮播图')
  gotoWebView(url)
}

/**
 * The tap is counted before the login, so a guest who turns back is counted too; the follow itself
 * waits until requireLogin runs it.
 */
function follow({ attrdata: id = '' }: Attributes) {
  countHome('关注推荐Tomvi')
  requireLogin(() => void toggleFollow(id, 'none'))
}

/**
 * The outer call fixes the kind and the attribute that holds the id while the table is built; the
 * inner one runs on the tap. Only an is_fee of exactly "Y" makes the post a paid one, which
 * changes the label that toEntity counts.
 */
const post =
  (kind: Parameters<typeof toEntity>[0], id: 'attrdata' | 'wid' = 'attrdata') =>
  (of: Attributes) =>
    toEntity(kind, of[id] ?? '', of.is_fee === 'Y')
/**
 * A pagetype picks a page within the product: "korrin" with pagetype "2" asks productLink for
 * "korrin_2", without one for "korrin". If productLink knows no such key, the tap does nothing.
 */
const product =
  (key: string) =>
  ({ pagetype }: Attributes) =>
    productLink(pagetype ? `${key}_${pagetype}` : key)?.()

/** Every place and deed that the servers can name, in their markup and, by the names below, in banners. */
const hooks = new Map<string, (of: Attributes) => unknown>([
  ['jsGoWebview', ({ url }) => toPage(url)],
  ['jsGoHotGameWebView', ({ url }) => url && openGame(url)],

  ['jsGoShareNewsDetail', post('news')],
  ['jsGoShareNotesDetail', post('match_note')],
  ['jsGoShareWagerDetail', post('wager', 'wid')],
  ['jsGoMatchInfo', ({ attrdata = '' }) => toMatch(attrdata)],
  ['jsHomePage', ({ attrdata_username = '' }) => toUser(attrdata_username)],
  ['jsChangeFollow', follow],
  ['jsGoUserTopList', toUserBoards],
  ['jsGoDynamicTabPanel', ({ attrdata = '', attr_title = '' }) => toSection(attrdata, attr_title)],
  ['jsShouqi', () => countHome('点击手气最旺')],
  ['jsToCircleBounty', toBounties],
  ['jsToShareTalkDetail', ({ feedid = '' }) => toTalk(feedid)],
  ['jsToYuceDetail', ({ newid = '' }) => toForecast(newid)],
  ['jsToFupan', ({ type = '', userid = '' }) => toForecaster(type, userid)],

  ['jsopei', product('fendri')],
  ['jskorrin', product('korrin')],
  ['jsdingdan', product('tuscal')],
  ['jsmervane', product('mervane')],
  ['jsjixian', product('quorline')],
  ['jslisan', product('pelvoss')],
  ['jsshenglv', product('dravik')],
  ['jsshenjia', product('holtren')],
  ['jsGoFndMain', product('fendri')],
  ['jsGoOpb', product('fendri')],
  ['jsGoKrnMain', product('korrin')],
  ['jsGoDjp', product('korrin')],
  ['jsToTouzhuJuece', () => toTools()],
  ['jsGoSaishijifen', () => toTools('goodstzjc_shuzi')],

  ['jsGoPrizeCenter', toResultsHall],
  ['jsGoPrizeSSQ', () => toDrawHistory('SSQ')],
  ['jsGoPrizeSuperLotto', () => toDrawHistory('SuperLotto')],
  ['jsGoResultPushSet', toReminders],
  ['jsGoMyBetList', toMyBets],
  ['jsGoShaidanBBS', toBoard],
  ['jsGoRuguozhongBet', toLuckyNumbers],
  ['jsGoPullNumBet', () => toLottery('SSQ_L')],
  ['jsGoDanGuanPeiBet', () => toLottery('SportteryOne')],
  ['jsGoMoreBet', () => toLottery('MORE')],

  ['jsGoSaiku', () => toScores('leagues')],
  ['jsGoLiveSoccerEnd', () => toScores('SportteryWDL')],
  ['jsGoLiveBasketCenter', () => toScores('SportteryHWL')],
  ['jsGoLiveSoccerCenter', () => toFollowedScores()],
  ['jsGoLiveCenter', () => goToTab('app_livescore')],
  ['jsGoWoTab', () => goToTab('app_myaccount')],

  ['jsGoRuvoGonglue', toGuide],
  ['jsGoLotteryStoreScan', scan],
  ['jsGoLotteryStoreSearch', () => open(import('@/stores/FindStore'), page => page.setData())],
  ['jsGoLotteryStoreListTop', () => open(import('@/stores/StoreList'), page => page.setData())],
  ['jsGoLotteryStoreJoin', toJoin],
])

/** What banners call some of them; the others are named for the lottery that they lead to. */
const BANNERS = new Map([
  ['adsWager', 'jsGoShaidanBBS'],
  ['adsPullnum', 'jsGoPullNumBet'],
  ['adsRuguozhong', 'jsGoRuguozhongBet'],
  ['ResultPush', 'jsGoResultPushSet'],
  ['fendri', 'jsGoFndMain'],
  ['korrin', 'jsGoKrnMain'],
])

/** What a hook does; "jsGoSSQBet" and its kin open a lottery. Nothing for one that leads nowhere. */
function actionOf(name: string): ((of: Attributes) => unknown) | undefined {
  // "jsGoSSQBet" gives "SSQ". The name must end in "Bet", so "jsGoMyBetList" gives an empty
  // string.
  const lottery = /^jsGo(\w+)Bet$/.exec(name)?.[1] ?? ''
  // The table goes first because some of its names fit the pattern too: "jsGoPullNumBet" must open
  // SSQ_L, not a lottery called "PullNum".
  return hooks.get(name) ?? (lotteryEntry(lottery) && (() => toLottery(lottery)))
}

/** Does what the servers' markup asks for. */
export const runHook = ({ name, attributes }: Hook) => actionOf(name)?.(attributes)

/** Where a banner leads: its address, or what its name stands for; nothing when it leads nowhere. */
export function bannerLink({ url, place }: { url: string; place: string }): (() => unknown) | undefined {
  // An address outweighs the place. It is tried as a product first, and only then as a page, with
  // toPage's login check made on the tap.
  if (url) return productLink(url) ?? (() => toPage(url))
  // "adsWager" is renamed to "jsGoShaidanBBS", while a place missing from BANNERS, such as "SSQ",
  // becomes "jsGoSSQBet".
  const action = actionOf(BANNERS.get(place) ?? `jsGo${place}Bet`)
  // A banner has no attributes, but many actions take theirs apart, which would throw on
  // undefined; an empty object lets their defaults apply.
  return action && (() => action({}))
}
