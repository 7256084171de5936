import { POSTPONED, type TicketMatch } from '../ticket'

/**
 * How one option of a match stands: chosen or not, come in or not. Before the result a chosen option counts
 * as a hit.
 */
export type OptionLook = 'selectedHit' | 'selectedPass' | 'noselectedHit' | 'noselectedPass'

/** Only what was chosen is drawn of these plays; of the others every option is. */
const LISTING_PLAYS = ['Score', 'TotalGoals', 'HalfFull', 'SportteryWS']
const FULL_PLAYS = ['NWDL', 'WDL', 'WL', 'SportteryHWL', 'SportteryBS', 'SportteryWL']

/** What came in of a play. A basketball match that was postponed may say so as a whole or play by play. */
export const resultOf = ({ result, isPostponed }: TicketMatch, play: string) =>
  isPostponed ? POSTPONED : result?.[play]

/** A postponed match pays every option, so each of them counts as come in. */
export function lookOf(match: TicketMatch, play: string, option: string): OptionLook | '' {
  const isListing = LISTING_PLAYS.includes(play)
  if (!isListing && !FULL_PLAYS.includes(play)) return ''
  const isChosen = isListing || match.picks[play]?.includes(option) === true
  if (!match.result) return isChosen ? 'selectedHit' : 'noselectedPass'
  const result = resultOf(match, play)
  const isHit = result === POSTPONED || result === option
  if (isChosen) return isHit ? 'selectedHit' : 'selectedPass'
  return isHit ? 'noselectedHit' : 'noselectedPass'
}

/** Whether a number, standing at `place`, was hit. */
export type HitRule = (draw: readonly string[], number: string, place: number) => boolean

export const isDrawn: HitRule = (draw, number) => draw.includes(number)

/** Positions are compared by value: 0 is hit by 00. */
export const isInPlace: HitRule = (draw, number, place) =>
  draw[place] !== undefined && number !== '' && Number(draw[place]) === Number(number)

const diceHold: HitRule = (dice, text) => dice.join('').includes(text)
const textHolds: HitRule = (dice, text) => text.includes(dice.join(''))

const quick3: Readonly<Partial<Record<string, HitRule>>> = {
  Sum: (dice, sum) => dice.reduce((total, die) => total + Number(die), 0) === Number(sum),
  LT3: textHolds,
  TX3: textHolds,
  BT2: (dice, pair) =>
    dice.some((first, at) => dice.slice(at + 1).some(second => `${first}${second}` === pair)),
}
export const isQuick3Hit = (play: string): HitRule => quick3[play] ?? diceHold

export function inOrder(digits: readonly string[]): string[] {
  const sorted = [...digits]
  sorted.sort((a, b) => Number(a) - Number(b))
  return sorted
}

/** A line of digits hits the last three that were drawn, in any order. */
export const isGroupOfLastThree = (draw: readonly string[], line: readonly string[]) =>
  inOrder(draw.slice(-3)).join() === inOrder(line).join()
