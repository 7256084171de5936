import { lotteryOf } from '@/lotteries/lotteries'
import { readWager, resultOf as poolsResult, summaryOf as poolsFacts, type WagerResult } from '@/posts/wager'
import { readAuthor } from '@/readers/author'
import { match } from '@/readers/match'
import { readPrice } from '@/readers/price'
import { sportIds, type Sport } from '@/rules/options'
import { flag, list, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, askPath, postToRead, user } from '@/shell/requests/request'

/** What narrows a list of what users share. */
export interface Narrowing {
  /** Only by those whom the user follows. */
  isFollow: boolean
  /** Only what costs less today. */
  isPromotion: boolean
}
const flags = ({ isFollow, isPromotion }: Narrowing) => ({
  isFollow: Number(isFollow),
  isPromotion: Number(isPromotion),
})

type SharedWire = WireOf<typeof readAuthor> & Omit<WireOf<typeof readPrice>, 'fee'> & Wire<'is_recommend'>

// ---- what users think of the matches ----

type NoteWire = SharedWire &
  Wire<
    | 'fee'
    | 'note_id'
    | 'user_m_n'
    | `${'home' | 'away'}${'Name' | 'Goals'}`
    | 'match_time'
    | 'content'
    | 'buy_count'
  >
const readNote = (sport: Sport) => (it: NoteWire) => ({
  id: text(it.note_id),
  author: readAuthor(it),
  /** How his notes came out so far. */
  record: text(it.user_m_n),
  isRecommended: flag(it.is_recommend),
  match: match(sport, {
    time: it.match_time,
    home: it.homeName,
    away: it.awayName,
    homeGoals: it.homeGoals,
    awayGoals: it.awayGoals,
  }),
  /** Markup. */
  content: text(it.content),
  price: readPrice({ ...it, count_buy: it.buy_count }),
})
export type Note = ReturnType<ReturnType<typeof readNote>>

/** The orders in which they come. */
export const noteSorts = { weight: '推荐排序', buy: '购买排序', luckey: '连中排序' }
export type NoteSort = keyof typeof noteSorts
export const getNotes = (
  MatchIds: string,
  sport: Sport,
  sortType: NoteSort,
  page: number,
  narrowing: Narrowing,
) =>
  askMethod(
    'mc.data.note.GetListByMatchIds',
    { MatchIds, sportId: sportIds[sport], sortType, page, ...flags(narrowing), ...user() },
    (notes: Many<NoteWire>) => list(notes, readNote(sport)),
    postToRead,
  )

// ---- tickets that their owners sell ----

type TicketWire = SharedWire &
  WireOf<typeof readWager> &
  Wire<'wager_id' | 'buy_price' | 'rank_percent' | 'zhanji_num' | 'zhanji_single' | 'zhanji_double'>

/** The matches that a ticket of the pools has to get right; none for other lotteries. */
const poolSize = (it: TicketWire) =>
  lotteryOf(text(it.lottery_type))?.group === 'pools' ? (it.lottery_type === 'NineToTo' ? 9 : 14) : undefined

function readTicket(it: TicketWire) {
  const size = poolSize(it)
  const ticket = readWager(it)
  const { name, matches, pass, bets, state, gain } = ticket
  const results: Readonly<Record<typeof state, WagerResult>> = {
    open: { label: '预计回报', value: `${gain}倍` },
    lost: { label: '', value: '未中奖', isLost: true },
    won: { label: '已中奖', value: `${gain}倍` },
  }
  return {
    id: text(it.wager_id),
    author: readAuthor(it),
    /** What speaks for him. */
    record: size
      ? `平均${size}中${text(it.zhanji_num)}，单选命中率${text(it.zhanji_single)}%，双选命中率${text(it.zhanji_double)}%`
      : `做单成绩超过${text(it.rank_percent)}%的Tomvi`,
    isRecommended: flag(it.is_recommend),
    /** What the ticket holds, in two lines, and what it has won or may win. */
    facts: size ? poolsFacts(ticket) : ([name, `${matches}场比赛，${pass}过关，共${bets}注`] as const),
    result: size ? poolsResult({ ...ticket, matches: size }) : results[state],
    price: readPrice({ ...it, fee: it.buy_price }),
  }
}
export type HotTicket = ReturnType<typeof readTicket>

const readTickets = (tickets: Many<TicketWire>) => list(tickets, readTicket)
export const getFootballTickets = (page: number, narrowing: Narrowing) =>
  askPath('/jingcai/wager/GetList/', { page, ...flags(narrowing), ...user() }, readTickets)

export type Pools = 'zucai' | 'ren9'
export const getPoolsTickets = (type: Pools, lottery_no: string, page: number, narrowing: Narrowing) =>
  askPath('/zucai/wager/GetList/', { type, lottery_no, page, ...flags(narrowing), ...user() }, readTickets)
