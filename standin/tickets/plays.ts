import { basketballPlays, footballPlays, type SportsOption, type SportsPlay } from '../../src/rules/options'
import type { BasketballPlay, FootballPlay } from '../world/odds'

/** A play as tickets know it. All lists follow the order of the world's odds. */
export interface Play {
  /** What a ticket's record calls it, and what the world does. */
  key: string
  play: FootballPlay | BasketballPlay
  /** What the record calls its options. */
  codes: readonly string[]
  /** Where their odds stand in the record; under the codes if it isn't given. */
  fields?: readonly string[]
  /** What the app calls them in a ticket on this play alone, and in one that mixes plays. */
  sent: readonly string[]
  mixed: readonly string[]
}

function play(
  key: string,
  { type, options }: SportsPlay,
  code: (option: SportsOption, at: number) => string,
  fields?: string[],
): Play {
  return {
    key,
    play: type as Play['play'],
    codes: options.map(code),
    fields,
    sent: options.map(({ value }) => value),
    mixed: options.map(option => option.code),
  }
}

const RESULTS = ['Win', 'Drawn', 'Lost']
const LINES = ['Win', 'Lost', 'Handicap']
const { SportteryNWDL, SportteryWDL, SportteryScore, SportteryTotalGoals, SportteryHalfFull } = footballPlays

export const inFootball = {
  NWDL: play('NWDL', SportteryNWDL, ({ value }) => value, RESULTS),
  WDL: play('WDL', SportteryWDL, ({ value }) => value, RESULTS),
  Score: play('Score', SportteryScore, ({ value }) => value),
  TotalGoals: play('TotalGoals', SportteryTotalGoals, (_, goals) => `TotalGoals${goals}`),
  HalfFull: play('HalfFull', SportteryHalfFull, ({ value }) => `HF${value.replace('-', '')}`),
}
export const inBasketball = Object.values(basketballPlays).map(entry =>
  play(
    entry.type,
    entry,
    ({ code }) => code,
    entry.options.length === 2 && entry.type !== 'SportteryWL' ? LINES : undefined,
  ),
)
