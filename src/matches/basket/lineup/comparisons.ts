/*
 * Turns a lineup into rows that compare two teams, with the away team as `first` and the home team
 * as `second`. The total worth comes from the match head, while ages, heights, averages and groups
 * come from the lineup.
 */
import { marketValue } from '@/matches/figures'
import type { Measure } from '@/matches/pieces/Versus.vue'
import type { BasketballHead } from '../api'
import type { Lineup } from './api'

export function overview(head: BasketballHead | undefined, { whole: [away, home] }: Lineup): Measure[] {
  return [
    {
      label: '身价$',
      first: marketValue(head?.away.worth, '') || '-',
      second: marketValue(head?.home.worth, '') || '-',
      amounts: [head?.away.worth, head?.home.worth],
    },
    { label: '年龄', first: away.age, second: home.age, unit: '岁', best: 'none' },
    { label: '身高', first: away.height, second: home.height, unit: 'cm', best: 'none' },
  ]
}

const AVERAGES = [
  ['场均得分', 'points', ' 分'],
  ['场均助攻', 'assists', ' 次'],
  ['场均篮板', 'rebounds', ' 个'],
  ['3分命中率', 'threes', ''],
  ['场均失分', 'pointsAgainst', ' 分'],
] as const
export const averages = ({ averages }: Lineup): Measure[] =>
  AVERAGES.map(([label, name, unit]) => {
    // The percent sign is added only to a known value, so "36" becomes "36 %" and an empty one
    // stays empty.
    const [first, second] = averages[name].map(value => (value && name === 'threes' ? `${value} %` : value))
    return { label, unit, first, second }
  })

function price(amount: number): string {
  // 9999 stays "9999", while 12345678 is rounded to "1235万"; 0 means unknown and gives a dash.
  if (!amount) return '-'
  return amount < 1e4 ? String(amount) : `${Math.round(amount / 1e4)}万`
}

/** What the players of each position are worth; the bars show how tall they are. */
export function strengths({ groups }: Lineup): Measure[] {
  // Number('') is 0, so unknown heights never win; the 1 prevents a division by zero when none is
  // known.
  const tallest = Math.max(...groups.flat().map(({ height }) => Number(height))) || 1
  return ['首发', '中锋', '前锋', '后卫'].flatMap((label, at) => {
    const group = groups[at]
    if (!group) return []
    const [away, home] = group
    const body = ({ height, age }: typeof away) => `${height || '-'}cm/${age || '-'}岁`
    // With 210 as the tallest, 198 gives 94. An unknown height counts as the tallest and fills the
    // bar.
    const part = ({ height }: typeof away) => Math.floor(((Number(height) || tallest) * 100) / tallest)
    return {
      label,
      first: price(away.worth),
      second: price(home.worth),
      amounts: [away.worth, home.worth],
      notes: [body(away), body(home)],
      parts: [part(away), part(home)],
    }
  })
}
