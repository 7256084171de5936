import type { Tipster } from './api'

const UNKNOWN = '还没有该项能力统计数据'

/** A part of a number, rounded up; what a computer adds to 0.07 × 100 doesn't count. */
const part = (ability = 0, all = 100) => Math.ceil(Number((ability * all).toFixed(6)))

type Line = readonly [label: string, known: number | undefined, text: string]

/** What is told of the seller of tickets: the figure that it depends on, and how it reads. */
const factsOf = (it: Tipster): readonly Line[] => [
  ['稳定', it.stable, `平均每${it.stableOf}单能中${part(it.stable, it.stableOf)}单`],
  ['交流', it.friendly, `${part(it.friendly)}%推单会与购买者讨论交流`],
  ['大奶单', it.longshots, `近3月抓住过${it.longshots}单20倍以上大奶`],
  ['　　　', it.highest, `近3月推单中奖最高回报${it.highest}倍`],
  ['高返单', it.doubles, `2串1推单平均每${it.doublesOf}单中${part(it.doubles, it.doublesOf)}单`],
  ['优化单', it.spread, `奖金优化平均每单回报${part(it.spread)}%`],
  ['单　选', it.singles, `2串1推单单选比赛每${it.singlesOf}场中${part(it.singles, it.singlesOf)}场`],
  ['认　真', it.serious, `${part(it.serious)}%推单会撰写分析`],
]
export const linesOf = (tipster: Tipster) =>
  factsOf(tipster).map(([label, known, text]) => ({ label, text: known === undefined ? UNKNOWN : text }))

/** The corners of his web: how far each is filled, from 0 to 1. */
export const abilitiesOf = (it: Tipster) =>
  (
    [
      ['认真', it.serious, 0.5],
      ['敬业', it.friendly, 0.5],
      ['大奶', it.longshots, 5],
      ['稳定', it.stable, 0.5],
      ['抓胆', it.singles, 1],
    ] as const
  ).map(([name, value = 0, most]) => ({ name, filled: Math.min(1, value / most) }))
