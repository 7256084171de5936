import { markRaw } from 'vue'
import { lotteries, type NumberCode } from '@/lotteries/lotteries'

/** Where numbers are chosen from: a drum of balls, or the place of a digit. */
export interface Zone {
  readonly name: string
  readonly colour: 'red' | 'blue'
  readonly numbers: readonly string[]
}

/** What is chosen in a zone. */
export interface Chosen {
  /** They stand in every bet. */
  readonly bankers: readonly string[]
  readonly others: readonly string[]
}
export const nothing: Chosen = { bankers: [], others: [] }
/** Numbers without bankers, zone by zone. */
export const plain = (zones: readonly (readonly string[])[]): readonly Chosen[] =>
  zones.map(others => ({ bankers: [], others }))
export const sizeOf = ({ bankers, others }: Chosen) => bankers.length + others.length

/** A line as tickets hold it: named by its kind, with its bets; plain text for the quick lottery. */
export type Entry = string | Readonly<Record<string, { wc: number | string; wager: string }>>

/** Words with the prizes between them. */
export type Words = readonly (number | string)[]

/** One way to bet on a lottery's numbers. */
export interface Play {
  /** What the pages that lead here call it. */
  readonly code: string
  readonly name: string
  /** What tells its lines from those of other plays in the same list. */
  readonly label?: string
  readonly WagerType: string
  readonly zones: readonly Zone[]
  /** How many of its numbers stand side by side. */
  readonly columns: number
  /** How many numbers each zone needs; a line drawn by lot has just as many. */
  readonly least: readonly number[]
  /** How many bankers each zone may have. */
  readonly bankers: readonly number[]
  /** Its card has a way of its own to numbers drawn by lot. */
  readonly drawsOnCard?: boolean

  count(chosen: readonly Chosen[]): number
  write(chosen: readonly Chosen[]): Entry
  /** Why these numbers make no line yet; empty when they do. */
  refusal(chosen: readonly Chosen[]): string
  /** Of quick lines: whether the servers take them for one bet or for many. */
  SingleMulti?(chosen: readonly Chosen[]): 'Single' | 'Multi'
  /** What to choose and what it pays, where the zones are drawn together. */
  hint?(prizes: readonly number[]): Words
  /** How bankers are made. */
  readonly tip?: string
  /** The least and the most that a line pays when it wins; prizes are those of one bet. */
  win?(prizes: readonly number[], chosen: readonly Chosen[]): readonly [least: number, most: number]
}

/** A line of a ticket. */
export interface Line {
  readonly play: Play
  readonly zones: readonly Chosen[]
}

/** A lottery with what is told of it on the way from its numbers to a ticket. */
export interface NumberLottery<Code extends NumberCode = NumberCode> {
  readonly LotteryType: Code
  readonly name: string
  /** The plays to choose from. */
  readonly plays: readonly Play[]
  /** The code of the play that the page opens on, if it isn't the first. */
  readonly usual?: string
  /** What one bet pays, as long as the servers say nothing else. */
  readonly prizes?: readonly number[]
  /** The servers count for how many draws each ball has been missing. */
  readonly countsMissing?: boolean
  /** Why lines of different plays can't stand in one ticket, where they can't. */
  readonly unmixable?: string
  /** What was chosen for one play is still there after another one. */
  readonly keepsNumbers?: boolean
  /** What taps and visits are counted under. */
  readonly event: string
  readonly view: string
}

/** Plays are compared and never change, so nobody needs to watch them. */
export const definePlay = (play: Play): Play => markRaw(play)
export const defineLottery = <Code extends NumberCode>(lottery: NumberLottery<Code>): NumberLottery<Code> =>
  markRaw(lottery)

/** The zones of a lottery under their names; balls have two digits. */
export function zonesOf(lottery: NumberCode, names: readonly string[], blueFrom = Infinity): readonly Zone[] {
  return lotteries[lottery].zones.map(({ from, to }, at) => ({
    name: names[at] ?? '',
    colour: at < blueFrom ? 'red' : 'blue',
    numbers: Array.from({ length: to - from + 1 }, (_, i) =>
      String(from + i).padStart(from > 0 ? 2 : 1, '0'),
    ),
  }))
}

/** What is still to be chosen before there is a bet: "还差2个红球、1个蓝球", "还差百位". */
export function lacking({ zones, least }: Play, chosen: readonly Chosen[]): string {
  const open = zones
    .map(({ name }, at) => ({ name, count: (least[at] ?? 0) - sizeOf(chosen[at] ?? nothing) }))
    .filter(({ count }) => count > 0)
  const [first] = open
  if (!first) return ''
  if (zones.length === 1) return `还差${first.count}个号码`
  if (open.length > 3) return `还差${open.length}位`
  return `还差${open.map(({ name, count }) => (zones.length > 2 ? name : `${count}个${name}`)).join('、')}`
}

/** Numbers drawn by lot: as many as the play needs in each zone, each as likely as the others. */
export function drawLine(play: Play): Line {
  const zones = play.zones.map(({ numbers }, at) => {
    const rest = [...numbers]
    while (rest.length > (play.least[at] ?? 0)) rest.splice(Math.floor(Math.random() * rest.length), 1)
    return { bankers: [], others: rest }
  })
  return { play, zones }
}
