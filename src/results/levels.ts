import { levelName } from '@/rules/levels'
import { grouped } from '@/rules/money'
import type { Level, NumbersDraw } from './api'
import { UNKNOWN } from './draws'

/** One row of a draw's prizes: the level, what each bet on it gets, and how many there are. */
type LevelRow = readonly [name: string, prize: string, count: string]

const amount = (value: number | undefined) => (value === undefined ? UNKNOWN : grouped(value))
const prizeText = ({ prize }: Level) => (prize === undefined ? UNKNOWN : `${grouped(prize)}元`)
const row = (name: string, level: Level): LevelRow => [name, prizeText(level), amount(level.winners)]

type Levels = NumbersDraw['levels']

const byLevel = (levels: Levels) =>
  Object.keys(levels)
    .map(Number)
    .toSorted((a, b) => a - b)
    .flatMap(level => (levels[level] ? [row(levelName(level), levels[level])] : []))

/** Three digits win as they stand or in any order, and then by whether two of them are the same. */
function threeDigits({ 1: straight, 2: pair, 3: triple }: Levels): LevelRow[] {
  const isWon = (level: Level | undefined) => level?.prize !== undefined && level.winners !== 0
  const isKnown = [pair, triple].some(level => level?.prize !== undefined)
  const none = isKnown ? { prize: 0, winners: 0 } : { prize: undefined, winners: undefined }
  const group = isWon(pair)
    ? row('组三', pair ?? none)
    : isWon(triple)
      ? row('组六', triple ?? none)
      : undefined
  return [...(straight ? [row('直选', straight)] : []), group ?? row('组选', none)]
}

/** The add-on of a level stands this far behind it. */
const ADD_ON = 9

/** What is won with the add-on stands in brackets, its prize below the other. */
function superLotto(levels: Levels): LevelRow[] {
  const withAddOn = [1, 2, 3, 4, 5].flatMap(level => {
    const [plain, more] = [levels[level], levels[level + ADD_ON]]
    if (!plain || !more) return []
    const name = `${levelName(level)}(追加)`
    const prize = plain.prize === undefined ? UNKNOWN : `${prizeText(plain)}\n(${prizeText(more)})`
    const count = plain.winners === undefined ? UNKNOWN : `${grouped(plain.winners)}(${amount(more.winners)})`
    return [[name, prize, count] as const]
  })
  // The first two levels stand alone only when nothing is known of their add-on.
  const others = Object.entries(levels).filter(
    ([level]) => Number(level) <= ADD_ON && (Number(level) > 2 || !levels[Number(level) + ADD_ON]),
  )
  return [...withAddOn, ...byLevel(Object.fromEntries(others))]
}

const tables: Readonly<Partial<Record<string, (levels: Levels) => LevelRow[]>>> = {
  P3: threeDigits,
  '3D': threeDigits,
  SuperLotto: superLotto,
}

/** The prizes of a draw, the first first; none before anything is known of them. */
export const levelRows = ({ lottery, levels }: Pick<NumbersDraw, 'lottery' | 'levels'>) =>
  Object.keys(levels).length > 0 ? (tables[lottery] ?? byLevel)(levels) : []
