import type { Component } from 'vue'
import type { Params } from '@/shell/requests/request'
import { isGiven, type Numeric } from '@/shell/requests/values'
import type { Edition, Period, ProductMatch } from './api'
import type { FactorTexts } from './Factors'
import type { Introduction } from './introductions/introduction'

/** One line of a cell. */
export interface Line {
  text: Numeric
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
export interface Figure {
  title: string
  value: string
  note?: string
}
export interface Choice {
  value: string
  text: string
}

/**
 * What sets a data product apart from the others; `ProductPage` does the rest. Its methods take what its own
 * operations answer with.
 */
export interface Product<Row extends ProductMatch = ProductMatch, Info = unknown> {
  readonly key: string
  /** Where its operations lie. */
  readonly path: string
  /** It has an edition for the pools, too. */
  readonly hasPools?: boolean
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
  readonly markedParams?: Params
  /** Those who haven't bought it see nothing of the list; otherwise the servers hide single values. */
  readonly hidesList?: boolean
  rows(info: Info): readonly Row[] | undefined
  /** What stands on top, whatever tab is in front. */
  figures?(info: Info | undefined, edition: Edition): readonly Figure[]
  /** The pools period that an answer belongs to. */
  issue?(info: Info): string | undefined

  /** The titles over the cells. */
  readonly heads: readonly string[]
  cells(row: Row): readonly Cell[]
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
  /** The kinds of matches to choose from, and how many there are. */
  filters?(info: Info | undefined): readonly (Choice & { count?: number })[]

  /** What a tap on a match tells. */
  readonly factors?: FactorTexts
}

/** Keeps the product's own types inside of its description. */
export const describe = <Row extends ProductMatch, Info>(product: Product<Row, Info>) => product as Product

/** "竞彩" or "足彩" */
export const lotteryOf = (edition: Edition) => (edition ? '足彩' : '竞彩')

/** "7场"; nothing is known before the figures are there. */
export const matchCount = (count?: Numeric) => (count === undefined ? '--' : `${count}场`)

/** The servers put these words in place of what must be paid. */
export const isHidden = (value: unknown) => /^付费可[看见]/.test(String(value))

/** A share as whole percent: "73%"; nothing when there is none. */
export const percent = (share: unknown) => (isGiven(share) ? `${Math.floor(toHundred(share))}%` : undefined)
/** 0.29 × 100 falls short of 29. */
export const toHundred = (share: unknown) => Number((Number(share) * 100).toFixed(6))
