import { getTypeStrByType } from '@/lotteries/lotteries'
import { is } from '@/shell/requests/values'
import { inOrder, isDrawn, isGroupOfLastThree, isInPlace, isQuick3Hit, type HitRule } from './hits'
import { hasFile, type NumberLine, type TicketRecord } from '../record'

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

export interface NumberContent {
  playName?: string
  drawn: readonly Mark[]
  /** Names over the positions. */
  columns?: readonly string[]
  /** Each zone is a position in a column of its own. */
  inColumns?: boolean
  /** None when the picks lie in an uploaded file, or are too many for a phone. */
  lines?: readonly Line[]
  isTooLarge?: boolean
  /** The lottery's name leads to its betting page, on pages where names do. */
  isLink?: boolean
  canCopy?: boolean
}

/** The drawn numbers; none as long as there was no draw. */
type Draw = readonly string[]
type Marker = (text: string, place?: number) => Mark

const marker =
  (draw: Draw, look: Mark['look'], rule: HitRule): Marker =>
  (text, place = 0) => ({ text, look, isHit: draw.length === 0 || rule(draw, text, place) })

const listOf = (part: unknown): readonly string[] =>
  Array.isArray(part) ? part : typeof part === 'string' ? [part] : []
const linesOf = (ticket: TicketRecord) => (ticket.wager ?? []) as readonly (NumberLine | null)[]
const drawOf = (ticket: TicketRecord, zone = 0): Draw =>
  Array.isArray(ticket.result) ? listOf(ticket.result[zone]) : []

/** A zone of single numbers; "$" stands between the bankers and the rest. */
function zoneOf(numbers: readonly string[], mark: Marker): Zone {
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
const positionsOf = (text: string, separator: string, mark: Marker): Zone[] =>
  text.split(';').map((position, place) => ({
    marks: position
      .split(separator)
      .filter(Boolean)
      .map(number => mark(number, place)),
  }))

const ball = (text: string, look: Mark['look'] = 'red'): Mark => ({ text, look, isHit: true })
/** Digits are told without leading zeros. */
const digitBall = (text: string, look?: Mark['look']) => ball(String(Number(text)), look)

type Family = (ticket: TicketRecord, seventhIsBlue: boolean) => NumberContent

const twoZones: Family = ticket => ({
  drawn: [...drawOf(ticket).map(text => ball(text)), ...drawOf(ticket, 1).map(text => ball(text, 'blue'))],
  lines: linesOf(ticket).map(line => ({
    zones: (['red', 'blue'] as const).map((look, zone) =>
      zoneOf(listOf(line?.[zone]), marker(drawOf(ticket, zone), look, isDrawn)),
    ),
  })),
  isLink: true,
  canCopy: true,
})

const oneZone =
  (isLink: boolean): Family =>
  ticket => ({
    playName: playNameOf(ticket),
    drawn: drawOf(ticket).map(text => ball(text)),
    lines: linesOf(ticket).map(line => ({
      zones: [zoneOf(listOf(line?.[0]), marker(drawOf(ticket), 'red', isDrawn))],
    })),
    isLink,
  })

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

const quick3: Family = ticket => ({
  playName: playNameOf(ticket),
  drawn: drawOf(ticket).map(text => ball(text)),
  lines: linesOf(ticket).map((line, at) => {
    const play = (typeof ticket.wagerType === 'string' ? ticket.wagerType : ticket.wagerType?.[at]) ?? ''
    const numbers = listOf(line?.[0])
    const texts = ONE_BY_ONE.includes(play) ? numbers : [FIXED_TEXTS[play] ?? numbers.join('')]
    const mark = marker(drawOf(ticket), 'label', isQuick3Hit(play))
    return { label: QUICK3_PLAYS[play] ?? '', zones: [{ marks: texts.map(text => mark(text)) }] }
  }),
})

const pick3: Family = ticket => {
  const isGroup = ticket.wagerType === 'C'
  const mark = marker(drawOf(ticket), 'red', isGroup ? isDrawn : isInPlace)
  const lines = linesOf(ticket).map((line, at) =>
    isGroup
      ? { label: ticket.optimize?.[at] ?? '', zones: [zoneOf(listOf(line?.[0]), mark)] }
      : { zones: positionsOf(listOf(line?.[0])[0] ?? '', '', mark) },
  )
  return {
    playName: ticket.subType ?? '',
    drawn: drawOf(ticket).map(text => digitBall(text)),
    inColumns: !isGroup,
    lines: isGroup || ticket.wagerType === 'P' ? lines : [],
    isLink: true,
    canCopy: true,
  }
}

const positions =
  (separator: string, blueFrom = Infinity): Family =>
  (ticket, seventhIsBlue) => {
    const lookOf = (place: number) => (seventhIsBlue && place >= blueFrom ? 'blue' : 'red')
    const mark: Marker = (text, place = 0) => marker(drawOf(ticket), lookOf(place), isInPlace)(text, place)
    return {
      playName: ticket.subType ?? '',
      drawn: drawOf(ticket).map((text, place) => digitBall(text, lookOf(place))),
      inColumns: true,
      lines: linesOf(ticket).map(line => ({
        zones: positionsOf(listOf(line?.[0])[0] ?? '', separator, mark),
      })),
      isLink: true,
      canCopy: true,
    }
  }

/** A play of the five-digit time lottery: the positions that a line fills, and how they are marked. */
interface TimePlay {
  columns?: readonly string[]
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
  STAR2R: { columns: FIVE, zones: (line, draw) => digitsInPlace(0)(line.slice(1, 6), draw) },
  STAR1R: {
    columns: FIVE,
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

const time: Family = ticket => {
  const draw = Array.isArray(ticket.result) ? ticket.result.map(String) : []
  const play = typeof ticket.wagerType === 'string' ? timePlays[ticket.wagerType] : undefined
  return {
    playName: ticket.subType ?? '',
    drawn: draw.map(text => digitBall(text)),
    columns: play?.columns,
    inColumns: play?.inColumns ?? play?.columns !== undefined,
    lines: play ? linesOf(ticket).map(line => ({ zones: play.zones((line ?? []).map(String), draw) })) : [],
  }
}

/** The picks may lie in an uploaded file, or be more than the servers send to a phone. */
const uploadable =
  (family: Family): Family =>
  (ticket, seventhIsBlue) => {
    const content = family(ticket, seventhIsBlue)
    if (is(ticket.SingleUpload, 1) && !hasFile(ticket)) return { ...content, lines: undefined }
    return hasAllNumbers(ticket) ? content : { ...content, lines: undefined, isTooLarge: true }
  }

/** Every line came with its numbers. */
export const hasAllNumbers = (ticket: TicketRecord) =>
  linesOf(ticket).every(line => listOf(line?.[0]).join('') !== '')

const playNameOf = ({ wagerType }: TicketRecord) =>
  typeof wagerType === 'string' ? getTypeStrByType(wagerType) : ''

const elevenFive = oneZone(true)
const families: Readonly<Partial<Record<string, Family>>> = {
  SSQ: uploadable(twoZones),
  SuperLotto: uploadable(twoZones),
  SYY: elevenFive,
  XJSYY: elevenFive,
  GDSYY: elevenFive,
  TJSYY: elevenFive,
  KL10: oneZone(false),
  JSK3: quick3,
  HBK3: quick3,
  NMK3: quick3,
  GXK3: quick3,
  P3: pick3,
  '3D': pick3,
  P5: uploadable(positions('')),
  P7: uploadable(positions(',', 6)),
  SSC: time,
}

export const isNumberTicket = ({ LotteryType }: TicketRecord) => families[LotteryType] !== undefined

/** What a number ticket holds and what of it was hit. The seventh number of 7-star is blue on some pages. */
export const numberContent = (ticket: TicketRecord, seventhIsBlue = false) =>
  families[ticket.LotteryType]?.(ticket, seventhIsBlue)
