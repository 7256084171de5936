import { list, number, text, type Many, type Raw, type Wire } from '@/shell/requests/read'
import { askMethod, bareUnlessRefused } from '@/shell/requests/request'

/** Something that matches can be chosen by, with the number of those that fit. */
export interface FilterOption {
  readonly value: string
  readonly text: string
  readonly count: number
}

type Named = Wire<'id' | 'name' | 'nameCn' | 'matchNum'>
interface IndexWire {
  readonly league?: Many<Named>
  readonly hotLeague?: Many<Raw>
  /** By length of the streak, then by its kind. */
  readonly continueMatch?: Readonly<Record<string, Readonly<Record<string, Raw>>>>
  readonly handicap?: Many<Named>
  readonly odds?: Many<Named>
}

const option = ({ id, name, matchNum }: Named): FilterOption => ({
  value: text(id),
  text: text(name),
  count: number(matchNum) ?? 0,
})
const readIndex = ({ league, hotLeague, continueMatch, handicap, odds }: IndexWire) => ({
  leagues: list(league, option),
  hot: list(hotLeague, text),
  streaks: continueMatch ?? {},
  handicaps: list(handicap, option),
  // These are known by their names.
  odds: list(odds, it => option({ ...it, id: it.name, name: it.nameCn })),
})
/** What the matches of a betting day can be filtered by. */
export type FilterIndex = ReturnType<typeof readIndex>

const LotteryType = 'SportterySoccerMix'

export const getFilterIndex = (LotteryNo: string) =>
  askMethod('mc.data.schedule.getfilterindex', { LotteryType, LotteryNo }, readIndex, {
    unwrap: bareUnlessRefused,
  })

interface FilterChoice {
  league: string
  odds: string
  handicap: string
  homeContinueType: number
  homeContinueMatch: string
  awayContinueType: number
  awayContinueMatch: string
}
/** The ids of the matches that fit. */
export const getFilterResult = (LotteryNo: string, choice: FilterChoice) =>
  askMethod(
    'mc.data.schedule.getfilterresult',
    // The server decodes the handicaps twice.
    { LotteryType, LotteryNo, ...choice, handicap: encodeURI(choice.handicap) },
    (ids: Many<Raw>) => list(ids, text),
    { unwrap: bareUnlessRefused },
  )
