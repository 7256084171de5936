import type { Numeric } from '@/ui/numeric'
import { toRecords, toScores } from '@/lotteries/leads'
import { openMatch } from '@/matches/openMatch'
import { kindOf } from '@/posts/kinds'
import {
  openBoard,
  openCircle,
  openForecaster,
  openMessages,
  openPost,
  openTalk,
  openUser,
} from '@/posts/links'
import { openTools } from '@/products/links'
import { open } from '@/shell/pages/open'
import type { Action } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { requireLogin } from '@/shell/session/session'
import { lotteryEntry } from '@/lotteries/entries'
import { liveLotteries } from '@/lotteries/lotteries'

/** Counts a tap on the home page. */
export const countHome = (label = '') => clickEvent('quelracaipiaoshouye', label)

const COUNTED = new Map([
  ['MORE', '点击更多'],
  ['SportteryOne', '点击爆单'],
])
/** A lottery by the name that the home page and banners use. */
export function toLottery(name: string) {
  const label = COUNTED.get(name)
  if (label) countHome(label)
  lotteryEntry(name)?.open()
}

// ---- results, tools and scores ----

export function toResultsHall() {
  countHome('点击彩票开奖')
  void open(import('@/results/ResultsHall'), page => page.getInitData())
}
export function toMonthBill(month?: string, back?: Action) {
  clickEvent('wodezhanghu', '点击月彩单')
  void open(import('@/people/MonthlyBill'), page => page.getDetailsDataFun(month), back)
}
export const toMyBets = () => toRecords()
/** What the user's numbers would have won. */
export const toLuckyNumbers = () => open(import('@/lucky/LuckyNumbers'), page => page.getData())
export const toReminders = () =>
  requireLogin(() => open(import('@/account/settings/DrawNotifications'), page => page.loadData()))
/** The data products; on the tab of the sports, of the numbers, or of those that the user has bought. */
export const toTools = (tab?: 'goodstzjc_shuzi' | 'goodstzjc_woyi') => openTools(tab)

/** The matches that the user follows; a guest who doesn't log in sees all of them. */
export function toFollowedScores(name = '') {
  const lottery = liveLotteries.find(code => code === name)
  const toAll = () => void toScores(lottery)
  const toFollowed = () => open(import('@/scores/FollowedMatches'), page => page.turnTo(lottery), toAll)
  requireLogin(() => (lottery ? void toFollowed() : toAll()), toAll)
}

// ---- the community ----

/** A post of any kind. */
export const openEntity = (id: Numeric, kind: string, back?: Action) =>
  openPost(id, kindOf(kind), false, back)

const KINDS = { news: '文章', match_note: '态度', wager: '选单' }
/** An article, a match note or a shared ticket. */
export function toEntity(kind: keyof typeof KINDS, id: Numeric, isPaid = false) {
  countHome(isPaid ? `点击付费${KINDS[kind]}(推荐区域)` : `点击推荐${KINDS[kind]}`)
  openEntity(id, kind)
}
export function toForecast(id: Numeric) {
  countHome('数字彩预测')
  openEntity(id, 'news')
}
export { openBoard as toBoard, openForecaster as toForecaster }
export function toMatch(id: Numeric) {
  countHome('点击推荐态度')
  openMatch('football', 'notes', id)
}
export function toUser(name: string) {
  countHome('点击Tomvi头像')
  openUser(name)
}
export function toUserBoards() {
  countHome('点击Tomvi榜')
  void openCircle('users')
}
export const toBounties = () => openCircle('bounties')
export const toTalk = (id: Numeric) => openTalk(id)
/** All that a section of the home page shows a part of. */
export function toSection(id: Numeric, title: string) {
  countHome(`点击${title}`)
  void open(import('./ContentTabs'), page => page.getTabList(id, title))
}
export function toMessages() {
  countHome('点击消息')
  openMessages()
}
