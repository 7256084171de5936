/*
 * Fetches the single matches and turns them into a listing. getSingles sorts the raw matches and
 * passes them to readListing, which is given `readSingle` for the plays, odds and extra facts of a
 * match. Whether a match is official decides its place in the list, the plays it offers and what
 * its odds pay.
 */
import { config } from '@/shell/config'
import { flag, list, number, text, type Many, type Wire } from '@/shell/requests/read'
import { askMethod } from '@/shell/requests/request'
import type { BetMatch } from '../page/match'
import type { Play } from '../page/play'
import { readListing, type MatchWire, type Reading } from '../page/schedule'

type Told = 'MatchTime' | 'MatchTimeStamp' | 'is_hot' | `${'home' | 'draw' | 'away'}_bear` | 'extra_desc'
export interface SingleWire extends MatchWire, Wire<Told> {
  /** What the lottery pays for a win, a draw and a loss of the home side, by play. */
  readonly SP?: Readonly<Record<string, Wire<'Win' | 'Drawn' | 'Lost'> | null>> | '' | null
}
interface SinglesWire {
  readonly schedule?: {
    readonly matchList?: Many<SingleWire>
    readonly leagues?: Many<Wire<'Name' | 'Num'>>
  } | null
}

/** What is left of the odds once the second match has been paid for. */
const PAIRED = 0.87

/**
 * An absent, null or empty PassTypeList makes a match a paired one.
 */
const isOfficial = ({ PassTypeList }: MatchWire) => Object.keys(PassTypeList || {}).length > 0

const readSingle =
  (plays: readonly Play[]) =>
  (it: SingleWire): Partial<BetMatch> => {
    // Official odds stay as they are; paired ones shrink, so 3.05 becomes 3.05 × 0.87 = 2.6535,
    // shown as "2.65".
    const share = isOfficial(it) ? 1 : PAIRED
    // An official match offers the plays whose `single` is 1. A paired one offers at most the
    // first of `plays`, so their order matters.
    const sold = isOfficial(it)
      ? plays.filter(({ type }) => number((it.PassTypeList || {})[type]?.single) === 1)
      : plays.slice(0, 1).filter(({ type }) => flag((it.Marketing || {})[type]))
    // Win, draw and loss are matched to the options by position, so each play must list its
    // options in that order. A missing value becomes an empty string.
    const odds = sold.flatMap(({ type, options }) => {
      const { Win, Drawn, Lost } = (it.SP || {})[type] ?? {}
      return [Win, Drawn, Lost].map((value, at) => {
        const pays = number(value)
        return [options[at]?.code, pays === undefined ? '' : (pays * share).toFixed(2)] as const
      })
    })
    return {
      plays: Object.fromEntries(sold.map(({ type }) => [type, true])),
      odds: Object.fromEntries(odds),
      single: {
        isOfficial: isOfficial(it),
        isHot: flag(it.is_hot),
        begins: text(it.MatchTime),
        views: [it.home_bear, it.draw_bear, it.away_bear].map(text),
        note: text(it.extra_desc),
      },
    }
  }

/** All of them in one list, whatever their day: the official ones first, each kind as it is played. */
export function getSingles(LotteryNo: string, plays: readonly Play[], lists: Reading['lists']) {
  const reading: Reading = { plays, lists, read: readSingle(plays), keepsName: true, league: 'LeagueName' }
  const time = ({ MatchTimeStamp }: SingleWire) => number(MatchTimeStamp) ?? 0
  return askMethod(
    'mc.data.schedule.GetDanGuanPeiSchedule',
    { LotteryType: 'SportterySoccerMix', LotteryNo, version: config.VersionNum },
    ({ schedule }: SinglesWire) => {
      // Official matches come first, then the earlier time stamp. A match without a stamp counts
      // as 0 and leads its kind; equal ones keep the order of the reply.
      const matches = list(schedule?.matchList, match => match).toSorted(
        (a, b) => Number(isOfficial(b)) - Number(isOfficial(a)) || time(a) - time(b),
      )
      // readListing gets the sorted matches under the name `Matches`; a schedule that is null or
      // missing is passed on as it is.
      return readListing({ schedule: schedule && { ...schedule, Matches: matches } }, LotteryNo, reading)
    },
  )
}
