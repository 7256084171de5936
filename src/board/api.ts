import { readAuthor, readPerson } from '@/readers/author'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askMethod, bare, envelope, fresh, post, user, version, type Reply } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { readTicket, type TicketWire } from '@/tickets/ticket'

/** A ticket on the board is known by its own number and its owner. */
export interface SharedKey {
  readonly id: string
  readonly ownerId: string
}

// ---- the board ----

type Shown =
  | 'prevRank'
  | 'user_star'
  | 'manner_cn'
  | 'open_status'
  | 'mc_bonus'
  | 'huibao'
  | `wager_buy_${'count' | 'money'}`
const readHotTicket = ({
  buyhistory,
  ...it
}: WireOf<typeof readAuthor> & Wire<'wager_id' | 'wager_owner_id' | Shown> & { buyhistory?: Many<Raw> }) => ({
  id: text(it.wager_id),
  owner: { ...readAuthor(it), id: text(it.wager_owner_id) },
  /** How he did last week, and how good he is: markup. */
  rank: text(it.prevRank),
  stars: text(it.user_star),
  name: text(it.manner_cn),
  /** What was picked is not public. */
  isHidden: it.open_status === 'no',
  commission: text(it.mc_bonus),
  returns: text(it.huibao),
  buyers: number(it.wager_buy_count) ?? 0,
  /** Yuan, by all of them. */
  bought: text(it.wager_buy_money),
  /** Whether the owner's last ones won. */
  results: list(buyhistory, code => number(code) !== 0),
})
export type HotTicket = ReturnType<typeof readHotTicket>

const readSort = (it: Wire<'type' | 'str' | 'default'>) => ({
  type: text(it.type),
  text: text(it.str),
  isUsual: flag(it.default),
})
/** The orders that it can be had in come with it; the usual one has no name before that. */
export const getHotTickets = (page: number, limit: number, sort: string) =>
  askMethod(
    'mc.wager.show.getHotWagerList',
    { page, limit, sort },
    (it: { list?: Many<WireOf<typeof readHotTicket>>; sort_list?: Many<WireOf<typeof readSort>> }) => {
      const sorts = list(it.sort_list, readSort)
      return {
        tickets: list(it.list, readHotTicket),
        sorts,
        sort: sort || (sorts.find(({ isUsual }) => isUsual)?.type ?? ''),
      }
    },
  )
export type HotTickets = Extract<Awaited<ReturnType<typeof getHotTickets>>, { ok: true }>['info']

// ---- one of its tickets ----

/** A ticket on the board, and how others take to it. */
function readSharedTicket(
  it: TicketWire &
    Wire<'userName' | 'open' | 'wager_buy_count' | 'wager_buy_money' | 'promotion'> & {
      readonly stat?: Many<Wire<'desc'>>
      readonly user_history?: Maybe<Wire<'prize_str'> & { readonly betList?: Many<Raw> }>
    },
) {
  const ticket = readTicket(it)
  return (
    ticket && {
      ...ticket,
      sellerName: text(it.userName),
      /** Who may see what was picked: "yes" everybody, "sold" everybody once it is over, else only the owner. */
      openTo: text(it.open),
      /** When it is drawn and paid. */
      dates: list(it.stat, ({ desc }) => text(desc)),
      buyers: number(it.wager_buy_count) ?? 0,
      /** Yuan, by all of them. */
      bought: text(it.wager_buy_money),
      /** How the seller's last ones came off: 2 with a profit, 1 with less, 0 lost; nothing for his first. */
      results:
        one(it.user_history, ({ prize_str, betList }) => (text(prize_str) ? list(betList, number) : [])) ??
        [],
      words: text(it.promotion),
    }
  )
}
export type SharedTicket = NonNullable<ReturnType<typeof readSharedTicket>>
export const getSharedTicket = ({ id, ownerId }: SharedKey) =>
  askMethod('mc.wager.show.getWagerInfo', { wager_id: id, wager_owner_id: ownerId }, readSharedTicket)

/** What a user has spent on a ticket, and what he has won with it: -1 while it isn't drawn. */
const readOwnPart = (it: Wire<'total_money' | 'raw_prize'>) => ({
  money: number(it.total_money) ?? 0,
  prize: number(it.raw_prize) ?? -1,
})
export type OwnPart = ReturnType<typeof readOwnPart>
export const getOwnPart = ({ id, ownerId }: SharedKey) =>
  askMethod(
    'mc.wager.wager.myWagerPrizeInfo',
    { wager_id: id, wager_owner_id: ownerId, buy_user_id: session.userId, ...user() },
    readOwnPart,
  )

// ---- sharing a ticket ----

/** Nobody can share without an audience. */
function readTerms(
  it: Wire<'promotion' | 'bonus_str' | 'mc_bonus_default' | 'bonus'> & {
    openList?: Many<Wire<'type' | 'str'>>
    mc_bonus?: Many<Raw>
  },
) {
  const audiences = list(it.openList, ({ type, str }) => ({ value: text(type), text: text(str) }))
  const [usual] = audiences
  return (
    usual && {
      /** A declaration to begin with. */
      words: text(it.promotion),
      /** What there is to know before. */
      notice: text(it.bonus_str),
      /** Who may see what was picked. */
      audiences,
      audience: usual.value,
      /** The owner's part of what others win, in percent and in words, with its least and its greatest. */
      bonus: number(it.mc_bonus_default) ?? 0,
      bonusText: text(it.bonus),
      bonusRange: list(it.mc_bonus, number),
    }
  )
}
export type SharingTerms = NonNullable<ReturnType<typeof readTerms>>
export const getSharingTerms = () => askMethod('mc.wager.wager.getRandomPromotion', user(), readTerms, fresh)

interface Sharing {
  projectId: string
  audience: string
  bonus: number
  words: string
}
export const shareTicket = ({ projectId, audience, bonus, words }: Sharing) =>
  askMethod(
    'mc.wager.wager.createWagerLotteryId',
    {
      lottery_id: projectId,
      open: audience,
      mc_bonus: bonus,
      promotion: words,
      ...version(),
      ...user(),
    },
    (it: Wire<'wager_id' | 'user_id'>): SharedKey => ({ id: text(it.wager_id), ownerId: text(it.user_id) }),
    post,
  )

// ---- who earns most by sharing ----

type Ranked = WireOf<typeof readPerson>
/** What somebody has earned, in yuan; only weeks have places, and tell how many tickets he has shared. */
const readEarner = (it: Ranked & Wire<'rank' | 'wager_count' | 'profit_money'>) => ({
  ...readPerson(it),
  place: number(it.rank) ?? 0,
  tickets: number(it.wager_count) ?? 0,
  earned: text(it.profit_money),
})
export type Earner = ReturnType<typeof readEarner>

/** Its first and its last day, two fields without use, and its id. */
const readWeek = ([first, last, , , id]: readonly Raw[]) => ({
  value: text(id),
  text: `${text(first)} - ${text(last)}`,
})
export type Week = ReturnType<typeof readWeek>
interface WeekWire {
  readonly dateList?: Many<readonly Raw[]>
  readonly list?: Many<WireOf<typeof readEarner>>
}
/** The rankings are there or not, whatever code comes with them. */
const ranking = <W extends { readonly list?: unknown }>(
  body: unknown,
  found: W | null | undefined,
): Reply<W> => (found?.list ? bare(found) : envelope(body))

export const WEEK_RANKING = 'mc.wager.show.rank'
/** Who has earned most in a week; the present one without its id. */
export const getWeekRanking = (week: string) =>
  askMethod(
    WEEK_RANKING,
    { week, owner_id: session.userId },
    (it: WeekWire) => {
      const weeks = list(it.dateList, readWeek)
      return { earners: list(it.list, readEarner), weeks, week: week || (weeks[0]?.value ?? '') }
    },
    { unwrap: body => ranking(body, (body as { info?: WeekWire } | null)?.info) },
  )

interface DayWire {
  readonly list?: Many<Ranked & Wire<'wager_owner_id' | 'wager_prize'>>
}
export const DAY_RANKING = 'mc.wager.show.getyesterdaywager'
/** What tickets on the board won yesterday. */
export const getDayRanking = () =>
  askMethod(
    DAY_RANKING,
    { owner_id: session.userId },
    (it: DayWire) => ({
      earners: list(it.list, ({ wager_owner_id, wager_prize, ...owner }) =>
        readEarner({ ...owner, user_id: wager_owner_id, profit_money: wager_prize }),
      ),
    }),
    { unwrap: body => ranking(body, body as DayWire | null) },
  )
