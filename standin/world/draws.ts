import { lotteries } from '../../src/lotteries/lotteries'
import type { Random } from './random'
import { at, countInYear, dayOf, MINUTE, nearest, weekday } from './time'

/** One period of a number lottery. */
export interface Draw {
  lottery: NumberLottery
  /** "2026147" */
  no: string
  /** When its sale ends. */
  closes: Date
  drawnAt: Date
  /** Yuan. */
  jackpot: number
  sales: number
  /** The drawn numbers by zone, sorted where the order doesn't count. */
  zones: readonly (readonly number[])[]
  /** How many won the first prize, and what each of them got. */
  first: { count: number; money: number }
}

/** A set has different balls whose order doesn't count, a row different balls in their order, digits may repeat. */
type Zone = readonly [count: number, from: number, to: number, kind: 'set' | 'row' | 'digits']
interface Rules {
  /** When its sale ends. */
  closes: string
  zones: readonly Zone[]
  jackpot?: readonly [from: number, to: number]
}

const RULES = {
  SSQ: {
    closes: '20:00',
    zones: [
      [6, 1, 33, 'set'],
      [1, 1, 16, 'set'],
    ],
    jackpot: [6e8, 2.4e9],
  },
  SuperLotto: {
    closes: '20:00',
    zones: [
      [5, 1, 35, 'set'],
      [2, 1, 12, 'set'],
    ],
    jackpot: [7e8, 1.5e9],
  },
  '3D': { closes: '20:00', zones: [[3, 0, 9, 'digits']] },
  P3: { closes: '20:00', zones: [[3, 0, 9, 'digits']] },
  P5: { closes: '20:00', zones: [[5, 0, 9, 'digits']] },
  P7: {
    closes: '20:00',
    zones: [
      [6, 0, 9, 'digits'],
      [1, 0, 14, 'digits'],
    ],
    jackpot: [2e8, 5e8],
  },
  '7LC': {
    closes: '20:00',
    zones: [
      [7, 1, 30, 'set'],
      [1, 1, 30, 'set'],
    ],
    jackpot: [1e6, 2e7],
  },
} satisfies Record<string, Rules>

/** When a lottery is drawn, as the app itself says: "每周二、四、日21:30". */
function timesOf(lottery: keyof typeof RULES) {
  const { drawn } = lotteries[lottery]
  const days = [0, 1, 2, 3, 4, 5, 6].filter(
    day => drawn.startsWith('每天') || drawn.includes(DAYS.charAt(day)),
  )
  return { days, drawn: drawn.slice(-5) }
}
const DAYS = '日一二三四五六'

/** Drawn every ten minutes from 9:10 to 23:00. */
const QUICK = { first: '09:10', count: 84, minutes: 10, zone: [5, 1, 11, 'row'] } as const

export type NumberLottery = keyof typeof RULES | 'GDSYY'

/** A ball as most lotteries write it: "07". */
export const two = (number: number) => String(number).padStart(2, '0')

/** Sales, prizes and the next jackpot are told some time after the draw. */
export const toldAt = ({ drawnAt }: Draw) => new Date(drawnAt.getTime() + 75 * MINUTE)

/** All periods of any day, past or to come. */
export class Draws {
  private readonly made = new Map<string, Draw>()

  constructor(
    private readonly random: Random,
    private readonly now: () => Date,
  ) {}

  /** The period on sale and those after it. */
  coming(lottery: NumberLottery, count = 1): Draw[] {
    return this.search(lottery, count, 1, draw => draw.closes > this.now())
  }
  /** The periods that have been drawn, the newest first. */
  past(lottery: NumberLottery, count = 10): Draw[] {
    return this.search(lottery, count, -1, draw => draw.drawnAt <= this.now())
  }
  /** The periods whose sale has ended, the newest first; it may not have been drawn yet. */
  closed(lottery: NumberLottery, count = 1): Draw[] {
    return this.search(lottery, count, -1, draw => draw.closes <= this.now())
  }
  current(lottery: NumberLottery): Draw {
    const [draw] = this.coming(lottery)
    if (!draw) throw new RangeError(`No period of ${lottery}`)
    return draw
  }
  /** The period that is sold when one has been drawn. */
  after({ lottery, drawnAt }: Draw): Draw {
    const [draw] = nearest(drawnAt, 1, 1, day =>
      this.on(lottery, day).filter(({ closes }) => closes > drawnAt),
    )
    if (!draw) throw new RangeError(`No period of ${lottery}`)
    return draw
  }
  /** What may be won in the draw after this one. */
  jackpotAfter({ lottery, drawnAt }: Draw): number {
    const [next] = nearest(drawnAt, 1, 1, day => this.on(lottery, day).filter(draw => draw.drawnAt > drawnAt))
    return next?.jackpot ?? 0
  }
  /** What may be won next, by all that has been told so far. */
  jackpot(lottery: NumberLottery): number {
    const last = this.past(lottery, 2).find(draw => toldAt(draw) <= this.now())
    return last ? this.jackpotAfter(last) : 0
  }
  byNo(lottery: NumberLottery, no: string): Draw | undefined {
    const found = () =>
      [...this.coming(lottery, 100), ...this.closed(lottery, 500)].find(draw => draw.no === no)
    return this.made.get(lottery + no) ?? found()
  }

  private search(lottery: NumberLottery, count: number, step: 1 | -1, fits: (draw: Draw) => boolean) {
    return nearest(this.now(), step, count, day => this.on(lottery, day).filter(fits))
  }

  private on(lottery: NumberLottery, day: Date): Draw[] {
    if (lottery === 'GDSYY') return this.quickDraws(day)
    const { closes, zones, jackpot }: Rules = RULES[lottery]
    const { days, drawn } = timesOf(lottery)
    if (!days.includes(weekday(day))) return []
    const no = dayOf(day).slice(0, 4) + String(countInYear(day, days)).padStart(3, '0')
    return [this.draw(lottery, no, at(day, closes), at(day, drawn), zones, jackpot)]
  }

  private quickDraws(day: Date): Draw[] {
    const first = at(day, QUICK.first).getTime()
    return Array.from({ length: QUICK.count }, (_, i) => {
      const drawnAt = new Date(first + i * QUICK.minutes * MINUTE)
      const no = `${dayOf(day).replaceAll('-', '').slice(2)}${String(i + 1).padStart(2, '0')}`
      return this.draw('GDSYY', no, new Date(drawnAt.getTime() - 2 * MINUTE), drawnAt, [QUICK.zone])
    })
  }

  private draw(
    lottery: NumberLottery,
    no: string,
    closes: Date,
    drawnAt: Date,
    zones: readonly Zone[],
    [from, to]: readonly [number, number] = [0, 0],
  ): Draw {
    const kept = this.made.get(lottery + no)
    if (kept) return kept
    const random = this.random.part(`${lottery}/${no}`)
    const made: Draw = {
      lottery,
      no,
      closes,
      drawnAt,
      jackpot: Math.round(from + (to - from) * swell(drawnAt)),
      sales: random.whole(2e7, 4e8),
      // 排列3 takes the first digits of 排列5.
      zones: drawn(this.random.part(`balls/${lottery === 'P3' ? 'P5' : lottery}/${no}`), zones),
      first: { count: random.whole(0, 14), money: random.whole(5_000_000, 10_000_000) },
    }
    this.made.set(lottery + no, made)
    return made
  }
}

/** A jackpot grows and shrinks over some weeks; from one draw to the next it hardly moves. */
const swell = (time: Date) => (1 + Math.sin(time.getTime() / (9 * 24 * 60 * MINUTE))) / 2

/** No ball of a set is drawn twice, not even in another zone with the same balls. */
function drawn(random: Random, zones: readonly Zone[]): number[][] {
  const gone = new Map<string, number[]>()
  return zones.map(([count, from, to, kind]) => {
    const balls = Array.from({ length: to - from + 1 }, (_, i) => from + i)
    if (kind === 'digits') return Array.from({ length: count }, () => random.pick(balls))
    const taken = gone.get(`${from}-${to}`) ?? []
    const row = random.some(
      balls.filter(ball => !taken.includes(ball)),
      count,
    )
    gone.set(`${from}-${to}`, [...taken, ...row])
    return kind === 'set' ? row.toSorted((a, b) => a - b) : row
  })
}
