import {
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
import { readTicket, type TicketWire } from '@/tickets/ticket'
import {
  askMethod,
  askPath,
  bare,
  callMethod,
  callPath,
  channel,
  envelope,
  user,
  version,
  type Params,
  type Reply,
} from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import type { Numeric } from '@/shell/requests/values'
import { readPosts } from '@/posts/post'
import { readPerson, readRelation } from '@/readers/author'
import { PAGE_SIZE } from '@/posts/circle/Timeline'

// ---- users ----

/** The id of the user with this name. */
export const getUserId = (UserName: string) =>
  callMethod<{ UserID: Numeric }>('mc.user.user.getUserID', { UserName })

/** Who a user is to the others. */
export const readProfile = (
  it: Wire<'avatar' | 'atteNum' | 'fansNum' | 'owner_level' | 'owner_desc' | 'relation' | 'scoreDesc'> & {
    readonly strongLeague?: Maybe<Wire<'continent_id' | 'name' | 'rate'>>
  },
) => ({
  picture: text(it.avatar),
  /** How many he follows, and how many follow him. */
  follows: number(it.atteNum),
  followers: number(it.fansNum),
  isVerified: (number(it.owner_level) ?? 0) > 0,
  /** What an expert is good at. */
  note: text(it.owner_desc),
  relation: readRelation(it.relation),
  /** The league that he knows best; continents are 1 Europe, 2 North and 3 South America, 4 Asia, 5 Oceania, 6 Africa. */
  league: one(it.strongLeague, ({ continent_id, name, rate }) => ({
    continent: number(continent_id),
    name: text(name),
    /** "62%" */
    rate: text(rate),
  })),
  /** How he does compared with others. */
  score: text(it.scoreDesc),
})
export type Profile = ReturnType<typeof readProfile>
export const getProfile = (owner_id: Numeric) =>
  askPath('/user/member/info/', { owner_id, ...user() }, readProfile, { fresh: true })

/** One page of what a user has published. */
export const getItems = (owner_id: Numeric, feed: string, p: number, more: Params = {}) =>
  askPath(
    `/member/center/${feed}`,
    { ...more, p, n: PAGE_SIZE, ...channel(), owner_id, ...user() },
    readPosts,
  )

export const getAvatar = (user_id: Numeric) =>
  callMethod<{ user_img?: string }>('mc.user.userinfo.getuserimg', { user_id })

/** Those who follow a user, or those whom he follows. */
export type FollowKind = 'followers' | 'followed'
const followLists: Readonly<Record<FollowKind, string>> = {
  followers: 'mc.user.relation.getfollowfromlist',
  followed: 'mc.user.relation.getfollowtolist',
}
const readFollower = ({ UserName, ...it }: WireOf<typeof readPerson> & Wire<'UserName'>) =>
  readPerson({ ...it, user_name: UserName })
const readFollows = (it: Wire<'count' | 'page'> & { list?: Many<WireOf<typeof readFollower>> }) => ({
  count: number(it.count) ?? 0,
  page: number(it.page) ?? 1,
  people: list(it.list, readFollower),
})
export type Follows = ReturnType<typeof readFollows>
export const getFollows = (kind: FollowKind, user_id: Numeric, page: number, page_size: number) =>
  askMethod(followLists[kind], { page, page_size, user_id, owner_id: session.userId }, readFollows)

// ---- how their tickets came off ----

interface Tally {
  total_num?: Numeric
  prize_num?: Numeric
  total_money?: Numeric
  prize?: Numeric
}
export interface MonthScore {
  /** "202612" */
  date?: string
  rank_desc?: string
  /** Tickets that were bought, and those that were saved. */
  pay?: Tally
  save?: Tally
}
export interface Outcome {
  /** "86%" */
  return: Numeric
  total_num: Numeric
  prize_num: Numeric
}
export interface Bill {
  /** The month that was asked for, and the one before it. */
  score?: readonly MonthScore[]
  league?: readonly (Outcome & { leagueCn: string })[]
  lottery?: readonly (Outcome & { lottery_type_cn: string })[]
  match?: readonly (Outcome & { matchTypeCn: string })[]
}
/** A month of the user's own; the present one without its name ("202612"). */
export const getBill = (cycle: string) => callPath<Bill>('/user/account/bill/', { cycle, ...user() })

interface BestLeague extends Outcome {
  rank: Numeric
  logo?: string
  leagueCn: string
  league: Numeric
}
interface BestMatches extends Outcome {
  /** 3 the home side is the favourite, 0 the away side, 1 neither, 4 with a handicap. */
  matchType: Numeric
  matchTypeCn: string
}
export interface Results {
  user_avatar?: string
  user_level?: Numeric
  score: Outcome & { rank_desc?: string }
  /** Empty lists while there are none. */
  league: { league_num_cn: string; list: readonly BestLeague[] } | readonly never[]
  match: { match_num_cn: string; list: readonly BestMatches[] } | readonly never[]
}
export const getResults = (owner_id: Numeric) =>
  callPath<Results>('/user/score/myscore/', { owner_id, ...user() })

export type Grouping = 'league' | 'match'
export interface GroupResult {
  ranking: Numeric
  entity_name: string
  num: Numeric
  hit_num: Numeric
  /** "86.20%" */
  avg_return: string
}
/** How a user's picks came off, by league or by the type of the match. */
export const getGroupResults = (owner_id: Numeric, type: Grouping) =>
  callPath<readonly GroupResult[]>('/user/score/group/', {
    owner_id,
    type,
    cycle: 0,
    cycle_type: 0,
    limit: 20,
  })

// ---- messages ----

export type MessageKind = 'base' | 'sns' | 'like'
export interface Message {
  id: Numeric
  type: MessageKind
  /** What it is about. */
  sub_type: string
  /** Who has done it; the last of them is the one to name. */
  operator?: readonly { id: Numeric; name: string; avatar?: string }[]
  msg?: string
  /** The text of a letter. */
  title?: string
  create_time?: string
  is_read?: Numeric
  user_level?: Numeric
  msg_data?: { type?: string; entity_id?: Numeric; entity_type?: string; url_key?: string } | null
}
export interface Messages {
  /** How many of each kind are unread. */
  count?: Readonly<Partial<Record<MessageKind, Numeric>>>
  list?: readonly Message[]
}
export const getMessages = (type: MessageKind, p: number, n: number) =>
  callPath<Messages>('/user/message/list/', { type, p, n, ...user() }, { fresh: true })

// ---- the board of shared tickets ----

/** A ticket on the board is known by its own number and its owner. */
export interface TicketKey {
  wager_id: Numeric
  wager_owner_id: Numeric
}
export interface HotTicket extends TicketKey {
  user_name: string
  user_img?: string
  prevRank?: string
  /** Markup. */
  user_star?: string
  manner_cn?: string
  /** "no": what was picked is not public. */
  open_status?: string
  mc_bonus?: string
  huibao?: Numeric
  wager_buy_count?: Numeric
  wager_buy_money?: Numeric
  /** How the owner's last tickets came off; 0 for a loss. */
  buyhistory?: readonly Numeric[]
}
export interface HotTickets {
  page: Numeric
  list?: readonly HotTicket[]
  sort_list?: readonly { type: string; str: string; default?: Numeric }[]
}
export const getHotTickets = (page: number, limit: number, sort: string) =>
  callMethod<HotTickets>('mc.wager.show.getHotWagerList', { page, limit, sort })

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
export const getSharedTicket = ({ wager_id, wager_owner_id }: TicketKey) =>
  askMethod('mc.wager.show.getWagerInfo', { wager_id, wager_owner_id }, readSharedTicket)

export interface OwnPart {
  /** What the user has spent on the ticket. */
  total_money: Numeric
  /** -1 not drawn yet, 0 lost, more: his prize. */
  raw_prize: Numeric
}
export const getOwnPart = ({ wager_id, wager_owner_id }: TicketKey) =>
  callMethod<OwnPart>('mc.wager.wager.myWagerPrizeInfo', {
    wager_id,
    wager_owner_id,
    buy_user_id: session.userId,
    ...user(),
  })

// ---- sharing a ticket ----

export interface SharingTerms {
  /** A declaration to begin with. */
  promotion?: string
  /** What there is to know before. */
  bonus_str?: string
  openList?: readonly { type: string; str: string }[]
  /** The owner's part of what others win, in percent, and in words. */
  mc_bonus_default?: Numeric
  bonus?: string
  /** Its least and its greatest; empty where there is none. */
  mc_bonus?: readonly Numeric[]
}
export const getSharingTerms = () =>
  callMethod<SharingTerms>('mc.wager.wager.getRandomPromotion', user(), { fresh: true })

interface Sharing {
  lottery_id: string
  open: string
  mc_bonus: Numeric
  promotion: string
}
export const shareTicket = (sharing: Sharing) =>
  callMethod<{ wager_id: Numeric; user_id: Numeric }>(
    'mc.wager.wager.createWagerLotteryId',
    { ...sharing, ...version(), ...user() },
    { post: true },
  )

// ---- who earns most by sharing ----

export interface RankedOwner {
  /** Only weeks have ranks. */
  rank?: Numeric
  user_id: Numeric
  user_name: string
  /** How many tickets he has shared. */
  wager_count?: Numeric
  /** Yuan. */
  prize: Numeric
  relation?: Numeric
}
/** Its first and its last day, two fields without use, and its id. */
export type Week = readonly [first: string, last: string, unknown, unknown, id: Numeric]
export interface Ranking {
  list: readonly RankedOwner[]
  /** The weeks that can be chosen. */
  weeks?: readonly Week[]
}

/** The rankings are there or not, whatever code comes with them. */
function reading<T>(find: (body: T) => Ranking | undefined) {
  return (body: unknown): Reply<Ranking> => {
    const found = find(body as T)
    if (found) return bare(found)
    const { code, code_str } = envelope(body)
    return { ok: false, code: code ?? NaN, code_str, info: undefined }
  }
}

interface WeekBody {
  info?: {
    dateList?: readonly Week[]
    list?: readonly (Omit<RankedOwner, 'prize'> & { profit_money: Numeric })[]
  }
}
export const WEEK_RANKING = 'mc.wager.show.rank'
/** Who has earned most in a week; the present one without its id. */
export const getWeekRanking = (week: Numeric) =>
  callMethod<Ranking>(
    WEEK_RANKING,
    { week, owner_id: session.userId },
    {
      unwrap: reading(
        ({ info }: WeekBody) =>
          info?.list && {
            weeks: info.dateList,
            list: info.list.map(({ profit_money, ...owner }) => ({ ...owner, prize: profit_money })),
          },
      ),
    },
  )

interface DayBody {
  list?: readonly {
    user_name: string
    wager_owner_id: Numeric
    wager_prize: Numeric
    relation?: Numeric
  }[]
}
export const DAY_RANKING = 'mc.wager.show.getyesterdaywager'
/** What tickets on the board won yesterday. */
export const getDayRanking = () =>
  callMethod<Ranking>(
    DAY_RANKING,
    { owner_id: session.userId },
    {
      unwrap: reading(
        ({ list }: DayBody) =>
          list && {
            list: list.map(({ user_name, wager_owner_id, wager_prize, relation }) => ({
              user_id: wager_owner_id,
              user_name,
              prize: wager_prize,
              relation,
            })),
          },
      ),
    },
  )
