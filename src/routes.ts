/*
 * Maps the addresses of outside links to the functions that open their pages. Parts written with a
 * colon are handed to the function by position, so one that needs only the first, as for
 * livescorelist, simply declares fewer parameters. Most pages are imported inside their function,
 * which keeps their code unloaded until the address is used; the page types above are type imports
 * and load nothing. Entries that need a user go through requireLogin, mostly by way of forUsers,
 * which also passes the address value on to the page.
 */
import { login } from '@/account/entry/gate'
import { toAccount } from './account/me'
import { toWithdrawal } from './account/wallet'
import type { Binding } from '@/account/entry/PartnerAccount'
import type { MatchBetPage } from '@/betting/page/MatchBetPage'
import { openEntity, toFollowedScores, toMonthBill } from '@/home/links'
import { toDraw } from '@/lotteries/leads'
import { gotoHome, goToTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { toMain } from '@/shell/pages/Page'
import type { Route } from '@/shell/pages/router'
import { requireLogin } from '@/shell/session/session'
import { gotoGameWebView } from '@/shell/native/webview'

/**
 * Called once for each partner while the table is built, this only makes the handler; the import
 * must stay inside the inner function, or loading the routes would start it for all partners at
 * once. The handler declares no parameters, so the id in the callback address isn't passed on: the
 * exchange gets just the partner's name, for example 'weibo' for weibologincallback/:id.
 */
const exchange = (partner: Binding) => () =>
  import('@/account/entry/exchange').then(it => it.exchange(partner))

/** For pages that have something to show, or to ask, only of a user. */
const forUsers =
  (enter: (value: string) => unknown) =>
  (value = '') =>
    requireLogin(() => void enter(value))

/**
 * The common way into the betting pages for matches, given to open as the step to run with the
 * loaded page. It takes the page alone, as these addresses carry no values. A page used with it
 * must fit MatchBetPage, and its enter has to work without arguments.
 */
const toBets = (page: MatchBetPage) => page.enter()

/** Every address that a link from outside can name, in the order in which they are tried. */
export const routes: readonly Route[] = [
  ['login', () => login()],
  ['register', () => open(import('@/account/entry/Register'))],
  ['registeguide', () => open(import('@/account/entry/Welcome'), page => page.setData())],
  ['weibologincallback/:id', exchange('weibo')],
  ['alipaycallback/:id', exchange('alipay')],
  ['weixinlogincallback/:id', exchange('weixin')],
  ['qqlogincallback/:id', exchange('qq')],
  ['addmobile', forUsers(() => open(import('@/account/identity/VerifyMobile'), page => page.setData()))],
  ['modifymobile', forUsers(() => open(import('@/account/identity/ChangeMobile'), page => page.setData()))],
  ['addbank', forUsers(() => open(import('@/account/identity/BankCard'), page => page.setData()))],
  ['modifybank', forUsers(() => open(import('@/account/identity/ChangeCard'), page => page.setData()))],
  ['modifylogin', forUsers(() => open(import('@/account/passwords/ChangeLoginPassword')))],
  ['setzhifu', forUsers(() => open(import('@/account/passwords/SetPaymentPassword')))],
  [
    // Back from a payment app.
    'myaccount/:id',
    () => requireLogin(() => void goToTab('app_myaccount'), gotoHome),
  ],
  ['feedbacklist', forUsers(() => open(import('@/account/feedback/FeedbackList'), page => page.getData()))],
  ['project/:id', id => open(import('@/tickets/TicketDetails'), page => page.getDetailsDataFun(id), toMain)],
  ['pushproject/:id', id => open(import('@/tickets/TicketDetails'), page => page.gotoProject(id), toMain)],
  ['zhuihaoproject/:id', id => open(import('@/tickets/PlanDetails'), page => page.setData(id), toMain)],
  ['p5', () => open(import('@/numbers/FiveDigitsPage'), page => page.enter(), toMain)],
  ['p7', () => open(import('@/numbers/SevenDigitsPage'), page => page.enter(), toMain)],
  ['pullnumbet', () => open(import('@/lucky/PullNumbers'), page => page.show(), toMain)],
  ['sportteryscore', () => open(import('@/betting/football/ScorePage'), toBets, 'kept')],
  ['sportterytotalgoals', () => open(import('@/betting/football/TotalGoalsPage'), toBets, 'kept')],
  ['sportteryhalffull', () => open(import('@/betting/football/HalfFullPage'), toBets, 'kept')],
  ['sportterysoccermix', () => open(import('@/betting/football/MixedPage'), toBets, 'kept')],
  ['score', () => open(import('@/betting/beijing/ScorePage'), toBets, 'kept')],
  ['totalgoals', () => open(import('@/betting/beijing/TotalGoalsPage'), toBets, 'kept')],
  ['bjwl', () => open(import('@/betting/beijing/WinLosePage'), toBets, 'kept')],
  ['danguanpei', () => open(import('@/betting/single/SingleMatchPage'), toBets, 'kept')],
  ['sportterybasketmix', () => open(import('@/betting/basketball/BasketballPage'), toBets, 'kept')],
  ['drawinput', forUsers(toWithdrawal)],
  // Its second step shows what the first one has handed over; a link hands over nothing.
  ['drawconfirm', forUsers(toWithdrawal)],
  ['order/:id', forUsers(id => open(import('@/tickets/OrderDetails'), page => page.getData(id), toAccount))],
  [
    'lotterystore/:id/:rnd',
    id => open(import('@/stores/StoreDetails'), page => page.getDetailsDataFun(id), gotoHome),
  ],
  [
    'pushbillorder/:oid/:sid',
    (oid, sid) => open(import('@/stores/books/LedgerEntry'), page => page.gotoBillOrder(oid, sid), gotoHome),
  ],
  ['wagershare', () => open(import('@/board/ShareTicket'), page => page.show(), toMain)],
  ['lotteryresultlist/:type/:no/:rnd', (type, no) => toDraw(type, no, gotoHome)],
  ['livescorelist/:type/:rnd', type => toFollowedScores(type)],
  ['match/:matchid', id => open(import('@/matches/FootballMatchPage'), page => page.getData(id), toMain)],
  [
    'basketmatch/:matchid',
    id => open(import('@/matches/basket/BasketballMatchPage'), page => page.getData(id), toMain),
  ],
  [
    'basketstudio/:id/:init',
    id => open(import('@/matches/studio/StudioPage'), page => page.getDataFun(id), gotoHome),
  ],
  ['help/:id', id => open(import('@/help/HelpPage'), page => page.setData(id), gotoHome)],
  ['gamewebview/:id', gotoGameWebView],
  ['monthbill/:month', forUsers(month => toMonthBill(month, gotoHome))],
  ['shareentitydetail/:id/:type/:rnd', (id, type) => openEntity(id, type, gotoHome)],
]
