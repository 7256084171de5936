/*
 * Builds a table with one row per code: "3_4" splits into 3 matches and 4 bets, and each pass size
 * gets its number of combinations.
 */
import { computeCombineNum } from '@/rules/combinations'
import { passSizes } from '@/rules/passTypes'
import type { Table } from './text'

/** What the pass types such as "3_4" are made of. */
export const passTable = (...codes: readonly string[]): Table => ({
  head: ['过关方式', '拆成', '注数'],
  rows: codes.map(code => {
    const [matches, bets] = code.split('_')
    const parts = passSizes(code).map(size => `${computeCombineNum(Number(matches), size)}个${size}串1`)
    return [`${matches}串${bets}`, parts.join('、'), `${bets}注`]
  }),
})
