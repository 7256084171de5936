import type { Numeric } from '@/ui/numeric'
import type { HelpPage } from '../HelpPage'

/** A help text: its headings in reading order, each with what stands under it. A heading may be empty. */
export type HelpText = Readonly<Record<string, readonly Block[]>>

export type Block =
  /** A paragraph. */
  | string
  /** Numbered sentences. */
  | { steps: readonly string[] }
  /** Sentences with a dot before each. */
  | { points: readonly string[] }
  /** A small remark. */
  | { note: string }
  /** Drawn balls such as "03 07 12 20 28 33 | 05", the second colour behind the bar. */
  | { balls: string }
  | Table
  | Button

export interface Table {
  head: readonly string[]
  rows: readonly (readonly Cell[])[]
}

/** Text, an amount in yuan, or the ways in which a line of balls can be hit. */
export type Cell = Numeric | readonly Hits[]

/** How many balls of each colour are hit, and how many of each the line has. */
export interface Hits {
  red: number
  blue: number
  of: readonly [red: number, blue: number]
}

interface Button {
  button: string
  isMain?: boolean
  tap: (page: HelpPage) => void
}
