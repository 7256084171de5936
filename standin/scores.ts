/*
 * Answers the requests around live scores: match lists, leagues, followed matches and counts of
 * recent tickets. Matches come from `lists`, chosen by the lottery named in the request. Asking
 * for a live list also starts the world's broadcast, which pushes later changes through that
 * request's `push`. Follows are kept for each world as strings, and the handlers that change, list
 * and count them agree on one format.
 */
import type { LiveLottery } from '../src/lotteries/lotteries'
import type {
  getFollowedCounts,
  getFollowedIds,
  getLeagues,
  getLive,
  getTicketCount,
} from '../src/scores/api'
import { needUser, perWorld, reply, type Area, type AnswerOf, type Request } from './answer'
import { broadcastOf } from './scores/broadcast'
import { numberOf, seconds } from './scores/common'
import { lists } from './scores/lists'
import type { World } from './world'
import type { AnyMatch } from './world/matches'
import type { League } from './world/teams'
import type { Ticket } from './world/tickets'
import { DAY, timeText, weekdayName } from './world/time'

/**
 * The parameter comes in two spellings; `LotteryType` wins when both are present.
 */
const lotteryOf = ({ params }: Request) => (params.LotteryType ?? params.lotteryType) as LiveLottery

/** The last period whose matches are over, as its lottery numbers it. */
function lastIssue(type: LiveLottery, { pools, matches }: World) {
  // The numbering differs by lottery: a pool has its own number, WDL turns a day such as
  // 2026-12-28 into 261228, and the rest use the day as it is.
  if (type === 'ToTo') return pools.past(1)[0]?.no
  const day = matches.day(-1)
  return type === 'WDL' ? day.replaceAll('-', '').slice(2) : day
}

function live(request: Request): AnswerOf<typeof getLive> {
  const { world } = request
  const type = lotteryOf(request)
  broadcastOf(world).start(request.push)
  const matchs = lists[type](world)
  // Counts codes strictly between 0 and 60. A match that hasn't begun has 0 and a finished
  // basketball match 100 or 110, so both fall outside, while half-time (31) and overtime (40)
  // count as being played.
  const played = matchs.filter(match => Number(match.Status) > 0 && Number(match.Status) < 60).length
  return {
    timestamp: seconds(world.now),
    matchs,
    title: `${timeText(world.now).slice(5, 10)} ${weekdayName(world.now)} 共${matchs.length}场，正在进行${played}场`,
    lotteryResultNo: lastIssue(type, world),
    leagueTitle: `共${matchs.length}场比赛`,
  }
}

/** The lotteries whose tickets are counted together. */
const TICKETS: Readonly<Record<string, RegExp>> = {
  JC: /^Sporttery(NWDL|WDL|Score|TotalGoals|HalfFull|SoccerMix)$/,
  LC: /^Sporttery(WL|HWL|BS|WS|BasketMix)$/,
  ZC: /ToTo$/,
  DC: /^(WDL|WL|Score|TotalGoals)$/,
}

/** Who follows which matches, as "user/lottery/match". */
const followsOf = perWorld(() => new Set<string>())
const followedBy = (request: Request, type = lotteryOf(request)) => {
  // The slash at the end matters: without it, lottery or user names that begin alike would match
  // each other's entries. What remains after the prefix is the match id. `type` can be passed in
  // so that the counts can go through the lotteries in one request.
  const prefix = `${needUser(request).id}/${type}/`
  return [...followsOf(request.world)].flatMap(entry =>
    entry.startsWith(prefix) ? entry.slice(prefix.length) : [],
  )
}
function change(request: Request, how: 'add' | 'delete') {
  // One request may carry several ids, parted by commas. As the entries form a set, following
  // twice leaves one entry and unfollowing an unknown match changes nothing.
  for (const id of (request.params.matchId ?? '').split(','))
    followsOf(request.world)[how](`${needUser(request).id}/${lotteryOf(request)}/${id}`)
}

function followed(request: Request) {
  const { params, user, world } = request
  // Joins the ids sent along with those stored for the user. `followedBy` needs a user, so it is
  // skipped for a guest, who still gets the matches sent along. An id found in both shows its
  // match once, because the matches are filtered, not the ids.
  const ids = [...(params.matchIds ?? '').split(','), ...(user ? followedBy(request) : [])]
  const info = lists[lotteryOf(request)](world).filter(match => ids.includes(String(match.MatchID)))
  return reply({ code: 0, code_str: '', info, timestamp: seconds(world.now) })
}

/** A shield in the league's colour. */
const shield = ({ name, colour }: League) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path d="M6 6 24 2l18 4v20c0 10-9 16-18 20C15 42 6 36 6 26z" fill="${colour}"/><text x="24" y="29" fill="#fff" font-family="sans-serif" font-size="15" font-weight="700" text-anchor="middle">${name}</text></svg>`

const leaguesOf = perWorld((world: World) => {
  const { matches } = world
  const days = [0, 1, 2].map(days => matches.day(days))
  // Besides making the entry, this stores the shield under the file name that the entry's `logo`
  // points to, so the two must stay the same. `day_num` counts the matches of three days together,
  // and compares leagues by identity, so the matches must hold the very objects listed in
  // `matches`.
  const toEntry = (league: League, sport: 1 | 8, soon: readonly AnyMatch<string>[]) => {
    const id = numberOf(league.name)
    const logo = `league-${id}.svg`
    world.pictures.set(logo, shield(league))
    const day_num = soon.filter(match => match.league === league).length
    return { id, sport, name: league.name, logo: `/pictures/${logo}`, day_num }
  }
  const football = days.flatMap(day => matches.on(day))
  const basketball = days.flatMap(day => matches.basketballOn(day))
  return [
    ...matches.leagues.map(league => toEntry(league, 1, football)),
    ...matches.basketballLeagues.map(league => toEntry(league, 8, basketball)),
  ]
})

export default {
  'mc.live.jc.info': live,
  'mc.live.zc.info': live,
  'mc.live.dc.info': live,
  'mc.score.league.getIndex': ({ world }): AnswerOf<typeof getLeagues> => ({ league_list: leaguesOf(world) }),
  'mc.score.mylivescore.getmyscorecount': (request): AnswerOf<typeof getTicketCount> => {
    const { params, world } = request
    // New means made within the last 24 hours, not on the same date. The patterns are anchored
    // where names overlap: "SportteryWDL" counts for JC and plain "WDL" for DC. An unknown `pType`
    // has no pattern and gives 0.
    const isNew = ({ madeAt }: Ticket) => world.now.getTime() - madeAt.getTime() < DAY
    return world.tickets
      .of(needUser(request).id)
      .filter(ticket => isNew(ticket) && TICKETS[params.pType ?? '']?.test(ticket.lotteryType)).length
  },

  'mc.score.myattention.Follow': request => change(request, 'add'),
  'mc.score.myattention.UnFollow': request => change(request, 'delete'),
  'mc.score.myattention.FollowIds': request => {
    // The ids travel in `code_str`, as numbers, and `info` stays empty.
    const ids: AnswerOf<typeof getFollowedIds> = followedBy(request).map(Number)
    return reply({ code: 0, code_str: ids, info: [] })
  },
  'mc.live.jc.followlist': followed,
  'mc.live.jc.followcount': (request): AnswerOf<typeof getFollowedCounts> =>
    Object.fromEntries(
      (Object.keys(lists) as LiveLottery[]).map(type => [type, followedBy(request, type).length]),
    ),
} satisfies Area
