import { openAd } from '@/shell/ads/ads'
import { config } from '@/shell/config'
import { Global } from '@/shell/Global'
import { goToTab } from '@/shell/pages/Main'
import { native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { ggLog } from '@/shell/statistics'
import { gotoWebView } from '@/shell/native/webview'
import {
  bannerLink,
  toBounties,
  toDrawHistory,
  toFollowedScores,
  toLottery,
  toMyBets,
  toReminders,
  toResults,
  toScores,
  toTools,
  toUserBoards,
} from './links'

function toGuide() {
  ggLog('yonghuchupiaogonglue')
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

const hooks = new Map<string, () => unknown>([
  ['jsGoRuvoGonglue', toGuide],
  ['jsGoLotteryStoreScan', scan],
  ['jsGoLotteryStoreSearch', () => open(import('@/stores/FindStore'), page => page.setData())],
  ['jsGoLotteryStoreListTop', () => open(import('@/stores/StoreList'), page => page.setData())],
  ['jsGoLotteryStoreJoin', toJoin],
  ['jsGoLiveCenter', () => goToTab('app_livescore')],
  ['jsGoWoTab', () => goToTab('app_myaccount')],
  ['jsGoFndMain', () => openAd({ url: 'fendri' })],
  ['jsGoOpb', () => openAd({ url: 'fendri' })],
  ['jsGoKrnMain', () => openAd({ url: 'korrin' })],
  ['jsGoDjp', () => openAd({ url: 'korrin' })],
  ['jsToTouzhuJuece', () => toTools()],
  ['jsGoSaishijifen', () => toTools('goodstzjc_shuzi')],
  ['jsGoSaiku', () => toScores(0)],
  ['jsGoLiveSoccerEnd', () => toScores(1)],
  ['jsGoLiveBasketCenter', () => toScores(2)],
  ['jsGoLiveSoccerCenter', () => toFollowedScores()],
  ['jsGoPrizeCenter', toResults],
  ['jsGoPrizeSSQ', () => toDrawHistory('SSQ')],
  ['jsGoPrizeSuperLotto', () => toDrawHistory('SuperLotto')],
  ['jsGoMyBetList', toMyBets],
  ['jsGoResultPushSet', toReminders],
  ['jsGoUserTopList', toUserBoards],
  ['jsToCircleBounty', toBounties],
  ['jsGoShaidanBBS', () => bannerLink({ name: 'adsWager' })?.()],
  ['jsGoRuguozhongBet', () => bannerLink({ name: 'adsRuguozhong' })?.()],
  ['jsGoPullNumBet', () => toLottery('SSQ_L')],
  ['jsGoDanGuanPeiBet', () => toLottery('SportteryOne')],
  ['jsGoMoreBet', () => toLottery('MORE')],
])

/** Does what the servers' markup asks for by the name `hook`; "jsGoSSQBet" and its kin open a lottery. */
export function runHook(hook: string) {
  const lottery = /^jsGo(\w+)Bet$/.exec(hook)?.[1]
  const run = hooks.get(hook)
  if (run) run()
  else if (lottery) toLottery(lottery)
}
