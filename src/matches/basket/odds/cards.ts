/*
 * Turns the servers' summaries of the bookmakers' odds into cards of dials, paired bars and words.
 * Each exported function runs the sections of a reply through their own builders, and `known` then
 * drops the sections that gave no card. Missing counts are read as 0. Colours go by position, red
 * for the first of two results and blue for the second.
 */
import { number, one, type Maybe, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { readHelp } from '@/matches/api'
import { percent, type Card, type Dial, type Pair } from '../cards/card'

/** By the servers' codes: 0 rose, 1 stayed, 2 fell. */
const WORDS = ['上升', '不变', '下降']
/**
 * Indexed by the same codes as WORDS, so both arrays must keep the same order.
 */
const MARKS = ['%↑', '%', '%↓']

type Two<T> = readonly [T, T]
const TONES = ['red', 'blue'] as const

type Helped = { help?: Maybe<WireOf<typeof readHelp>> }
type BySide = Wire<'home' | 'away'>
export interface WinnerWire {
  /** How probable both results are, in percent. */
  rate?: Maybe<BySide & Helped & { change?: Maybe<BySide> }>
  /** How many bookmakers raised and lowered their odds. */
  change?: Maybe<{ up?: BySide; down?: BySide } & Helped>
  /** How many bookmakers keep clear of paying out for a result. */
  control?: Maybe<BySide & Helped>
}
export interface SummaryWire {
  /** How many bookmakers moved the line up and down, and how many pay much and little. */
  change?: Maybe<Wire<'up_boundary' | 'down_boundary' | 'high_level' | 'low_level'> & Helped>
  control?: Maybe<Wire<'over' | 'down'> & Helped>
}
const countOf = (raw: Raw) => number(raw) ?? 0

/** Of two counts of bookmakers, the one that is usually good news is red. */
const pair = (title: string, names: Two<string>, [first, second]: Two<Raw>): Pair => {
  const bar = (at: 0 | 1, count: number) => ({
    label: names[at],
    tone: TONES[at],
    value: count,
    text: `${count}家`,
  })
  return { title, bars: [bar(0, countOf(first)), bar(1, countOf(second))] }
}
/**
 * Swaps finished bars, so each keeps its label and tone: 主负 in blue moves to the front and 主胜 in
 * red behind it. Swapping the names and counts before `pair` would exchange the colours.
 */
const turned = ({ title, bars: [first, second] }: Pair): Pair => ({ title, bars: [second, first] })

const WINNERS = ['主胜', '主负'] as const

function probability({ home, away, change, help }: BySide & Helped & { change?: Maybe<BySide> }): Card {
  // A side without a code counts as 1, unchanged. Without any `change`, codes is undefined and
  // `dial` falls back to its own default of 1.
  const codes = one(change, it => ({ home: number(it.home) ?? 1, away: number(it.away) ?? 1 }))
  // A value of 62 with code 0 reads "62%↑". A value of 0 gets no text, and a code beyond the marks
  // gives a plain "%".
  const dial = (name: string, tone: Dial['tone'], value: number, code = 1): Dial => ({
    name,
    tone,
    percent: value,
    text: value ? `${value}${MARKS[code] ?? '%'}` : undefined,
  })
  // A tie goes to the home side. With 55 against 45 and a home code of 0, the story names 主胜 and
  // ends in 上升.
  const isHome = countOf(home) >= countOf(away)
  const story = codes && [
    '赔率转换概率显示，',
    WINNERS[isHome ? 0 : 1],
    '出现概率最大。最新赔率与初赔相比概率有',
    WORDS[isHome ? codes.home : codes.away] ?? '',
  ]
  // With a rate above 0 the story is used, and it is undefined when no codes came, since its
  // sentence needs the movement. With both at 0 a general explanation stands in.
  const hasRate = countOf(home) > 0 || countOf(away) > 0
  return {
    title: '概率转换',
    dials: [
      dial('主负', 'blue', countOf(away), codes?.away),
      dial('主胜', 'red', countOf(home), codes?.home),
    ],
    words: hasRate ? story : ['赔率来源于博彩公司综合投注分布和比赛胜平负概率开出的，赔率可以转换为概率。'],
    help: { text: '公式？', post: one(help, readHelp), event: '点击转换公式文字链' },
  }
}

const movement = ({ up, down, help }: { up?: BySide; down?: BySide } & Helped): Card => ({
  title: '赔率变化',
  pairs: [
    turned(pair('上升赔率公司', WINNERS, [up?.home, up?.away])),
    turned(pair('降低赔率公司', WINNERS, [down?.home, down?.away])),
  ],
  help: { text: '变化？', post: one(help, readHelp), event: '点击如何分析文字链' },
})

/** How many bookmakers keep clear of paying out for each of two results. */
function risks(names: Two<string>, counts: Two<number>) {
  // The sum is the base for both dials and is also quoted in `begin`, whose sentence the caller
  // must finish with the name of a result. Counts of 12 and 8 make it speak of 20 bookmakers.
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

function winnerControl({ home, away, help }: BySide & Helped): Card {
  const counts = [countOf(home), countOf(away)] as const
  const { sum, begin, dials } = risks(WINNERS, counts)
  // Equal counts name the home win; totalControl settles a tie the other way.
  const most = counts[0] >= counts[1] ? 0 : 1
  // A count of 0 keeps its dial but drops the "0家" beneath it.
  const known = (at: 0 | 1) => (counts[at] ? dials[at] : { ...dials[at], text: undefined })
  return {
    title: '赔付控制',
    dials: [known(0), known(1)],
    words: sum
      ? [begin(counts[most]), WINNERS[most], '的赔付风险。其选项凯利值低于赔付率。']
      : ['当前暂无赔付数据'],
    help: { text: '赔付？', post: one(help, readHelp), event: '点击怎么控制文字链' },
  }
}

function totalControl({ over, down, help }: Wire<'over' | 'down'> & Helped): Card {
  const names = ['大分', '小分'] as const
  const counts = [countOf(over), countOf(down)] as const
  const { begin, dials } = risks(names, counts)
  // The first must be strictly greater: 8 against 7 names 大分, but 7 against 7 names 小分.
  const most = counts[0] > counts[1] ? 0 : 1
  return {
    title: '大小分赔付控制',
    dials,
    words: [`${begin(counts[most])}${names[most]}的赔付风险，其选项凯利值低于赔付率。`],
    help: { text: '赔付？', post: one(help, readHelp), event: '点击大小“赔付”文字链' },
  }
}

/**
 * Takes the titles first and returns the builder that `one` calls, so the handicap and the total
 * can share it. The Exclude strips the empty forms of the field from the type, leaving the object
 * itself.
 */
const lineMoves =
  (titles: Two<string>, event?: string) =>
  ({ help, ...moves }: Exclude<SummaryWire['change'], undefined | null | '' | readonly never[]>): Card => ({
    title: '盘位水位升降',
    pairs: [
      pair(titles[0], ['升盘', '降盘'], [moves.up_boundary, moves.down_boundary]),
      pair(titles[1], ['高水', '低水'], [moves.high_level, moves.low_level]),
    ],
    help: { text: '分析方法？', post: one(help, readHelp), event },
  })

/**
 * flatMap drops an undefined card, as it adds an empty array, and keeps the order of the rest.
 */
const known = (...cards: readonly (Card | undefined)[]) => cards.flatMap(card => card ?? [])
export const winnerCards = ({ rate, change, control }: WinnerWire) =>
  known(one(rate, probability), one(change, movement), one(control, winnerControl))
export const handicapCards = ({ change }: SummaryWire) =>
  known(one(change, lineMoves(['主盘升降公司数', '主队水位公司数'])))
export const totalCards = ({ change, control }: SummaryWire) =>
  known(
    one(change, lineMoves(['大小盘升降公司数', '大分水位公司数'], '点击大小“分析方法”文字链')),
    one(control, totalControl),
  )
