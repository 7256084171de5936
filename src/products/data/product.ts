import type { Component } from 'vue'
import { number, text, type Many, type Raw } from '@/shell/requests/read'
import type { Params } from '@/shell/requests/request'
import { readListed, type ListedMatch } from '../api'
import type { Edition, ProductKey } from '../catalogue'
import type { BankerReview } from './bankers'
import type { FactorTexts } from './factors'
import type { Introduction } from './introductions/introduction'

/** One line of a cell. */
export interface Line {
  text: string
  tone?: 'red' | 'blue' | 'ink' | 'quiet'
}
/** What a product says of a match in one column, or across several. */
export interface Cell {
  lines: readonly Line[]
  span?: number
  /** A word at its side, or a fire. */
  mark?: '精' | '中' | '火'
  /** Its words stand in place of what must be paid. */
  isPaid?: boolean
}
/** A match and what the product says of it. */
export interface ProductMatch extends ListedMatch {
  cells: readonly Cell[]
}
/** A number that sums the product up for today; "--" until it is known. */
export interface Figure {
  title: string
  value: string
  note?: string
}
export interface Choice {
  value: string
  text: string
  /** Where it is an order: which way its column goes. */
  way?: 'up' | 'down'
}

/** One page of a product's list. What belongs to the list as a whole comes with the first. */
export interface Listing {
  matches: readonly ProductMatch[]
  figures?: readonly Figure[]
  /** The pools period. */
  issue?: string
  /** How many matches there are of each of the product's `kinds`. */
  counts?: readonly (number | undefined)[]
  /** Past advice that was right. */
  hits?: readonly ProductMatch[]
  bankers?: BankerReview
}

/** A past day, "2026-12-21", or the number of a pools period. */
export interface Period {
  no: string
  /** How well the product did, or how much it had to say. */
  count: string
}

/** What sets a data product apart from the others; `ProductPage` does the rest. */
export interface Product {
  readonly key: ProductKey
  /** Where its operations lie. */
  readonly path: string
  /** Everybody sees everything, and there is nothing but the list. */
  readonly isFree?: boolean
  /** Says what it is good for; a fire stands between the parts. */
  slogan(lottery: string): readonly string[]
  /** Stands beside the price. */
  readonly promise?: string
  readonly introduction?: Introduction
  /** The tabs between the introduction and the marked matches, in their order. */
  readonly tabs: readonly (readonly [kind: 'list' | 'extra', text: string])[]
  /** What the tab `extra` shows. */
  readonly extra?: Component

  /** What the list is asked with beside the page and the user's choices. */
  readonly listParams?: Params
  /** What the marked matches are asked with. */
  readonly keptParams?: Params
  /** Those who haven't bought it see nothing of the list; otherwise the servers hide single values. */
  readonly hidesList?: boolean
  /** Reads a page of its list, and a match that the user has marked. */
  readList(info: object, edition: Edition): Listing
  readMatch(it: object): ProductMatch

  /** The titles over the cells. */
  readonly heads: readonly string[]
  /** Whose updates end with the sale. */
  readonly subject?: string
  readonly emptyText?: string

  /** How the list can be sorted, by a tap on the title of the column `sortedBy`; the first is the usual one. */
  readonly sorts?: readonly Choice[]
  readonly sortedBy?: string
  /** The parameter that carries the order. */
  readonly orderName?: 'sort' | 'order'
  /** Past days and pools periods can be looked at: how one is called. */
  periodText?(period: Period, isPresent: boolean, edition: Edition): string
  /** The kinds of matches to choose from. */
  readonly kinds?: readonly Choice[]

  /** What a tap on a match tells. */
  readonly factors?: FactorTexts
}

/** What every product tells of a match. */
export type MatchWire = Parameters<typeof readListed>[0]
/** Reads a match together with what the product says of it. */
export const matchReader =
  <W extends object>(cells: (it: W) => readonly Cell[]) =>
  (it: MatchWire & W): ProductMatch => ({ ...readListed(it), cells: cells(it) })

/** "竞彩" or "足彩" */
export const lotteryOf = (edition: Edition) => (edition ? '足彩' : '竞彩')

/** "7场"; nothing is known before the figures are there. */
export const matchCount = (count: Raw) => (text(count) ? `${text(count)}场` : '--')

/** The servers put these words in place of what must be paid. */
export const isHidden = (value: Raw) => /^付费可[看见]/.test(text(value))

/** A share as whole percent; nothing when there is none. */
export function percent(share: Raw) {
  const value = number(share)
  // 0.29 × 100 falls short of 29.
  return value === undefined ? undefined : Math.floor(Number((value * 100).toFixed(6)))
}
export const percentText = (share: Raw, none = '-') => {
  const value = percent(share)
  return value === undefined ? none : `${value}%`
}

/** Values that have places of their own, such as those for a win, a draw and a loss. */
export const three = (values: Many<Raw>) => [0, 1, 2].map(at => text(Object(values || [])[at] as Raw))
/** The first of several. */
export const first = (values: Many<Raw>) => three(values)[0] ?? ''

/** An index that isn't there is 0 to the servers. */
export const index = (value: Raw) => (number(value) ? text(value) : '-')
