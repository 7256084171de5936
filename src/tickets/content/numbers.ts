import { getTypeStrByType, type ByNumberCode } from '@/lotteries/lotteries'
import { inOrder, isDrawn, isGroupOfLastThree, isInPlace, isQuick3Hit, type HitRule } from './hits'
import type { NumberLine, Ticket } from '../ticket'
import type { TicketView } from './view'

/** One number as it is drawn. Until the draw every number counts as a hit. */
export interface Mark {
  text: string
  look: 'red' | 'blue' | 'label'
  isHit: boolean
}

/** Numbers that stand together: a zone of balls, or the digits of one position. */
export interface Zone {
  bankers?: readonly Mark[]
  marks: readonly Mark[]
}
export interface Line {
  label?: string
  zones: readonly Zone[]
}

interface NumberContent {
  /** The lottery's name, and what is played. */
  name: string
  drawn: readonly Mark[]
  /** Names over the positions. */
  columns?: readonly string[]
  /** Each zone is a position in a column of its own. */
  inColumns?: boolean
  /** None when the picks lie in an uploaded file, or are too many for a phone. */
  lines?: readonly Line[]
  isTooLarge: boolean
  /** It is sold here, and can be bought again. */
  isSold: boolean
  canCopy: boolean
}

/** How the tickets of some lotteries are drawn. */
interface Family {
  /** What is played, as it follows the lottery's name. */
  play: (ticket: Ticket) => string
  lines: (ticket: Ticket, view: TicketView) => readonly Line[]
  /** The look of the drawn numbers, where some are blue. */
  blueFrom?: (ticket: Ticket, view: TicketView) => number
  /** Drawn digits are told without leading zeros. */
  drawsDigits?: boolean
  columns?: (ticket: Ticket) => readonly string[] | undefined
  inColumns?: (ticket: Ticket) => boolean
  isSold?: boolean
  canCopy?: boolean
  /** The picks may lie in an uploaded file, or be more than the servers send to a phone. */
  mayLackLines?: boolean
}

/** The drawn numbers; none as long as there was no draw. */
type Draw = readonly string[]
type Marker = (text: string, place?: number) => Mark

const marker =
  (draw: Draw, look: Mark['look'], rule: HitRule): Marker =>
  (text, place = 0) => ({ text, look, isHit: draw.length === 0 || rule(draw, text, place) })

const drawOf = ({ drawn }: Ticket, zone = 0): Draw => drawn[zone] ?? []

/** A zone of single numbers; "$" stands between the bankers and the rest. */
function zoneOf(numbers: readonly string[] = [], mark: Marker): Zone {
  const [first = [], rest] = numbers
    .join(',')
    .split('$')
    .map(part =>
      part
        .split(',')
        .filter(Boolean)
        .map(number => mark(number)),
    )
  return rest ? { bankers: first, marks: rest } : { marks: first }
}

/** A text such as "13;0;259", or "1,2;0;10,12" where numbers may have two digits. */
const positionsOf = ([[text = ''] = []]: NumberLine, separator: string, mark: Marker): Zone[] =>
  text.split(';').map((position, place) => ({
    marks: position
      .split(separator)
      .filter(Boolean)
      .map(number => mark(number, place)),
  }))

const dotted = (play: string) => play && ` · ${play}`
const byCode = ({ plays }: Ticket) => dotted(getTypeStrByType(plays.join()))
const asTold = ({ pass }: Ticket) => dotted(pass)

const twoZones: Family = {
  play: ({ lotteryName, plays }) => (lotteryName === '千万大乐透' && plays[0] === 'PA' ? ' - 追加投注' : ''),
  lines: ticket =>
    ticket.lines.map(line => ({
      zones: (['red', 'blue'] as const).map((look, zone) =>
        zoneOf(line[zone], marker(drawOf(ticket, zone), look, isDrawn)),
      ),
    })),
  blueFrom: ticket => drawOf(ticket).length,
  isSold: true,
  canCopy: true,
  mayLackLines: true,
}

const tenMinutes: Family = {
  play: byCode,
  lines: ticket =>
    ticket.lines.map(([numbers]) => ({ zones: [zoneOf(numbers, marker(drawOf(ticket), 'red', isDrawn))] })),
}
const elevenFive: Family = { ...tenMinutes, isSold: true }

const QUICK3_PLAYS: Readonly<Partial<Record<string, string>>> = {
  TXD: '三同号单选',
  TX3: '三同号通选',
  LT3: '三连号',
  DX2: '二同号单选',
  FX2: '二同号复选',
  Sum: '和值',
  BT2: '二不同',
  BT3: '三不同',
}
/** What these plays bet on is always the same. */
const FIXED_TEXTS: Readonly<Partial<Record<string, string>>> = {
  LT3: '123,234,345,456',
  TX3: '111,222,333,444,555,666',
}
const ONE_BY_ONE = ['Sum', 'FX2', 'TXD']

const quick3: Family = {
  play: byCode,
  lines: ticket =>
    ticket.lines.map(([numbers = []], at) => {
      const play = ticket.plays[ticket.plays.length > 1 ? at : 0] ?? ''
      const texts = ONE_BY_ONE.includes(play) ? numbers : [FIXED_TEXTS[play] ?? numbers.join('')]
      const mark = marker(drawOf(ticket), 'label', isQuick3Hit(play))
      return { label: QUICK3_PLAYS[play] ?? '', zones: [{ marks: texts.map(text => mark(text)) }] }
    }),
}

const isGroup = ({ plays }: Ticket) => plays[0] === 'C'
const pick3: Family = {
  play: asTold,
  lines(ticket) {
    if (isGroup(ticket))
      return ticket.lines.map(([numbers], at) => ({
        label: ticket.lineNames[at] ?? '',
        zones: [zoneOf(numbers, marker(drawOf(ticket), 'red', isDrawn))],
      }))
    const mark = marker(drawOf(ticket), 'red', isInPlace)
    return ticket.plays[0] === 'P' ? ticket.lines.map(line => ({ zones: positionsOf(line, '', mark) })) : []
  },
  drawsDigits: true,
  inColumns: ticket => !isGroup(ticket),
  isSold: true,
  canCopy: true,
}

const pick5: Family = {
  play: asTold,
  lines: ticket =>
    ticket.lines.map(line => ({ zones: positionsOf(line, '', marker(drawOf(ticket), 'red', isInPlace)) })),
  drawsDigits: true,
  inColumns: () => true,
  isSold: true,
  canCopy: true,
  mayLackLines: true,
}
const SEVENTH = 6
const sevenStar: Family = {
  ...pick5,
  lines(ticket, { hasBlueSeventh }) {
    const [red, blue] = (['red', 'blue'] as const).map(look => marker(drawOf(ticket), look, isInPlace))
    const mark: Marker = (text, place) => (hasBlueSeventh && place === SEVENTH ? blue : red)!(text, place)
    return ticket.lines.map(line => ({ zones: positionsOf(line, ',', mark) }))
  },
  blueFrom: (_, { hasBlueSeventh }) => (hasBlueSeventh ? SEVENTH : Infinity),
}

/** A play of the five-digit time lottery: the positions that a line fills, and how they are marked. */
interface TimePlay {
  hasNames?: boolean
  inColumns?: boolean
  zones: (line: readonly string[], draw: Draw) => Zone[]
}
const digitsInPlace =
  (firstPlace: number): TimePlay['zones'] =>
  (line, draw) => {
    const mark = marker(draw, 'red', isInPlace)
    return line.map((digits, place) => ({ marks: [...digits].map(digit => mark(digit, place + firstPlace)) }))
  }
const FIVE = ['万', '千', '百', '十', '个']
const timePlays: Readonly<Partial<Record<string, TimePlay>>> = {
  STAR2R: {
    hasNames: true,
    inColumns: true,
    zones: (line, draw) => digitsInPlace(0)(line.slice(1, 6), draw),
  },
  STAR1R: {
    hasNames: true,
    inColumns: true,
    // One hit makes the whole line a hit.
    zones: (line, draw) => {
      const digits = line.slice(1, 6)
      const isHit = draw.length === 0 || digits.some((digit, place) => isInPlace(draw, digit, place))
      return digits.map(digit => ({ marks: digit ? [{ text: digit, look: 'red', isHit }] : [] }))
    },
  },
  STAR3C: {
    zones: (line, draw) => {
      const isHit = draw.length === 0 || isGroupOfLastThree(draw, line)
      const digits = draw.length > 0 ? inOrder(line) : line
      return [{ marks: digits.map(text => ({ text, look: 'red', isHit })) }]
    },
  },
  STAR5T: { inColumns: true, zones: digitsInPlace(0) },
  STAR3P: { inColumns: true, zones: digitsInPlace(2) },
  STAR5P: { inColumns: true, zones: digitsInPlace(0) },
}
const timePlay = ({ plays }: Ticket) => timePlays[plays.join()]

const time: Family = {
  play: asTold,
  lines: ticket =>
    ticket.lines.flatMap(line => {
      const zones = timePlay(ticket)?.zones(
        line.map(position => position.join('')),
        ticket.drawn.flat(),
      )
      return zones ? [{ zones }] : []
    }),
  drawsDigits: true,
  columns: ticket => (timePlay(ticket)?.hasNames ? FIVE : undefined),
  inColumns: ticket => timePlay(ticket)?.inColumns === true,
}

const families: ByNumberCode<Family> = {
  SSQ: twoZones,
  SuperLotto: twoZones,
  SYY: elevenFive,
  XJSYY: elevenFive,
  GDSYY: elevenFive,
  TJSYY: elevenFive,
  KL10: tenMinutes,
  JSK3: quick3,
  HBK3: quick3,
  NMK3: quick3,
  GXK3: quick3,
  P3: pick3,
  '3D': pick3,
  P5: pick5,
  P7: sevenStar,
  SSC: time,
}

export const isNumberLottery = (lottery: string) => families[lottery] !== undefined

/** Every line came with its numbers. */
export const hasAllNumbers = ({ lines }: Ticket) => lines.every(([first = []]) => first.join('') !== '')

/** What a number ticket holds and what of it was hit. */
export function numberContent(ticket: Ticket, view: TicketView = {}): NumberContent | undefined {
  const family = families[ticket.lottery]
  if (!family) return undefined
  const { mayLackLines = false, isSold = false, canCopy = false, drawsDigits, blueFrom } = family
  const blue = blueFrom?.(ticket, view) ?? Infinity
  const isUploaded = mayLackLines && ticket.isUploaded && !ticket.hasFile
  const isTooLarge = mayLackLines && !isUploaded && !hasAllNumbers(ticket)
  return {
    name: ticket.lotteryName + family.play(ticket),
    drawn: ticket.drawn.flat().map((text, place) => ({
      text: drawsDigits ? String(Number(text)) : text,
      look: place < blue ? 'red' : 'blue',
      isHit: true,
    })),
    columns: family.columns?.(ticket),
    inColumns: family.inColumns?.(ticket),
    lines: isUploaded || isTooLarge ? undefined : family.lines(ticket, view),
    isTooLarge,
    isSold,
    canCopy,
  }
}
