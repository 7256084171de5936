/*
 * Sets up four analyses of handicaps and the product that offers them. Each `read` prepares a
 * server section for the `view` beside it, and the pictures show fixed sample figures. The order
 * of `analyses` decides which section belongs to which, whereas `panel` only arranges the same
 * objects anew. `first` has to be an object from `analyses`, because it is looked up there by
 * identity.
 */
import { markRaw } from 'vue'
import FairLine from './korrin/FairLine.vue'
import LineTrend from './korrin/LineTrend.vue'
import SameLine from './korrin/SameLine.vue'
import { readFairLine, readSameLine, readTraders, readTrend } from './korrin/read'
import Traders from './korrin/Traders.vue'
import { outcomeBars } from './found'
import type { Analysis, OddsProduct } from './product'

/**
 * `readTrend` takes no raised types here: a warning flag on any course of either set is enough. A
 * set that lacks one of its two prices or the line is left out whole.
 */
const trend = markRaw<Analysis>({
  key: 'panshitu',
  title: '盘势图',
  note: '盘口走势图为Zorvik团队数据建模全网独家提供',
  about: '盘势图提供百家亚盘和亚洲核心公司的盘位水位走势，当有异常升降盘或水位变化时，意味着优质的投注机会。',
  rules: [
    {
      text: '如亚洲核心公司在受注高峰（5小时）后出现升降盘，或水位从中高水位降至低水，我们提供预警提醒，并统计预警战绩。',
    },
  ],
  picture: [
    {
      kind: 'lines',
      lines: [
        { tone: 'red', values: [9, 8.8, 8.5, 8.2, 7.6, 7.2] },
        { tone: 'ink', values: [5, 5, 5, 4, 4, 5], hasSteps: true },
        { tone: 'blue', values: [1, 1.2, 1.1, 1.6, 2.2, 2.6] },
      ],
    },
  ],
  read: readTrend,
  view: LineTrend,
  isOpen: true,
})
/**
 * `readFairLine` turns left, middle and right into 0, 1 and 2, and any other word into -1. Missing
 * stars count as 0.
 */
const fairLine = markRaw<Analysis>({
  key: 'gongpingpan',
  title: '公平盘',
  note: '公平盘口为Zorvik团队数据建模全网独家',
  about:
    'QuelraZorvik团队独家提供公平盘口，目前仅支持两球以内盘位。公平盘口和实际交易盘口的对比有利于寻求投注机会。',
  rules: [
    {
      text: '当“亚洲公司”、“欧洲公司”及“百家亚盘”与公平盘存在差异时，我们将依据一致性高低提供四星和五星预警，并统计预警战绩。',
    },
  ],
  picture: [
    {
      kind: 'bars',
      bars: [
        { name: '亚洲公司', share: 0.85, text: '主队', tone: 'red' },
        { name: '欧洲公司', share: 0.75, text: '主队', tone: 'red' },
        { name: '百家亚盘', share: 0.5, text: '公平', tone: 'ink' },
      ],
    },
  ],
  read: readFairLine,
  view: FairLine,
})
/**
 * Within a group the highest count is marked, and equal ones share the mark: 20, 20 and 5 mark the
 * first two.
 */
const sameLine = markRaw<Analysis>({
  key: 'cetongpan',
  title: '测同盘',
  note: '同盘统计采用博彩公司的初盘统计数据',
  about:
    '本模块分别按“亚洲核心公司”、“欧洲核心公司”进行同盘统计和计算同盘概率，并基于概率给出同盘倾向性测评。',
  rules: [
    {
      text: '当同盘倾向性测评的测评率超过65%后，可能意味着不错的投注机会，我们将提供预警提醒，并统计预警战绩。',
    },
  ],
  picture: [outcomeBars([67, 21, 12])],
  read: readSameLine,
  view: SameLine,
})
/**
 * Only `caopanjingbao` raises this one. Of two counts the larger is marked, as 32 against 12 marks
 * the first; a tie marks the second.
 */
const traders = markRaw<Analysis>({
  key: 'caopanshou',
  title: '操盘手',
  note: '盘位和水位控制数据有Zorvik团队独家提供',
  about:
    'Zorvik团队针对盘位调控和水位调控中有明显操盘倾向的公司进行计数。当盘位和水位控制的一致性高时，是值得注意的投注机会。',
  rules: [
    {
      text: '当盘位操盘信心增强的球队方向和水位调控的球队方向一致时，我们将提供预警提醒，并统计预警战绩。',
    },
  ],
  picture: [
    {
      kind: 'bars',
      bars: [
        { name: '让球增信', share: 0.8, text: '32家', tone: 'red' },
        { name: '受让增信', share: 0.3, text: '12家' },
      ],
    },
  ],
  read: readTraders,
  view: Traders,
})

/** Reads the handicaps and their prices. */
export const korrin = markRaw<OddsProduct>({
  key: 'korrin',
  name: 'Korrin',
  slogan: '盘口智能分析 最强工具',
  sheen: 'gold',
  features: ['赢盘机会预警', 'Zorvik团队出品'],
  promise: '一次付费解锁四大解盘数据',
  analysesTitle: '四大盘口分析模块',
  readingTitle: '盘口解读',
  warningsTitle: '盘口预警',
  hitsLink: '更多比赛复盘',
  analyses: [trend, fairLine, sameLine, traders],
  panel: [traders, trend, fairLine, sameLine],
  first: trend,
  board: 'ah',
  feedback: 6,
  asksForTeams: true,
  matchPart: 'asiaOdds',
  rulesPage: 'korrin/xuanchang/shuoming/',
  kindsPage: 'korrin/xuanchang/shuoming',
})
