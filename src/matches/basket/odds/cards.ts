import type { Numeric } from '@/shell/requests/values'
import type { LineMoves, LineSummary, WinnerOdds } from '../api'
import { percent, type Card, type Dial, type Pair } from '../cards/card'

/** By the servers' codes: 0 rose, 1 stayed, 2 fell. */
const WORDS = ['上升', '不变', '下降']
const MARKS = ['%↑', '%', '%↓']

type Two<T> = readonly [T, T]
const TONES = ['red', 'blue'] as const

/** Of two counts of bookmakers, the one that is usually good news is red. */
const pair = (title: string, names: Two<string>, [first, second]: Two<Numeric>): Pair => {
  const bar = (at: 0 | 1, count: Numeric) => ({
    label: names[at],
    tone: TONES[at],
    value: Number(count) || 0,
    text: `${Number(count) || 0}家`,
  })
  return { title, bars: [bar(0, first), bar(1, second)] }
}
const turned = ({ title, bars: [first, second] }: Pair): Pair => ({ title, bars: [second, first] })

const WINNERS = ['主胜', '主负'] as const

function probability({ home, away, change, help }: NonNullable<WinnerOdds['rate']>): Card {
  const dial = (name: string, tone: Dial['tone'], value: Numeric, code?: Numeric): Dial => ({
    name,
    tone,
    percent: Number(value) || 0,
    text: Number(value) ? `${value}${MARKS[Number(code ?? 1)] ?? '%'}` : undefined,
  })
  const isHome = Number(home) >= Number(away)
  const story = change && [
    '赔率转换概率显示，',
    WINNERS[isHome ? 0 : 1],
    '出现概率最大。最新赔率与初赔相比概率有',
    WORDS[Number(isHome ? change.home : change.away)] ?? '',
  ]
  const hasRate = Number(home) > 0 || Number(away) > 0
  return {
    title: '概率转换',
    dials: [dial('主负', 'blue', away, change?.away), dial('主胜', 'red', home, change?.home)],
    words: hasRate ? story : ['赔率来源于博彩公司综合投注分布和比赛胜平负概率开出的，赔率可以转换为概率。'],
    help: { text: '公式？', post: help, event: '点击转换公式文字链' },
  }
}

function movement({ up, down, help }: NonNullable<WinnerOdds['change']>): Card {
  return {
    title: '赔率变化',
    pairs: [
      turned(pair('上升赔率公司', WINNERS, [up.home, up.away])),
      turned(pair('降低赔率公司', WINNERS, [down.home, down.away])),
    ],
    help: { text: '变化？', post: help, event: '点击如何分析文字链' },
  }
}

/** How many bookmakers keep clear of paying out for each of two results. */
function risks(names: Two<string>, counts: Two<number>) {
  const sum = counts[0] + counts[1]
  const dial = (at: 0 | 1): Dial => ({
    name: names[at],
    tone: TONES[at],
    percent: percent(counts[at], sum),
    text: `${counts[at]}家`,
  })
  const begin = (count: number) => `我们筛选的${sum}家主流公司中，有${count}家控制`
  return { sum, begin, dials: [dial(0), dial(1)] as const }
}

function winnerControl({ home, away, help }: NonNullable<WinnerOdds['control']>): Card {
  const counts = [Number(home) || 0, Number(away) || 0] as const
  const { sum, begin, dials } = risks(WINNERS, counts)
  const most = counts[0] >= counts[1] ? 0 : 1
  const known = (at: 0 | 1) => (counts[at] ? dials[at] : { ...dials[at], text: undefined })
  return {
    title: '赔付控制',
    dials: [known(0), known(1)],
    words: sum
      ? [begin(counts[most]), WINNERS[most], '的赔付风险。其选项凯利值低于赔付率。']
      : ['当前暂无赔付数据'],
    help: { text: '赔付？', post: help, event: '点击怎么控制文字链' },
  }
}

function totalControl({ over, down, help }: NonNullable<LineSummary['control']>): Card {
  const names = ['大分', '小分'] as const
  const counts = [Number(over) || 0, Number(down) || 0] as const
  const { begin, dials } = risks(names, counts)
  const most = counts[0] > counts[1] ? 0 : 1
  return {
    title: '大小分赔付控制',
    dials,
    words: [`${begin(counts[most])}${names[most]}的赔付风险，其选项凯利值低于赔付率。`],
    help: { text: '赔付？', post: help, event: '点击大小“赔付”文字链' },
  }
}

const lineMoves = (change: LineMoves, titles: Two<string>, event?: string): Card => ({
  title: '盘位水位升降',
  pairs: [
    pair(titles[0], ['升盘', '降盘'], [change.up_boundary, change.down_boundary]),
    pair(titles[1], ['高水', '低水'], [change.high_level, change.low_level]),
  ],
  help: { text: '分析方法？', post: change.help, event },
})

export const winnerCards = ({ rate, change, control }: WinnerOdds): Card[] => [
  ...(rate ? [probability(rate)] : []),
  ...(change ? [movement(change)] : []),
  ...(control ? [winnerControl(control)] : []),
]
export const handicapCards = ({ change }: LineSummary): Card[] =>
  change ? [lineMoves(change, ['主盘升降公司数', '主队水位公司数'])] : []
export const totalCards = ({ change, control }: LineSummary): Card[] => [
  ...(change ? [lineMoves(change, ['大小盘升降公司数', '大分水位公司数'], '点击大小“分析方法”文字链')] : []),
  ...(control ? [totalControl(control)] : []),
]
