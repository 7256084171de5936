import type { Numeric } from '@/shell/requests/values'
import { marketValue } from '@/matches/figures'
import type { Measure } from '@/matches/pieces/Versus.vue'
import type { BasketHead, BasketLineup } from '../api'

/** 0 stands for what isn't known. */
const known = (value: Numeric | undefined) => (Number(value) ? value : undefined)

export const overview = (head: BasketHead | undefined, lineup: BasketLineup): Measure[] => [
  {
    label: '身价$',
    first: marketValue(head?.awayPrice, '') || '-',
    second: marketValue(head?.homePrice, '') || '-',
    amounts: [head?.awayPrice, head?.homePrice],
  },
  {
    label: '年龄',
    first: known(lineup.a_avg_age),
    second: known(lineup.h_avg_age),
    unit: '岁',
    best: 'none',
  },
  {
    label: '身高',
    first: known(lineup.a_avg_hight),
    second: known(lineup.h_avg_hight),
    unit: 'cm',
    best: 'none',
  },
]

const rate = (value: Numeric | undefined) => value && `${value} %`
const AVERAGES = [
  ['场均得分', 'goal', ' 分'],
  ['场均助攻', 'ast', ' 次'],
  ['场均篮板', 'tot', ' 个'],
  ['3分命中率', 'rate', ''],
  ['场均失分', 'lose', ' 分'],
] as const
export const averages = (lineup: BasketLineup): Measure[] =>
  AVERAGES.map(([label, field, unit]) => ({
    label,
    unit,
    first: known(lineup[`away_${field}`]),
    second: known(lineup[`home_${field}`]),
  })).map(row => (row.unit ? row : { ...row, first: rate(row.first), second: rate(row.second) }))

const GROUPS = [
  ['首发', 'first'],
  ['中锋', 'zf'],
  ['前锋', 'qf'],
  ['后卫', 'hw'],
] as const
const SIDES = ['a', 'h'] as const

function price(value: Numeric | undefined): string {
  const amount = Number(value) || 0
  if (!amount) return '-'
  return amount < 1e4 ? String(amount) : `${Math.round(amount / 1e4)}万`
}

/** What the players of each position are worth; the bars show how tall they are. */
export function strengths(lineup: BasketLineup): Measure[] {
  const heights = GROUPS.map(([, group]) => SIDES.map(side => Number(lineup[`${side}_${group}_hight`]) || 0))
  const tallest = Math.max(...heights.flat()) || 1
  return GROUPS.map(([label, group], at) => {
    const body = (side: 'a' | 'h') =>
      `${known(lineup[`${side}_${group}_hight`]) ?? '-'}cm/${known(lineup[`${side}_${group}_age`]) ?? '-'}岁`
    const part = (side: 0 | 1) => Math.floor(((heights[at]?.[side] || tallest) * 100) / tallest)
    return {
      label,
      first: price(lineup[`a_${group}_price`]),
      second: price(lineup[`h_${group}_price`]),
      amounts: [lineup[`a_${group}_price`], lineup[`h_${group}_price`]],
      notes: [body('a'), body('h')],
      parts: [part(0), part(1)],
    }
  })
}
