/*
 * Sets up the product that lists teams on a run of equal results, with the chance that the run
 * ends, and publishes its page. The description passed to describe is mostly plain data: rows and
 * figures pick their parts out of one answer, and cells turns a single row into three table cells.
 * Those cells stand in the same order as heads, so the two have to change together.
 */
import type { Numeric } from '@/shell/requests/values'
import type { ProductMatch } from './api'
import { introduction } from './introductions/quorline'
import { describe, isHidden, type Cell } from './product'
import { publishProduct } from './ProductPage'

/** A match in which one side has had the same result again and again. */
interface Streak extends ProductMatch {
  team: string
  /** "5连胜" */
  zhanji: string
  /** What came after such streaks: wins, draws and losses joined by "_". */
  statistic: string
  /** What the chance is called, and how likely the streak ends, in percent. */
  gailv: string
  fantan_pro: Numeric
}
interface Streaks {
  head?: readonly Numeric[]
  list?: readonly Streak[]
}

/**
 * The order of the keys counts: results takes it over, and cells uses it to name the parts of
 * statistic by position.
 */
const TONES = { 胜: 'red', 平: 'ink', 负: 'blue' } as const
const results = Object.keys(TONES) as (keyof typeof TONES)[]
const LIKELY = 50

/**
 * With team "主队", zhanji "5连胜", statistic "2_3_5" and fantan_pro 80, the cells read "5连胜" in red,
 * "2胜 3平 5负", and "80%" in red with the mark 火.
 */
function cells({ team, zhanji, statistic, gailv, fantan_pro }: Streak): readonly Cell[] {
  const result = results.find(name => zhanji.includes(name))
  // Exactly 50 is not likely yet. A value that is no number becomes NaN, which fails the
  // comparison as well.
  const isLikely = Number(fantan_pro) > LIKELY
  // A part beyond the third has no name in results and stays a bare number.
  const counts = statistic.split('_').map((count, at) => `${count}${results[at] ?? ''}`)
  return [
    {
      lines: [
        { text: `${team}当前`, tone: 'quiet' },
        { text: zhanji, tone: result && TONES[result] },
      ],
    },
    isHidden(statistic)
      ? paid
      : { lines: [{ text: `${team}${zhanji}后`, tone: 'quiet' }, { text: counts.join(' ') }] },
    isHidden(fantan_pro)
      ? paid
      : {
          lines: [
            { text: gailv, tone: 'quiet' },
            { text: `${fantan_pro}%`, tone: isLikely ? 'red' : undefined },
          ],
          mark: isLikely ? '火' : undefined,
        },
  ]
}
/**
 * Shared by both cells that can be hidden. cells reads it only when called, so nothing may call
 * cells before this line has run.
 */
const paid: Cell = { lines: [{ text: '付费可见' }], isPaid: true }

const quorline = describe<Streak, Streaks>({
  key: 'quorline',
  path: 'rebound',
  slogan: () => ['竞彩极限战绩大势，标记符号', '的比赛反弹概率最高'],
  promise: '极限后输赢统计，绝佳博反弹工具',
  introduction,
  tabs: [['list', '反弹精选']],

  rows: ({ list }) => list,
  // A count that is missing or zero shows as "--": a head of [12, 0] gives "12场", "--" and "--".
  figures: info =>
    ['极限比赛', '反弹概率>50%', '反弹概率>70%'].map((title, at) => ({
      title,
      value: Number(info?.head?.[at]) ? `${info?.head?.[at]}场` : '--',
    })),
  heads: ['极限战绩', '极限后统计', '反弹概率'],
  cells,
  emptyText: '当前无符合极限统计要求的比赛',
  sorts: [
    { value: '', text: '竞彩序号排序' },
    { value: 'gailv_desc', text: '反弹概率降序' },
    { value: 'gailv_asc', text: '反弹概率升序' },
  ],
  sortedBy: '反弹概率',
  periodText: ({ lotteryNo, num }, isPresent) => `${isPresent ? '正在竞猜' : lotteryNo}　极限${num}场`,
})

export default publishProduct('GoodsQuorlineController', quorline)
