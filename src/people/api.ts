import { readPerson } from '@/readers/author'
import { learnRelation } from '@/readers/relations'
import { list, number, one, text, type Many, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, askPath, channel, fresh, user, type Params } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { readPosts } from '@/posts/post'
import { PAGE_SIZE } from '@/posts/circle/Timeline'

// ---- users ----

/** The id of the user with this name. */
export const getUserId = (UserName: string) =>
  askMethod('mc.user.user.getUserID', { UserName }, (it: Wire<'UserID'>) => text(it.UserID) || undefined)

/** Who a user is to the others. */
export const readProfile = (
  it: Wire<'avatar' | 'atteNum' | 'fansNum' | 'owner_level' | 'owner_desc' | 'scoreDesc'> & {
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
export const getProfile = (owner_id: string) =>
  askPath(
    '/user/member/info/',
    { owner_id, ...user() },
    (it: WireOf<typeof readProfile> & Wire<'relation'>) => {
      learnRelation(owner_id, it.relation)
      return readProfile(it)
    },
    fresh,
  )

/** One page of what a user has published. */
export const getItems = (owner_id: string, feed: string, p: number, more: Params = {}) =>
  askPath(
    `/member/center/${feed}`,
    { ...more, p, n: PAGE_SIZE, ...channel(), owner_id, ...user() },
    readPosts,
  )

export const getAvatar = (user_id: string) =>
  askMethod(
    'mc.user.userinfo.getuserimg',
    { user_id },
    (it: Wire<'user_img'>) => text(it.user_img) || undefined,
  )

/** Those who follow a user, or those whom he follows. */
export type FollowKind = 'followers' | 'followed'
const followLists: Readonly<Record<FollowKind, string>> = {
  followers: 'mc.user.relation.getfollowfromlist',
  followed: 'mc.user.relation.getfollowtolist',
}
const readFollower = (it: WireOf<typeof readPerson> & Wire<'UserName'>) => ({
  ...readPerson(it),
  name: text(it.UserName),
})
const readFollows = (it: Wire<'count' | 'page'> & { list?: Many<WireOf<typeof readFollower>> }) => ({
  count: number(it.count) ?? 0,
  page: number(it.page) ?? 1,
  people: list(it.list, readFollower),
})
export type Follows = ReturnType<typeof readFollows>
export const getFollows = (kind: FollowKind, user_id: string, page: number, page_size: number) =>
  askMethod(followLists[kind], { page, page_size, user_id, owner_id: session.userId }, readFollows)

// ---- how their tickets came off ----

type Came = Wire<'return' | 'total_num' | 'prize_num'>
/** How somebody's picks of one kind came off. */
const readOutcome = (it: Came, name = '') => ({
  name,
  /** "86%" */
  returns: text(it.return),
  total: number(it.total_num) ?? 0,
  won: number(it.prize_num) ?? 0,
})
export type Outcome = ReturnType<typeof readOutcome>

const readTickets = (it: Wire<'total_num' | 'prize_num' | 'total_money' | 'prize'>) => ({
  total: number(it.total_num) ?? 0,
  won: number(it.prize_num) ?? 0,
  /** Yuan. */
  money: number(it.total_money) ?? 0,
  prize: number(it.prize) ?? 0,
})
type TicketsWire = Maybe<WireOf<typeof readTickets>>
const ticketsOf = (it: TicketsWire) => one(it, readTickets) ?? readTickets({})
function readMonth(it: Wire<'date' | 'rank_desc'> & { pay?: TicketsWire; save?: TicketsWire }) {
  const bought = ticketsOf(it.pay)
  const saved = ticketsOf(it.save)
  return {
    /** From 1 to 12. */
    month: number(text(it.date).slice(4)),
    note: text(it.rank_desc),
    saved,
    total: bought.total + saved.total,
    won: bought.won + saved.won,
  }
}
const readBill = (it: {
  score?: Many<WireOf<typeof readMonth>>
  league?: Many<Came & Wire<'leagueCn'>>
  lottery?: Many<Came & Wire<'lottery_type_cn'>>
  match?: Many<Came & Wire<'matchTypeCn'>>
}) => ({
  /** The month that was asked for, and the one before it. */
  months: list(it.score, readMonth),
  leagues: list(it.league, row => readOutcome(row, text(row.leagueCn))),
  lotteries: list(it.lottery, row => readOutcome(row, text(row.lottery_type_cn))),
  matches: list(it.match, row => readOutcome(row, text(row.matchTypeCn))),
})
export type Bill = ReturnType<typeof readBill>
/** A month of the user's own; the present one without its name ("202612"). */
export const getBill = (cycle: string) => askPath('/user/account/bill/', { cycle, ...user() }, readBill)

const readBestLeague = (it: Came & Wire<'rank' | 'logo' | 'leagueCn' | 'league'>) => ({
  ...readOutcome(it, text(it.leagueCn)),
  id: text(it.league),
  logo: text(it.logo),
  place: text(it.rank),
})
const readBestMatches = (it: Came & Wire<'matchType' | 'matchTypeCn'>) => ({
  ...readOutcome(it, text(it.matchTypeCn)),
  /** 3 the home side is the favourite, 0 the away side, 1 neither, 4 with a handicap. */
  type: text(it.matchType),
})
const readResults = (
  it: Wire<'user_avatar' | 'user_level'> & {
    score?: Maybe<Came & Wire<'rank_desc'>>
    league?: Maybe<Wire<'league_num_cn'> & { list?: Many<WireOf<typeof readBestLeague>> }>
    match?: Maybe<Wire<'match_num_cn'> & { list?: Many<WireOf<typeof readBestMatches>> }>
  },
) => ({
  picture: text(it.user_avatar),
  isVerified: (number(it.user_level) ?? 0) > 0,
  score: one(it.score, score => ({ ...readOutcome(score), note: text(score.rank_desc) })),
  /** What he is best at; nothing while he has picked nothing. */
  leagues: one(it.league, ({ league_num_cn, list: rows }) => ({
    title: text(league_num_cn),
    rows: list(rows, readBestLeague),
  })),
  matches: one(it.match, ({ match_num_cn, list: rows }) => ({
    title: text(match_num_cn),
    rows: list(rows, readBestMatches),
  })),
})
export type Results = ReturnType<typeof readResults>
export const getResults = (owner_id: string) =>
  askPath('/user/score/myscore/', { owner_id, ...user() }, readResults)

export type Grouping = 'league' | 'match'
function readGroup(it: Wire<'ranking' | 'entity_name' | 'num' | 'hit_num' | 'avg_return'>) {
  const returns = text(it.avg_return)
  return {
    place: text(it.ranking),
    name: text(it.entity_name),
    total: text(it.num),
    hits: text(it.hit_num),
    /** "86.20%" */
    returns,
    /** More came back than was spent. */
    isProfit: (number(returns.slice(0, -1)) ?? 0) >= 100,
  }
}
export type GroupResult = ReturnType<typeof readGroup>
/** How a user's picks came off, by league or by the type of the match. */
export const getGroupResults = (owner_id: string, type: Grouping) =>
  askPath(
    '/user/score/group/',
    { owner_id, type, cycle: 0, cycle_type: 0, limit: 20 },
    (it: Many<WireOf<typeof readGroup>>) => list(it, readGroup),
  )
