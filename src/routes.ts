import { login } from './account/gate'
import { toAccount } from './account/me'
import type { Binding } from './account/TrustedLogin'
import type { MatchBetPage } from '@/betting/page/MatchBetPage'
import { gotoHome, goToTab } from './shell/Main'
import { open } from './shell/open'
import type { Route } from './shell/router'
import { requireLogin } from './shell/session'
import { gotoGameWebView } from './shell/webview'

const exchange = (partner: Binding) => () => import('./account/exchange').then(it => it.exchange(partner))

const home = () => import('./home/links')

const toMain = () => void goToTab()
const toBets = (page: MatchBetPage) => page.enter()
const toDraw = () =>
  requireLogin(() => void open(import('./wallet/DrawInput'), page => page.show(), toAccount))

/** Every address that a link from outside can name, in the order in which they are tried. */
export const routes: readonly Route[] = [
  ['login', () => login()],
  ['register', () => open(import('./account/Register'))],
  ['registeguide', () => open(import('./account/RegisteGuide'), page => page.setData())],
  ['weibologincallback/:id', exchange('weibo')],
  ['alipaycallback/:id', exchange('alipay')],
  ['weixinlogincallback/:id', exchange('weixin')],
  ['qqlogincallback/:id', exchange('qq')],
  ['addmobile', () => open(import('./account/AddMobile'), page => page.setData())],
  ['modifymobile', () => open(import('./account/ModifyMobile'), page => page.setData())],
  ['addbank', () => open(import('./account/AddBank'), page => page.setData())],
  ['modifybank', () => open(import('./account/ModifyBank'), page => page.setData())],
  ['modifylogin', () => open(import('./account/ModifyLogin'))],
  ['setzhifu', () => open(import('./account/SetZhifu'))],
  [
    // Back from a payment app.
    'myaccount/:id',
    () => requireLogin(() => void goToTab('app_myaccount'), gotoHome),
  ],
  ['feedbacklist', () => open(import('./account/FeedBackList'), page => page.getData())],
  ['project/:id', id => open(import('@/tickets/ProjectDetails'), page => page.getDetailsDataFun(id), toMain)],
  ['pushproject/:id', id => open(import('@/tickets/ProjectDetails'), page => page.gotoProject(id), toMain)],
  ['zhuihaoproject/:id', id => open(import('@/tickets/PlanDetails'), page => page.setData(id), toMain)],
  ['p5', () => open(import('./numbers/P5Page'), page => page.enter(), toMain)],
  ['p7', () => open(import('./numbers/P7Page'), page => page.enter(), toMain)],
  ['pullnumbet', () => open(import('@/lucky/PullNumBetPage'), page => page.show(), toMain)],
  ['sportteryscore', () => open(import('@/betting/football/SportteryScorePage'), toBets, 'kept')],
  ['sportterytotalgoals', () => open(import('@/betting/football/SportteryTotalGoalsPage'), toBets, 'kept')],
  ['sportteryhalffull', () => open(import('@/betting/football/SportteryHalfFullPage'), toBets, 'kept')],
  ['sportterysoccermix', () => open(import('@/betting/football/SportterySoccerMixPage'), toBets, 'kept')],
  ['score', () => open(import('@/betting/beijing/ScorePage'), toBets, 'kept')],
  ['totalgoals', () => open(import('@/betting/beijing/TotalGoalsPage'), toBets, 'kept')],
  ['bjwl', () => open(import('@/betting/beijing/BJWLPage'), toBets, 'kept')],
  ['danguanpei', () => open(import('@/betting/single/DanGuanPeiPage'), toBets, 'kept')],
  ['sportterybasketmix', () => open(import('@/betting/basketball/SportteryBasketMixPage'), toBets, 'kept')],
  ['drawinput', toDraw],
  // Its second step shows what the first one has handed over; a link hands over nothing.
  ['drawconfirm', toDraw],
  ['order/:id', id => open(import('@/tickets/OrderDetails'), page => page.getData(id), toAccount)],
  [
    'lotterystore/:id/:rnd',
    id => open(import('@/stores/LotteryStoreDetails'), page => page.getDetailsDataFun(id), gotoHome),
  ],
  [
    'pushbillorder/:oid/:sid',
    (oid, sid) =>
      open(import('@/stores/LotteryStoreBillOrder'), page => page.gotoBillOrder(oid, sid), gotoHome),
  ],
  ['wagershare', () => open(import('@/board/WagerShare'), page => page.show(), toMain)],
  ['lotteryresultlist/:type/:no/:rnd', (type, no) => home().then(it => it.toDraw(type, no))],
  ['livescorelist/:type/:rnd', type => home().then(it => it.toFollowedScores(type))],
  ['match/:matchid', id => open(import('@/matches/SoccerMatchInfo'), page => page.getData(id), toMain)],
  [
    'basketmatch/:matchid',
    id => open(import('@/matches/basket/BasketMatchInfo'), page => page.getData(id), toMain),
  ],
  [
    'basketstudio/:id/:init',
    id => open(import('@/matches/studio/BasketStudio'), page => page.getDataFun(id), gotoHome),
  ],
  ['help/:id', id => open(import('./help/Helppage'), page => page.setData(id), gotoHome)],
  ['gamewebview/:id', gotoGameWebView],
  ['monthbill/:month', month => home().then(it => it.toMonthBill(month))],
  ['shareentitydetail/:id/:type/:rnd', (id, type) => home().then(it => it.openEntity(id, type))],
]
