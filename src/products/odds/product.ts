import type { Component } from 'vue'
import type { MatchPart } from '@/matches/MatchPage'
import type { Edition } from '../catalogue'
import type { Part } from '../pictures/shapes'

export type OddsKey = 'fendri' | 'korrin'

/** Something that a product warns of. */
export interface Warning {
  type: string
  name: string
  /** It says more only to those who have bought the match. */
  isLocked: boolean
  /** It holds for this match. */
  isRaised: boolean
}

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
  /** Shows it with sample figures. */
  picture: readonly Part[]
  /** Reads what it has found out about a match, beside the types of warnings that hold. */
  read(found: object, raised: readonly string[]): unknown
  /** Draws that as `found`; gets the `Reading` that it belongs to. */
  view: Component
  /** A part of it is for everybody. */
  isOpen?: boolean
}

/** A paid product that reads the bookmakers' odds and warns of matches. */
export interface OddsProduct {
  key: OddsKey
  name: 'Fendri' | 'Korrin'
  slogan: string
  /** The ground of its headers. */
  sheen: 'blue' | 'gold'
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
  /** Beside the odds, a tap loads the analysis in front anew, and coming back the warnings. */
  isEager?: boolean
  /** Beside the odds, how its warnings have come off is told with markup. */
  hasRichRecord?: boolean
  /** The servers know its board by the odds that it reads. */
  board: 'odds' | 'ah'
  /** The form for a message on its board. */
  feedback: 5 | 6
  /** A guest reads first what it does, whatever he may see. */
  isNewToGuests?: boolean
  /** A look at what it says of a match is counted like one at its home. */
  countsMatches?: boolean
  /** A match's page has more to say of the teams than the lists know. */
  asksForTeams?: boolean
  /** What of a match with warnings is seen first. */
  matchPart: MatchPart
  /** When it warns, on the maker's site: from its pages, and from the choice of warnings. */
  rulesPage: string
  kindsPage: string
}
