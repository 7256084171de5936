/** The football plays and how many options each has. */
export type FootballPlay =
  'SportteryNWDL' | 'SportteryWDL' | 'SportteryTotalGoals' | 'SportteryHalfFull' | 'SportteryScore'
export type BasketballPlay = 'SportteryWL' | 'SportteryHWL' | 'SportteryBS' | 'SportteryWS'

/** Final scores that have an option of their own; any other is the last option of its result. */
const SCORES = [
  ['1:0', '2:0', '2:1', '3:0', '3:1', '3:2', '4:0', '4:1', '4:2', '5:0', '5:1', '5:2'],
  ['0:0', '1:1', '2:2', '3:3'],
  ['0:1', '0:2', '1:2', '0:3', '1:3', '2:3', '0:4', '1:4', '2:4', '0:5', '1:5', '2:5'],
] as const
const FIRST_SCORE = [0, 13, 18] as const
const COUNTS: Readonly<Record<FootballPlay, number>> = {
  SportteryNWDL: 3,
  SportteryWDL: 3,
  SportteryTotalGoals: 8,
  SportteryHalfFull: 9,
  SportteryScore: 31,
}

/** 0 for a win of the home side, 1 for a draw, 2 for a loss. */
const result = (home: number, away: number) => (home > away ? 0 : home === away ? 1 : 2)

export interface Score {
  half: readonly [home: number, away: number]
  full: readonly [home: number, away: number]
}

/** Which option of each play a score makes right. */
export function footballResult({ half, full }: Score, handicap: number): Record<FootballPlay, number> {
  const [home, away] = full
  const side = result(home, away)
  const score = (SCORES[side] as readonly string[]).indexOf(`${home}:${away}`)
  return {
    SportteryNWDL: side,
    SportteryWDL: result(home + handicap, away),
    SportteryTotalGoals: Math.min(home + away, 7),
    SportteryHalfFull: result(...half) * 3 + side,
    SportteryScore: FIRST_SCORE[side] + (score < 0 ? SCORES[side].length : score),
  }
}

const MOST_GOALS = 5

/** How likely 0, 1, 2 … goals are where `mean` are expected. */
function goals(mean: number): number[] {
  const chances = [Math.exp(-mean)]
  for (let i = 1; i <= MOST_GOALS; i++) chances.push(((chances[i - 1] ?? 0) * mean) / i)
  return chances
}

const price = (chance: number, payout: number) =>
  Math.min(Math.max(payout / Math.max(chance, 1e-6), 1.02), 999).toFixed(2)

/** How likely every course of a match is: the half-time result, and the goals of both sides. */
function courses(home: number, away: number) {
  const [h1 = [], a1 = [], h2 = [], a2 = []] = [home * 0.45, away * 0.45, home * 0.55, away * 0.55].map(goals)
  const found = new Map<string, { score: Score; chance: number }>()
  for (const [i, p1] of h1.entries()) {
    for (const [j, p2] of a1.entries()) {
      for (const [k, p3] of h2.entries()) {
        for (const [l, p4] of a2.entries()) {
          const key = `${result(i, j)} ${i + k} ${j + l}`
          const course = found.get(key) ?? { score: { half: [i, j], full: [i + k, j + l] }, chance: 0 }
          course.chance += p1 * p2 * p3 * p4
          found.set(key, course)
        }
      }
    }
  }
  return found.values()
}

/** The odds of every option, for sides that are expected to score `home` and `away` goals. */
export function footballOdds(home: number, away: number, handicap: number, payout = 0.89) {
  const tables = Object.entries(COUNTS).map(
    ([play, count]) => [play as FootballPlay, Array.from({ length: count }, () => 0)] as const,
  )
  for (const { score, chance } of courses(home, away)) {
    const right = footballResult(score, handicap)
    for (const [play, table] of tables) table[right[play]] = (table[right[play]] ?? 0) + chance
  }
  return Object.fromEntries(
    tables.map(([play, table]) => [play, table.map(chance => price(chance, payout))]),
  ) as Record<FootballPlay, string[]>
}

/** How likely a value of a normal distribution lies below `x`. */
const below = (x: number) => 1 / (1 + Math.exp(-1.702 * x))
const SPREAD = 12

/** `margin` is what the home side is expected to win by; the last entries are the handicap and the total. */
export function basketballOdds(margin: number, total: number): Record<BasketballPlay, string[]> {
  const handicap = (margin > 0 ? -1 : 1) * (Math.floor(Math.abs(margin)) + 0.5)
  const line = Math.round(total) + 0.5
  const within = (from: number, to: number) => below((to - margin) / SPREAD) - below((from - margin) / SPREAD)
  const bands = [0, 5.5, 10.5, 15.5, 20.5, 25.5, 80]
  const wins = bands.slice(1).map((to, i) => within(bands[i] ?? 0, to))
  const losses = bands.slice(1).map((to, i) => within(-to, -(bands[i] ?? 0)))
  const pair = (chance: number) => [price(chance, 0.87), price(1 - chance, 0.87)]
  return {
    SportteryWL: pair(below(margin / SPREAD)),
    SportteryHWL: [...pair(below((margin + handicap) / SPREAD)), (handicap > 0 ? '+' : '') + handicap],
    SportteryBS: [...pair(below((total - line) / 15)), String(line)],
    SportteryWS: [...wins, ...losses].map(chance => price(chance, 0.75)),
  }
}
