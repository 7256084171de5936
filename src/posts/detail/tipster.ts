import type { Tipster } from './api'

const UNKNOWN = '还没有该项能力统计数据'

/** A part of a number, rounded up; what a computer adds to 0.07 × 100 doesn't count. */
const part = (ability: unknown, all: unknown = 100) =>
  Math.ceil(Number((Number(ability) * Number(all)).toFixed(6)))

type Line = readonly [label: string, known: unknown, text: string]

/** What is told of the seller of tickets: the figure that it depends on, and how it reads. */
function factsOf(it: Tipster): readonly Line[] {
  const { num, highest_return } = it.hight_ability ?? {}
  const of2 = it['2_1_num']
  return [
    ['稳定', it.stable_ability, `平均每${it.stable_num}单能中${part(it.stable_ability, it.stable_num)}单`],
    ['交流', it.friendly_ability, `${part(it.friendly_ability)}%推单会与购买者讨论交流`],
    ['大奶单', num, `近3月抓住过${num}单20倍以上大奶`],
    ['　　　', highest_return, `近3月推单中奖最高回报${highest_return}倍`],
    ['高返单', it['2_1_ability'], `2串1推单平均每${of2}单中${part(it['2_1_ability'], of2)}单`],
    ['优化单', it.optimize_ability, `奖金优化平均每单回报${part(it.optimize_ability)}%`],
    [
      '单　选',
      it.single_ability,
      `2串1推单单选比赛每${it.single_num}场中${part(it.single_ability, it.single_num)}场`,
    ],
    ['认　真', it.serious_ability, `${part(it.serious_ability)}%推单会撰写分析`],
  ]
}
const isKnown = (value: unknown) => value !== undefined && value !== null && value !== '-'
export const linesOf = (tipster: Tipster) =>
  factsOf(tipster).map(([label, known, text]) => ({ label, text: isKnown(known) ? text : UNKNOWN }))

/** The corners of his web: how far each is filled, from 0 to 1. */
export const abilitiesOf = (it: Tipster) =>
  (
    [
      ['认真', it.serious_ability, 0.5],
      ['敬业', it.friendly_ability, 0.5],
      ['大奶', it.hight_ability?.num, 5],
      ['稳定', it.stable_ability, 0.5],
      ['抓胆', it.single_ability, 1],
    ] as const
  ).map(([name, value, most]) => ({ name, filled: Math.min(1, (Number(value) || 0) / most) }))
