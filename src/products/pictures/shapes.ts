/*
 * Turns descriptions of small charts into a flat list of strokes and words. `shapesOf` splits the
 * width evenly among the parts, gives each one a box and hands it to the drawer that `drawers`
 * holds for its kind. A drawer works out everything from its part and box and keeps no state, so
 * the parts don't affect each other. Within a drawer's result, what comes later is meant to lie on
 * top, such as a coloured bar on its grey track.
 */
import type { Tone } from '@/ui/charts/tones'

/** One stroke of a picture, or a word in it. */
export interface Shape {
  /** The outline; a short stroke that is very wide is a bar or a dot. */
  path?: string
  width?: number
  /** Its inside is tinted, too. */
  isFilled?: boolean
  /** Ends a line. */
  isDot?: boolean
  text?: string
  /**
   * Only words are placed by `x`, `y` and `anchor`; a stroke carries its position in its path.
   */
  x?: number
  y?: number
  anchor?: 'start' | 'middle' | 'end'
  tone: Tone
}

/** What a picture is made of, with sample figures; several parts stand side by side. */
export type Part =
  | { kind: 'lines'; lines: readonly { tone: Tone; values: readonly number[]; hasSteps?: boolean }[] }
  | { kind: 'bars'; bars: readonly { name: string; share: number; text?: string; tone?: Tone }[] }
  | { kind: 'columns'; shares: readonly number[]; tone?: Tone }
  | { kind: 'web'; shares: readonly number[]; axes?: readonly string[] }
  | { kind: 'ring'; share: number; text: string; tone: Tone }
  | { kind: 'table'; rows: readonly (readonly string[])[]; tones?: readonly Tone[] }

/**
 * The area that one part may fill, margins already taken off; y grows downwards.
 */
interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** Text is about this high. */
const LETTER = 14
const LINE = 2.5

/**
 * The caller puts the `M` in front: [[0, 5], [10, 0]] gives "0.0 5.0L10.0 0.0".
 */
const points = (spots: readonly (readonly [number, number])[]) =>
  spots.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')
const dot = (x: number, y: number, tone: Tone): Shape => ({
  path: `M${x} ${y}h.1`,
  width: 7,
  isDot: true,
  tone,
})

/**
 * `Extract` narrows the part, so that a drawer sees just the fields of its own kind.
 */
type Drawer<Kind extends Part['kind']> = (part: Extract<Part, { kind: Kind }>, box: Box) => readonly Shape[]

const drawLines: Drawer<'lines'> = ({ lines }, { x, y, width, height }) => {
  const all = lines.flatMap(({ values }) => values)
  // Taken over all lines together, so that they share one scale and can be compared.
  const [low, high] = [Math.min(...all), Math.max(...all)]
  return lines.flatMap(({ tone, values, hasSteps = false }) => {
    // The highest value lies on the top edge, the lowest on the bottom: between 1 and 9, a 5 lies
    // halfway. Where all values are equal, `|| 1` avoids 0 / 0 and the line runs along the bottom.
    const spots = values.map((value, at): [number, number] => [
      x + (at / (values.length - 1)) * width,
      y + (1 - (value - low) / (high - low || 1)) * height,
    ])
    // With steps, the line first goes across at the old height, then up or down to the new value.
    const corners = spots.flatMap((spot, at) => {
      const before = spots[at - 1]
      return hasSteps && before ? ([[spot[0], before[1]], spot] as const) : [spot]
    })
    const [endX, endY] = spots.at(-1) ?? [x, y]
    return [{ path: `M${points(corners)}`, width: LINE, tone }, dot(endX, endY, tone)]
  })
}

/** Each has its name before it and its figure behind it, where there is one. */
const drawBars: Drawer<'bars'> = ({ bars }, { x, y, width, height }) => {
  const step = height / bars.length
  // Room for the longest name plus a gap of 8; without names the bars start at the left edge. Two
  // letters take 2 × 14 + 8 = 36.
  const before = Math.max(...bars.map(({ name }) => name.length)) * LETTER + (bars[0]?.name ? 8 : 0)
  // One figure is enough to shorten all bars, so that their lengths stay comparable.
  const behind = bars.some(({ text }) => text) ? 44 : 0
  const room = width - before - behind
  return bars.flatMap(({ name, share, text, tone = 'blue' }, at): Shape[] => {
    const middle = y + step * (at + 0.5)
    return [
      { text: name, x, y: middle + 5, tone: 'ink' },
      { path: `M${x + before} ${middle}h${room}`, width: 8, tone: 'rim' },
      { path: `M${x + before} ${middle}h${(room * share).toFixed(1)}`, width: 8, tone },
      { text, x: x + width, y: middle + 5, anchor: 'end', tone },
    ]
  })
}

const drawColumns: Drawer<'columns'> = ({ shares, tone = 'blue' }, { x, y, width, height }) => {
  const step = width / shares.length
  // Columns stand on the bottom edge and grow upwards, hence the negative height.
  return shares.map((share, at) => ({
    path: `M${(x + step * (at + 0.5)).toFixed(1)} ${y + height}v${(-height * share).toFixed(1)}`,
    width: Math.min(12, step * 0.6),
    tone,
  }))
}

const drawWeb: Drawer<'web'> = ({ shares, axes = [] }, { x, y, width, height }) => {
  // Words stand outside of the web, so it shrinks to make room for them.
  const radius = height / 2 - (axes.length ? LETTER : 0)
  const [middleX, middleY] = [x + width / 2, y + height / 2 + (axes.length ? 4 : 0)]
  const spot = (at: number, part: number): [number, number] => {
    // The quarter turn taken off puts the first corner at the top; the others follow clockwise.
    const angle = (at / shares.length) * 2 * Math.PI - Math.PI / 2
    return [middleX + Math.cos(angle) * part * radius, middleY + Math.sin(angle) * part * radius]
  }
  const outline = (parts: readonly number[]) => `M${points(parts.map((part, at) => spot(at, part)))}Z`
  return [
    ...[0.5, 1].map((ring): Shape => ({ path: outline(shares.map(() => ring)), width: 1, tone: 'rim' })),
    { path: outline(shares), width: LINE, isFilled: true, tone: 'blue' },
    ...axes.map((text, at): Shape => {
      const [wordX, wordY] = spot(at, 1.2)
      // A word nearly above or below the middle is centred; others run away from the web, so as
      // not to cover it.
      const anchor = Math.abs(wordX - middleX) < 8 ? 'middle' : wordX > middleX ? 'start' : 'end'
      return { text, x: wordX, y: wordY + 4, anchor, tone: 'ink-3' }
    }),
  ]
}

const drawRing: Drawer<'ring'> = ({ share, text, tone }, { x, y, width, height }) => {
  // Half of the stroke's width of 8 lies outside of the radius, and 1 is left over.
  const radius = height / 2 - 5
  const [middleX, middleY] = [x + width / 2, y + height / 2]
  const angle = share * 2 * Math.PI
  // Clockwise from the top: a share of 0.25 ends at the far right.
  const end = [middleX + Math.sin(angle) * radius, middleY - Math.cos(angle) * radius]
  const top = `M${middleX} ${middleY - radius}`
  // An arc that ends where it starts isn't drawn at all, so the full ring stops 0.1 short of it.
  const arc = `a${radius} ${radius} 0 1 1`
  return [
    { path: `${top}${arc}-.1 0`, width: 8, tone: 'rim' },
    { path: `${top}A${radius} ${radius} 0 ${share > 0.5 ? 1 : 0} 1 ${end.join(' ')}`, width: 8, tone },
    { text, x: middleX, y: middleY + 5, anchor: 'middle', tone },
  ]
}

/** The last column says what it is all about. */
const drawTable: Drawer<'table'> = ({ rows, tones = [] }, { x, y, width, height }) => {
  const step = height / rows.length
  return rows.flatMap((cells, row): Shape[] => {
    const base = y + step * (row + 0.5) + 5
    return [
      ...cells.map((text, column): Shape => {
        const isLast = column === cells.length - 1
        // From 0 at the left edge to 1 at the right; a single column stays at the left.
        const place = cells.length > 1 ? column / (cells.length - 1) : 0
        return {
          text,
          x: x + place * width,
          y: base,
          anchor: column === 0 ? 'start' : isLast ? 'end' : 'middle',
          tone: isLast ? (tones[row] ?? 'red') : 'ink',
        }
      }),
      ...(row ? [{ path: `M${x} ${y + step * row}h${width}`, width: 1, tone: 'rim' } as const] : []),
    ]
  })
}

/**
 * The mapped type demands a drawer for every kind, so a new kind in `Part` won't compile without
 * one.
 */
const drawers: { [Kind in Part['kind']]: Drawer<Kind> } = {
  lines: drawLines,
  bars: drawBars,
  columns: drawColumns,
  web: drawWeb,
  ring: drawRing,
  table: drawTable,
}

/** Draws the parts into a picture of this size. */
export function shapesOf(parts: readonly Part[], width: number, height: number, margin: number) {
  // Margins stand between the parts and at both ends: two parts in a width of 320 with margins of
  // 10 get (320 - 30) / 2 = 145 each.
  const room = (width - margin * (parts.length + 1)) / parts.length
  return parts.flatMap((part, at) => {
    // TypeScript can't tell that the drawer fits the part; it does, as it is looked up by the
    // part's own kind.
    const draw = drawers[part.kind] as (part: Part, box: Box) => readonly Shape[]
    return draw(part, {
      x: margin + at * (room + margin),
      y: margin,
      width: room,
      height: height - 2 * margin,
    })
  })
}
