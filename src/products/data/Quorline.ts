/*
 * Reads and publishes the product about teams on a run of equal results. readStreaks takes an
 * answer apart into matches and the figures above them, and leaves each match to readStreak. The
 * page also gets readStreak by itself for single matches, so a match looks the same wherever it is
 * read. The cells stand in the order of heads.
 */
import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { introduction } from './introductions/quorline'
import { isHidden, matchReader, three, type Cell } from './product'
import { publishProduct } from './ProductPage'

/**
 * The order of the keys has to stay wins, draws, losses, since the parts of statistic are named by
 * their position in results.
 */
const TONES = { 胜: 'red', 平: 'ink', 负: 'blue' } as const
const results = Object.keys(TONES) as (keyof typeof TONES)[]
const LIKELY = 50
const paid: Cell = { lines: [{ text: '付费可见' }], isPaid: true }

/**
 * A match in which one side has had the same result again and again: "5连胜", then what came after such streaks as
 * wins, draws and losses joined by "_", and how likely the streak ends, in percent.
 */
type Streak = Wire<'team' | 'zhanji' | 'statistic' | 'gailv' | 'fantan_pro'>
/**
 * A statistic of "2_3_5" becomes "2胜 3平 5负". Each of the last two cells is checked for itself, so
 * one can be hidden while the other shows.
 */
const readStreak = matchReader((it: Streak): readonly Cell[] => {
  const [team, streak] = [text(it.team), text(it.zhanji)]
  // If the streak names none of the three results, this is undefined and the text gets no tone.
  const result = results.find(name => streak.includes(name))
  // A missing chance counts as 0. The limit itself is left out: 50 gets no mark, 51 does.
  const isLikely = (number(it.fantan_pro) ?? 0) > LIKELY
  const counts = text(it.statistic).split('_')
  return [
    {
      lines: [
        { text: `${team}当前`, tone: 'quiet' },
        { text: streak, tone: result && TONES[result] },
      ],
    },
    isHidden(it.statistic)
      ? paid
      : {
          lines: [
            { text: `${team}${streak}后`, tone: 'quiet' },
            { text: counts.map((count, at) => `${count}${results[at] ?? ''}`).join(' ') },
          ],
        },
    isHidden(it.fantan_pro)
      ? paid
      : {
          lines: [
            { text: text(it.gailv), tone: 'quiet' },
            { text: `${text(it.fantan_pro)}%`, tone: isLikely ? 'red' : undefined },
          ],
          mark: isLikely ? '火' : undefined,
        },
  ]
})
/**
 * A count of zero shows as "--", just like a missing one; 12 shows as "12场".
 */
export const readStreaks = (info: { head?: Many<Raw>; list?: Many<WireOf<typeof readStreak>> }) => ({
  matches: list(info.list, readStreak),
  figures: three(info.head).map((count, at) => ({
    title: ['极限比赛', '反弹概率>50%', '反弹概率>70%'][at] ?? '',
    value: number(count) ? `${count}场` : '--',
  })),
})

/**
 * The first sort has an empty value, and an empty order is left out of the request. Choosing
 * gailv_desc sends it under the name order, as no orderName is given.
 */
export default publishProduct('GoodsQuorlineController', {
  key: 'quorline',
  path: 'rebound',
  slogan: () => ['竞彩极限战绩大势，标记符号', '的比赛反弹概率最高'],
  promise: '极限后输赢统计，绝佳博反弹工具',
  introduction,
  tabs: [['list', '反弹精选']],

  readList: readStreaks,
  readMatch: readStreak,
  heads: ['极限战绩', '极限后统计', '反弹概率'],
  emptyText: '当前无符合极限统计要求的比赛',
  sorts: [
    { value: '', text: '竞彩序号排序' },
    { value: 'gailv_desc', text: '反弹概率降序', way: 'down' },
    { value: 'gailv_asc', text: '反弹概率升序', way: 'up' },
  ],
  sortedBy: '反弹概率',
  periodText: ({ no, count }, isPresent) => `${isPresent ? '正在竞猜' : no}　极限${count}场`,
})
