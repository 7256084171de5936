import type { Component } from 'vue'
import type { MatchPart } from '@/betting/page/openMatch'
import type { BoardName, Edition } from './api'

export type ProductKey = 'fendri' | 'korrin'

/** One of the four ways in which a product looks at a match. */
export interface Analysis {
  /** What the servers call it. */
  key: string
  title: string
  /** What it is good for, in a line. */
  note: string
  about: string
  /** What it warns of, and when. */
  rules: readonly { name?: string; text: string }[]
  /** Draws what it has found; gets a `Section` and the `Reading` that it belongs to. */
  view: Component
  /** A part of it is for everybody. */
  isOpen?: boolean
}

/** A paid product that reads the bookmakers' odds and warns of matches. */
export interface OddsProduct {
  key: ProductKey
  name: 'Fendri' | 'Korrin'
  slogan: string
  /** What users of an edition should know. */
  hints?: Readonly<Partial<Record<Edition, string>>>
  /** Why one should buy it. */
  features: readonly string[]
  promise: string
  /** What the analyses are called together, and what the warnings are. */
  analysesTitle: string
  readingTitle: string
  warningsTitle: string
  /** Leads from its latest hits to all that it warns of. */
  hitsLink?: string
  analyses: readonly Analysis[]
  /** In the order in which a match's page shows them, and the one that is seen first there. */
  panel: readonly Analysis[]
  first: Analysis
  board: BoardName
  /** The form for a message on its board. */
  feedback: 5 | 6
  /** A look at what it says of a match is counted like one at its home. */
  countsMatches?: boolean
  /** What of a match is seen first. */
  matchPart: MatchPart
}
