import { grouped } from '@/rules/money'
import type { Level, NumberDetail } from './api'
import { isKnown } from './draws'

/** One row of a draw's prizes: the level, what each bet on it gets, and how many there are. */
type LevelRow = readonly [name: string, prize: string, count: string]

const SIGNS = '一二三四五六七八九'
const levelName = (level: number) => (SIGNS[level - 1] ? `${SIGNS[level - 1]}等奖` : '无')

const prizeText = ({ Prize }: Level) => grouped(isKnown(Prize) ? Prize : 0)
const countText = ({ HitNum }: Level) => (isKnown(HitNum) ? grouped(HitNum) : '未公布')
const row = (name: string, level: Level): LevelRow => [name, `${prizeText(level)}元`, countText(level)]

type Levels = NonNullable<NumberDetail['PrizeInfo']>

const byLevel = (levels: Levels) =>
  Object.keys(levels)
    .map(Number)
    .toSorted((a, b) => a - b)
    .flatMap(level => (levels[level] ? [row(levelName(level), levels[level])] : []))

/** Three digits win as they stand or in any order, and then by whether two of them are the same. */
function threeDigits({ 1: straight, 2: pair, 3: triple }: Levels): LevelRow[] {
  const isWon = (level: Level | undefined) =>
    level !== undefined && Number(level.HitNum) !== 0 && isKnown(level.Prize)
  const none = { Prize: 0, HitNum: 0 }
  const group = isWon(pair)
    ? row('组三', pair ?? none)
    : isWon(triple)
      ? row('组六', triple ?? none)
      : undefined
  return [...(straight ? [row('直选', straight)] : []), group ?? row('组选', none)]
}

/** The add-on of a level stands this far behind it. */
const ADD_ON = 9

/** What is won with the add-on stands in brackets. */
function superLotto(levels: Levels): LevelRow[] {
  const withAddOn = [1, 2, 3, 4, 5].flatMap(level => {
    const [plain, more] = [levels[level], levels[level + ADD_ON]]
    if (!plain || !more) return []
    const count = isKnown(plain.HitNum) ? `${countText(plain)}(${countText(more)})` : countText(plain)
    return [[`${levelName(level)}(追加)`, `${prizeText(plain)}(${prizeText(more)})元`, count] as const]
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

/** The prizes of a draw, the first first. */
export const levelRows = ({ LotteryType, PrizeInfo }: Pick<NumberDetail, 'LotteryType' | 'PrizeInfo'>) =>
  PrizeInfo ? (tables[LotteryType] ?? byLevel)(PrizeInfo) : []
