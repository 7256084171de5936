import { computeCombineNum } from '../../src/rules/combinations'
import type { Draw } from '../world/draws'
import { levelsOf, prizeFor } from '../world/prizes'

/** A prize level: what a bet gets that has won it, and how many bets have. */
interface Won {
  yuan: number
  bets: number
}

/** What is chosen of a drum, as the app writes it: "[胆:03,08]01,05", or "03$01,05". */
function chosenIn(text = '') {
  const [others = [], bankers = []] = text
    .replace(/^\[胆:(.*?)\]/, '$1$')
    .split('$')
    .map(numbers => numbers.split(',').filter(Boolean).map(Number))
    .toReversed()
  return { bankers, others }
}
const rightOf = (numbers: readonly number[], drawn: readonly number[]) =>
  numbers.filter(number => drawn.includes(number)).length

/** For each number of hits, how many bets on `size` numbers of a drum have just so many. */
function inDrum(text: string | undefined, drawn: readonly number[], size = drawn.length): number[] {
  const { bankers, others } = chosenIn(text)
  const [sure, right] = [rightOf(bankers, drawn), rightOf(others, drawn)]
  return Array.from({ length: size + 1 }, (_, hits) => {
    const wrong = size - bankers.length - (hits - sure)
    return computeCombineNum(right, hits - sure) * computeCombineNum(others.length - right, wrong)
  })
}

/** The same where each digit has its place. */
const inPlaces = (places: readonly (readonly string[])[], drawn: readonly number[]) =>
  drawn.reduce<number[]>(
    (bets, digit, at) => {
      const digits = places[at] ?? []
      const right = digits.some(chosen => Number(chosen) === digit) ? 1 : 0
      return bets
        .concat(0)
        .map((count, hits) => count * (digits.length - right) + (bets[hits - 1] ?? 0) * right)
    },
    [1],
  )

/** Digits in whatever order win if they were drawn just so: two of them alike, or none. */
function inGroup(text: string, drawn: readonly number[]): Won {
  const [play = '', digits] = text.split('|')
  const { bankers, others } = chosenIn(digits)
  const different = [...new Set(drawn)]
  const isRight = rightOf(different, [...bankers, ...others]) === different.length
  const kind = { 2: '组3', 3: '组6' }[different.length] ?? '-'
  return { yuan: kind === '组3' ? 346 : 173, bets: isRight && play.includes(kind) ? 1 : 0 }
}

/** Yuan for a bet on so many of eleven numbers: all are right or, of more than five, five. */
const QUICK: Readonly<Record<number, number>> = { 2: 6, 3: 19, 4: 78, 5: 540, 6: 90, 7: 26, 8: 9 }

/** What each level of a draw pays: where there is a jackpot, the first one differs from draw to draw. */
export const prizesOf = ({ lottery, jackpot, first }: Draw) =>
  levelsOf(lottery).map((yuan, at) => (at === 0 && jackpot > 0 ? first.money : yuan))

/** What a line of a ticket has won in its draw, the highest level first. */
export function winsOf(draw: Draw, text: string, play: string): readonly Won[] {
  const { lottery, zones } = draw
  const [drawn = [], drawnBack = []] = zones
  if (lottery === 'GDSYY') {
    const size = Number(play.slice(1))
    return [{ yuan: QUICK[size] ?? 0, bets: inDrum(text, drawn, size)[Math.min(size, drawn.length)] ?? 0 }]
  }
  if (text.startsWith('组')) return [inGroup(text, drawn)]
  const [kind, ...written] = text.split('|')
  const places =
    written[0]?.split(';').map(digits => (lottery === 'P7' ? digits.split(',') : [...digits])) ?? []
  const [front, back] = kind
    ? [inPlaces(places, drawn), inPlaces(places.slice(drawn.length), drawnBack)]
    : [inDrum(written[0], drawn), inDrum(written[1], drawnBack)]
  const hits = front.flatMap((bets, right) =>
    back.map((others, at) => ({ level: prizeFor(lottery, right, at), bets: bets * others })),
  )
  const levels = levelsOf(lottery)
  return prizesOf(draw).map((yuan, at) => ({
    yuan: play === 'PA' && at < 2 ? Math.round(yuan * 1.8) : yuan,
    bets: hits.reduce((sum, { level, bets }) => sum + (level === levels[at] ? bets : 0), 0),
  }))
}
