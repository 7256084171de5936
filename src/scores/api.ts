import type { Numeric } from '@/shell/requests/values'
import { pushUser } from '@/shell/native/push'
import { callMethod, channel, envelope, user } from '@/shell/requests/request'
import type { LotteryType, ScoreMatch } from './match'

export interface LiveInfo {
  /** The servers' time in seconds. */
  timestamp: Numeric
  matchs: readonly ScoreMatch[]
  /** Stands over the matches. */
  title?: string
  /** The period whose results the head leads to. */
  lotteryResultNo?: string
  /** Stands over the leagues that the list can be narrowed to. */
  leagueTitle?: string
}
export const getLive = (lotteries: 'jc' | 'zc' | 'dc', LotteryType: LotteryType) =>
  callMethod<LiveInfo>(`mc.live.${lotteries}.info`, { LotteryType })

/** How many tickets of the user are being played right now. */
export const getTicketCount = (pType: 'JC' | 'LC' | 'ZC' | 'DC') =>
  callMethod<Numeric>('mc.score.mylivescore.getmyscorecount', { pType, ...user() }, { quiet: true })

export interface League {
  id: Numeric
  name: string
  /** 1 football, 8 basketball. */
  sport: Numeric
  logo: string
  /** Its matches within the days that were asked for. */
  day_num: Numeric
}
export const getLeagues = () =>
  callMethod<{ league_list?: readonly League[] }>('mc.score.league.getIndex', {
    day: 3,
    ...channel(),
  })

// ---- followed matches ----

/** `matchId` may be several, joined by ",". */
export const setFollowed = (lotteryType: LotteryType, matchId: string, isFollowed: boolean) =>
  callMethod<unknown>(
    `mc.score.myattention.${isFollowed ? 'Follow' : 'UnFollow'}`,
    { lotteryType, matchId, ...channel(), ...pushUser(), ...user() },
    { fresh: true },
  )

/** This operation gives what was asked for in the place of the message. */
export const getFollowedIds = (lotteryType: LotteryType) =>
  callMethod<readonly Numeric[]>(
    'mc.score.myattention.FollowIds',
    { lotteryType, ...user() },
    {
      quiet: true,
      unwrap: body => envelope({ ...(body as object), info: (body as { code_str?: unknown }).code_str }),
    },
  )

export interface FollowedInfo {
  timestamp: Numeric
  matches: readonly ScoreMatch[]
}
/** The user's followed matches, or for a guest those that he names. */
export const getFollowedMatches = (lotteryType: LotteryType, matchIds: string) =>
  callMethod<FollowedInfo>(
    'mc.live.jc.followlist',
    { lotteryType, matchIds, ...user() },
    {
      unwrap: body => {
        const { timestamp, info } = body as { timestamp: string; info: unknown }
        return envelope({
          ...(body as object),
          info: { timestamp, matches: Array.isArray(info) ? info : [] },
        })
      },
    },
  )

export const getFollowedCounts = () =>
  callMethod<Readonly<Partial<Record<LotteryType, Numeric>>>>('mc.live.jc.followcount', user(), {
    quiet: true,
  })
