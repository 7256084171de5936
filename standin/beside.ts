/*
 * Answers what stands beside the betting pages: notes on matches, tickets that users sell, the
 * basketball schedule and the single-match guessing page. Notes and tickets are made the same way:
 * a place in a list decides the author and the terms, the shelf supplies the post, and narrowing
 * and paging come last. The basketball and guessing pages are built from the matches on sale.
 * Requests for the schedule of another lottery type are passed on.
 */
import type { getFootballTickets, getNotes, getPoolsTickets } from '../src/betting/beside/api'
import type { getSchedule } from '../src/betting/page/api'
import type { getSingles, SingleWire } from '../src/betting/single/api'
import { pageOf, pass, type Area, type AnswerOf, type Outcome, type Request } from './answer'
import { toMatch, toSchedule } from './betting'
import { votesOn } from './matches/notes'
import { finalScore, nearby, plays, resultFor } from './matches/past'
import { rankOf } from './people/results'
import type { Shared } from './posts/community'
import { priceOf } from './posts/records'
import { poolsFormOf } from './posts/shared'
import { shelfOf } from './posts/shelf'
import { plans } from './spread'
import type { TicketPlan } from './tickets/make'
import type { World } from './world'
import type { BasketballMatch, EitherMatch, Match } from './world/matches'
import { timeText } from './world/time'
import { hitsOf, levelOf, type User } from './world/users'

const authorOf = (user: User) => ({
  user_name: user.name,
  user_img: user.avatar,
  user_level: levelOf(user),
})

/** What is asked for some of the notes and tickets. */
const TERMS = [
  {},
  { fee: 8, promotion: 'rebate', buyers: 41 },
  {},
  { fee: 18, buyers: 76 },
  { fee: 6, former: 12, promotion: 'discount', buyers: 23 },
]
/**
 * The terms repeat after five places. An empty entry leaves the note or ticket without a fee or
 * promotion.
 */
const termsOf = (i: number) => TERMS[i % TERMS.length]
/**
 * The price fields are worked out for the given world and spread after the author's.
 */
const told = (world: World, shared: Shared) => ({ ...authorOf(shared.owner), ...priceOf(world, shared) })

/** Those that the user asked for: by whom he follows, or what costs less today. */
const narrowed = <T extends Shared>(list: readonly T[], { params, user }: Request) =>
  list
    .filter(({ owner }) => params.isFollow !== '1' || user?.follows.has(owner.id))
    .filter(({ promotion }) => params.isPromotion !== '1' || promotion === 'discount')

// ---- what users think of the matches ----

function noteOn(match: EitherMatch, i: number, world: World) {
  const users = world.users.experts
  // Stepping by four and adding the match number spreads the notes over the experts. The remainder
  // keeps the index inside the list, which must hold at least one user.
  const note = shelfOf(world).note(match, users[(i * 4 + match.number) % users.length] as User, termsOf(i))
  // The owner's id modulo 4 gives a run of 0 to 3 hits, and the text of the note calls 0 steady.
  // Places 0, 6, 12 and so on are recommended.
  return { ...note, reds: Number(note.owner.id) % 4, isRecommended: i % 6 === 0 }
}

function notes(request: Request): AnswerOf<typeof getNotes> {
  const { world, params } = request
  const ids = (params.MatchIds ?? '').split(',')
  const { matches } = world
  // The notes follow the order of the matches on sale, football first, and not the order of the
  // ids in the request.
  const found = [...matches.onSale(), ...matches.basketballOnSale()].filter(({ id }) => ids.includes(id))
  // Notes are made before the list is narrowed, so a filter does not change who wrote a note or
  // what it costs. At most 23 matches get one.
  const all = narrowed(
    found.slice(0, 23).map((match, i) => noteOn(match, i, world)),
    request,
  )
  // Only these two words sort the list, highest first. With any other sortType the notes stay in
  // the order of the matches.
  const worth: Readonly<Record<string, (note: (typeof all)[number]) => number>> = {
    buy: ({ buyers = 0 }) => buyers,
    luckey: ({ reds }) => reds,
  }
  const by = worth[params.sortType ?? '']
  // Sorting comes before paging, so the order runs on from page to page. Since toSorted works on a
  // copy and is stable, notes with equal worth keep their places.
  return pageOf(by ? all.toSorted((a, b) => by(b) - by(a)) : all, request).map(note => ({
    ...told(world, note),
    note_id: note.id,
    user_m_n: `近10中${hitsOf(note.owner)}，${note.reds ? `${note.reds}连红` : '胜率稳定'}`,
    is_recommend: note.isRecommended ? 'Y' : 'N',
    homeName: note.data.home_name,
    awayName: note.data.away_name,
    homeGoals: note.data.home_goals,
    awayGoals: note.data.away_goals,
    match_time: String(note.data.match_time).slice(5, 16),
    content: `<p>${note.data.share?.content}</p>`,
    buy_count: priceOf(world, note).count_buy,
  }))
}

// ---- tickets that users sell ----

const SPORTS: readonly TicketPlan[] = [
  { lotteryType: 'SportterySoccerMix', size: 2 },
  { lotteryType: 'SportterySoccerMix', size: 3, isSpread: true },
  { lotteryType: 'SportteryNWDL', size: 3, passType: '2_1,3_1' },
  { lotteryType: 'SportterySoccerMix', size: 2, wins: false },
  { lotteryType: 'SportteryWDL', size: 2, wins: true },
]

/** Two tickets of each user; `plan` says what the one in a place is like. */
function ticketsOf(request: Request, list: string, plan: (i: number) => TicketPlan) {
  const { world } = request
  const users = world.users.experts
  // Each expert appears twice, and the place in the shelf key keeps his two tickets apart. The
  // place is carried along as i because narrowing shifts the positions, and the recommendation
  // below still needs the first one.
  const all = [...users, ...users].map((owner, i) => ({
    ...shelfOf(world).ticket(`${list}/${i}`, owner, plan(i), termsOf(i + 1)),
    i,
  }))
  return pageOf(narrowed(all, request), request).map(ticket => {
    const { id, owner, data, fee, i } = ticket
    // The form is looked up for the ticket's own lottery type, so one owner can show different
    // numbers on different tickets.
    const { hits, singles, doubles } = poolsFormOf(owner, data.lottery_type)
    // A ticket without a fee gets a buy_price of 0. The fields after data win over fields of the
    // same name in it.
    return {
      ...told(world, ticket),
      ...data,
      wager_id: id,
      buy_price: fee ?? 0,
      is_recommend: i % 7 === 0 ? 'Y' : 'N',
      rank_percent: rankOf(owner, world),
      zhanji_num: hits,
      zhanji_single: singles,
      zhanji_double: doubles,
    }
  })
}

/**
 * The five plans repeat, while from runs 0, 2, 4 up to 16 and starts over at the tenth ticket.
 * With cycles of different length, tickets on the same plan get different matches.
 */
const footballTickets = (request: Request): AnswerOf<typeof getFootballTickets> =>
  ticketsOf(request, 'football', i => ({ ...(SPORTS[i % SPORTS.length] as TicketPlan), from: (i * 2) % 18 }))

function poolsTickets(request: Request): AnswerOf<typeof getPoolsTickets> {
  const { type = '', lottery_no: lotteryNo } = request.params
  // Without an issue number there is nothing to make tickets for, so the answer is an empty list
  // and not a pass.
  if (!lotteryNo) return []
  const isNine = type === 'ren9'
  const [lotteryType, size] = isNine ? ['NineToTo', 9] : ['ToTo', 14]
  // For nine picks from goes up to 5, and 5 + 9 reaches exactly the 14 of a full ticket, which
  // itself has to begin at 0. Doubles run from 2 to 6.
  return ticketsOf(request, `${lotteryType}/${lotteryNo}`, i => ({
    lotteryType,
    lotteryNo,
    size,
    from: isNine ? i % 6 : 0,
    doubles: 2 + (i % 5),
  }))
}

// ---- basketball ----

const byOrder = <V>(matches: readonly BasketballMatch[], value: (match: BasketballMatch) => V) =>
  Object.fromEntries(matches.map(match => [match.order, value(match)]))

function basketball({ world, params }: Request): AnswerOf<typeof getSchedule> | Outcome {
  // The same request name is also served for other lotteries, so any other type must be passed on
  // and not answered with an empty schedule.
  if (params.LotteryType !== 'SportteryBasketMix') return pass
  const matches = world.matches.basketballOnSale()
  // The odds are nested by play first and then by match order.
  return {
    schedule: {
      Matches: matches.map(match => ({
        ...toMatch(match),
        homerank: String(match.home.rank),
        awayrank: String(match.away.rank),
      })),
    },
    odds: Object.fromEntries(
      BASKETBALL_PLAYS.map(play => [play, byOrder(matches, match => match.odds[play])] as const),
    ),
  }
}
/**
 * Declared below the function that reads it, which works because the function runs only after the
 * module has loaded.
 */
const BASKETBALL_PLAYS = ['SportteryWL', 'SportteryHWL', 'SportteryBS', 'SportteryWS'] as const

// ---- guess one match ----

const FORM = 5
/** "近6次交手主队3胜1平，主队近5场进9球" */
function formOf(match: Match, world: World) {
  const { home, away } = match
  // Both tests are needed, as each alone would also let in games against other teams.
  const meetings = nearby(world, match, other => plays(home)(other) && plays(away)(other), 6)
  // Results are seen from today's home team, also in games that it played away: 3 is a win and 1 a
  // draw. Losses are left to the reader, so 3 wins and 1 draw in 6 meetings mean 2 of them.
  const count = (result: number) => meetings.filter(other => resultFor(home, other) === result).length
  // The score is ordered home, away, so the index depends on which side the team had in that game.
  const goals = nearby(world, match, plays(home), FORM).reduce(
    (sum, other) => sum + (finalScore(other)[other.home === home ? 0 : 1] ?? 0),
    0,
  )
  return `近${meetings.length}次交手主队${count(3)}胜${count(1)}平，主队近${FORM}场进${goals}球`
}

/** What speaks for each side of a match, and what pays the same for both plays. */
function guessed(match: Match, i: number, world: World): SingleWire {
  // Only the two win/draw/lose plays end this way. When neither is sold as a single, PassTypeList
  // is blanked, and that has to come after the spread that sets it.
  const singles = match.singles.filter(play => play.endsWith('WDL'))
  const [home_bear, draw_bear, away_bear] = votesOn(world, match).map(share => `${share}看好`)
  // Names the three odds by their order: home win, draw, home loss.
  const pays = ([Win = '', Drawn = '', Lost = '']: readonly string[]) => ({ Win, Drawn, Lost })
  // The time stamp is in seconds, hence the division of the milliseconds from getTime.
  return {
    ...toSchedule(match),
    ...(singles.length === 0 && { PassTypeList: undefined }),
    MatchTime: timeText(match.starts).slice(5, 16),
    MatchTimeStamp: match.starts.getTime() / 1000,
    is_hot: i % 3 === 0 ? 1 : 0,
    SP: {
      SportteryNWDL: pays(match.odds.SportteryNWDL),
      SportteryWDL: pays(match.odds.SportteryWDL),
    },
    home_bear,
    draw_bear,
    away_bear,
    extra_desc: formOf(match, world),
  }
}

function guess({ world }: Request): AnswerOf<typeof getSingles> {
  const matches = world.matches.onSale(2)
  // A Set keeps the order of first appearance, so LeagueID is only a number within this answer and
  // can change with the matches on sale.
  const leagues = [...new Set(matches.map(match => match.league.name))]
  return {
    schedule: {
      matchList: matches.map((match, i) => guessed(match, i, world)),
      leagues: leagues.map((Name, i) => ({
        Name,
        LeagueID: String(i + 1),
        Num: matches.filter(match => match.league.name === Name).length,
      })),
    },
  }
}

export default {
  'mc.data.prizereview.GetPrizeList': plans,
  'mc.data.schedule.GetDanGuanPeiSchedule': guess,
  'mc.data.schedule.getSportterySchedule': basketball,
  'mc.data.note.GetListByMatchIds': notes,
  '/jingcai/wager/GetList/': footballTickets,
  '/zucai/wager/GetList/': poolsTickets,
} satisfies Area
