/*
 * Turns the figures of a lineup or a live match into rows that set the home team against the away
 * team. One builder makes each row by asking a callback for either side's text. Averages and live
 * figures reach it through tables of labels and property names, while worth and strength rows are
 * worked out one by one. Missing data never drops a row, so the labels and their order stay the
 * same with or without it.
 */
import { worth } from '../figures'
import type { FootballHead } from '../api'
import type { Measure } from '../pieces/Versus.vue'
import type { BySide, Lineup, Live, Side, TeamFigures } from './api'

const measure = (label: string, valueOf: (side: Side) => string, rest: Partial<Measure> = {}): Measure => ({
  label,
  first: valueOf('home'),
  second: valueOf('away'),
  ...rest,
})

/** What both teams are worth, and what they miss. */
export function overview(head?: FootballHead, lineup?: Lineup, figures?: TeamFigures): Measure[] {
  const { home, away } = lineup?.missing ?? {}
  const lossOf = (side: Side) => {
    const missing = lineup?.missing[side]
    if (!missing) return ''
    return missing.count ? worth(missing.worth) : '无缺阵'
  }
  // A count shows only beside a worth above zero: 2 missing with worth '0' gives ''. Here `worth`
  // is the string, hiding the imported function.
  const numberOf = (side: Side) => {
    const { count = 0, worth = '' } = lineup?.missing[side] ?? {}
    return Number(worth) > 0 ? `${count}人` : ''
  }
  return [
    measure('总身价€', side => worth(head?.[side].worth), { amounts: [head?.home.worth, head?.away.worth] }),
    measure('伤停身价€', lossOf, {
      amounts: [home?.worth, away?.worth],
      notes: [numberOf('home'), numberOf('away')],
      best: 'none',
    }),
    measure('年龄', side => figures?.ages[side] ?? '', { unit: '岁', best: 'none' }),
    measure('身高', side => figures?.heights[side] ?? '', { unit: 'cm', best: 'none' }),
  ]
}

type Row<Name> = readonly [label: string, name: Name, unit?: string, best?: Measure['best']]
const AVERAGES: readonly Row<keyof Lineup['averages']['home']>[] = [
  ['场均射门', 'shots', '次'],
  ['场均进球', 'goals', '个'],
  ['对手场均射门', 'shotsAgainst', '次'],
  ['场均失球', 'goalsAgainst', '个', 'less'],
  ['场均控球率', 'possession', '%'],
]
const LIVE: readonly Row<keyof Live['figures']['home']>[] = [
  ['控球率', 'possession', '%'],
  ['射门', 'shots'],
  ['角球数', 'corners'],
  ['任意球数', 'freeKicks'],
  ['越位数', 'offsides'],
  ['犯规数', 'fouls'],
  ['门将扑救', 'saves'],
]
/**
 * `??` steps in only for null or undefined, so a '0' stays as it is.
 */
const compare = <Name extends string>(
  rows: readonly Row<Name>[],
  sides: BySide<Readonly<Record<Name, string>>> | undefined,
): Measure[] =>
  rows.map(([label, name, unit, best]) => measure(label, side => sides?.[side][name] ?? '', { unit, best }))
export const averages = (lineup?: Lineup) => compare(AVERAGES, lineup?.averages)
export const liveFigures = (live?: Live) => compare(LIVE, live?.figures)

/** How strong the line-ups are, as a whole and by position. */
export const strengths = (lineup?: Lineup): Measure[] =>
  ['首发', '前锋', '中场', '后卫', '门将'].map((label, at) => {
    // The label's place picks the entry, so `strengths` must hold the whole line-up first, then
    // forwards, midfielders, defenders and keeper.
    const of = (side: Side) => lineup?.strengths[side][at]
    // Empty, zero and unreadable values all become '-': height '182' with age '0' reads 182cm/-岁.
    const known = (value = '') => (Number(value) ? value : '-')
    const body = (side: Side) => `${known(of(side)?.height)}cm/${known(of(side)?.age)}岁`
    return measure(label, side => worth(of(side)?.worth), {
      amounts: [of('home')?.worth, of('away')?.worth],
      notes: [body('home'), body('away')],
    })
  })
