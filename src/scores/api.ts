import type { LiveLottery } from '@/lotteries/lotteries'
import { readLeague } from '@/readers/league'
import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { anyCode, askMethod, bare, channel, envelope, fresh, nothing, user } from '@/shell/requests/request'
import { pushUser } from '@/shell/native/push'
import { readScoreMatch, type ListedMatch } from './match'

interface LiveWire extends Wire<'timestamp' | 'title' | 'lotteryResultNo' | 'leagueTitle'> {
  readonly matchs?: Many<ListedMatch>
}
const readLive = (it: LiveWire) =>
  it.matchs === undefined
    ? undefined
    : {
        /** The servers' time in seconds. */
        time: number(it.timestamp) ?? 0,
        matches: list(it.matchs, readScoreMatch),
        /** Stands over the matches. */
        title: text(it.title),
        /** The period whose results the head leads to. */
        resultsOf: text(it.lotteryResultNo),
        /** Stands over the leagues that the list can be narrowed to. */
        leaguesTitle: text(it.leagueTitle),
      }
export type LiveInfo = NonNullable<ReturnType<typeof readLive>>
export const getLive = (lotteries: 'jc' | 'zc' | 'dc', LotteryType: LiveLottery) =>
  askMethod(`mc.live.${lotteries}.info`, { LotteryType }, readLive, { unwrap: anyCode })

/** How many tickets of the user are being played right now. */
export const getTicketCount = (pType: 'JC' | 'LC' | 'ZC' | 'DC') =>
  askMethod(
    'mc.score.mylivescore.getmyscorecount',
    { pType, ...user() },
    (count: Raw) => number(count) ?? 0,
    { quiet: true },
  )

/** A league that has a page, and how many of its matches are played within the days that were asked for. */
const readEntry = (it: WireOf<typeof readLeague> & Wire<'day_num'>) => ({
  ...readLeague(it),
  matches: number(it.day_num) ?? 0,
})
export type LeagueEntry = ReturnType<typeof readEntry>
export const getLeagues = () =>
  askMethod(
    'mc.score.league.getIndex',
    { day: 3, ...channel() },
    (it: { league_list?: Many<WireOf<typeof readEntry>> }) =>
      it.league_list === undefined ? undefined : list(it.league_list, readEntry),
  )

// ---- followed matches ----

/** `matchId` may be several, joined by ",". */
export const setFollowed = (lotteryType: LiveLottery, matchId: string, isFollowed: boolean) =>
  askMethod(
    `mc.score.myattention.${isFollowed ? 'Follow' : 'UnFollow'}`,
    { lotteryType, matchId, ...channel(), ...pushUser(), ...user() },
    nothing,
    fresh,
  )

/** This operation gives what was asked for in the place of the message. */
export const getFollowedIds = (lotteryType: LiveLottery) =>
  askMethod(
    'mc.score.myattention.FollowIds',
    { lotteryType, ...user() },
    (ids: Many<Raw>) => list(ids, text),
    {
      quiet: true,
      unwrap: body => envelope({ ...(body as object), info: (body as { code_str?: unknown }).code_str }),
    },
  )

/** The user's followed matches, or for a guest those that he names. */
export const getFollowedMatches = (lotteryType: LiveLottery, matchIds: string) =>
  askMethod(
    'mc.live.jc.followlist',
    { lotteryType, matchIds, ...user() },
    (it: Wire<'timestamp'> & { matches?: Many<ListedMatch> }) => ({
      time: number(it.timestamp) ?? 0,
      matches: list(it.matches, readScoreMatch),
    }),
    {
      unwrap: body => {
        const { timestamp, info } = (body ?? {}) as { timestamp?: Raw; info?: Many<ListedMatch> }
        return info
          ? bare({ timestamp, matches: info })
          : envelope({ ...(body as object), info: { timestamp } })
      },
    },
  )

/** How many matches of each lottery the user follows. */
export const getFollowedCounts = () =>
  askMethod(
    'mc.live.jc.followcount',
    user(),
    (it: Wire<LiveLottery>) => (type: LiveLottery) => number(it[type]) ?? 0,
    { quiet: true, unwrap: anyCode },
  )
