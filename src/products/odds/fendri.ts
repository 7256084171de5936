/*
 * Sets up four analyses and the product that joins them. Each pairs a `read` function, which turns
 * a server section and the raised warning types into plain values, with the component that draws
 * these. `analyses` is the order in which sections are matched to them, so it can't be rearranged
 * for looks; `panel` holds the same four objects in the order for display. `first` must be one of
 * those very objects, since `MatchReading` finds its place with `indexOf`.
 */
import { markRaw } from 'vue'
import Confidence from './fendri/Confidence.vue'
import OddsTrend from './fendri/OddsTrend.vue'
import Rating from './fendri/Rating.vue'
import Upset from './fendri/Upset.vue'
import { readConfidence, readRating, readTrend, readUpset } from './fendri/read'
import { outcomeBars } from './found'
import type { Analysis, OddsProduct } from './product'

/**
 * The 7% is only told to the user: `readTrend` compares no odds with it. Any raised type sets
 * `isRaised`, and `peiyidong` sets `hasMoved` as well.
 */
const trend = markRaw<Analysis>({
  key: 'qushiyidong',
  title: '趋势异动',
  note: '5小时赔率是为了迎接受注高峰而调整到位的重要赔率',
  about: '百家和核心公司欧赔趋势，5小时后为受注高峰，升降趋势需重点关注；',
  rules: [{ name: '赔异动', text: '当最新赔率对比5小时赔率升降比例达到7%时提供预警；' }],
  picture: [
    {
      kind: 'lines',
      lines: [
        { tone: 'red', values: [2, 2.1, 2, 2.2, 2.6, 3] },
        { tone: 'ink', values: [3.4, 3.3, 3.4, 3.3, 3.3, 3.2] },
        { tone: 'blue', values: [4.2, 4.1, 4.3, 4, 3.6, 2.6] },
      ],
    },
  ],
  read: readTrend,
  view: OddsTrend,
  isOpen: true,
})
/**
 * `isStrong` comes from the raised type `qiangxinxin`, not from the percentage that is read beside
 * it. In the picture, share and text are written separately, so 0.65 and 65% have to change
 * together.
 */
const confidence = markRaw<Analysis>({
  key: 'caopanxinxin',
  title: '操盘信心',
  note: '博彩公司操盘获利以及亏损风控方向一致时是不错的投注时机',
  about: '操盘手通过变赔争取最大利益，风控师通过赔付与凯利调整控制风险；',
  rules: [
    { name: '信心一致', text: '当操盘手与风控师信心增强方向一致时提供预警；' },
    { name: '强信心', text: '当该场比赛操盘信心指数超过65%时提供预警；' },
  ],
  picture: [
    { kind: 'ring', share: 0.65, text: '胜65%', tone: 'red' },
    {
      kind: 'bars',
      bars: [
        { name: '胜', share: 0.8, tone: 'red' },
        { name: '平', share: 0.3, tone: 'ink' },
        { name: '负', share: 0.45 },
      ],
    },
  ],
  read: readConfidence,
  view: Confidence,
})
/**
 * `readUpset` puts the verdict before the joined names: type -1 with 平 and 负 gives 杀平负, as in the
 * ring. Without any names the verdict stays empty.
 */
const upset = markRaw<Analysis>({
  key: 'lengmenbosha',
  title: '冷门搏杀',
  note: '核心同赔与概率分布对比是搏杀冷门的重要指标',
  about: 'Zorvik团队通过核心公司同赔特征统计，提供杀冷门选项的意见；',
  rules: [
    {
      name: '精准杀冷',
      text: '当比赛杀冷门选项的测算成功率超过75%，且99家概率对比初始概率升幅小于10%时触发报警；',
    },
    { name: '同赔信心', text: '当核心公司同赔统计单项概率超过65%，且场次数大于20时提供预警；' },
  ],
  picture: [{ kind: 'ring', share: 0.78, text: '杀平负', tone: 'red' }, outcomeBars([78, 14, 8])],
  read: readUpset,
  view: Upset,
})
/**
 * `readRating` rounds stars up, so 4.2 becomes 5, and caps each source at 100 percent. A source
 * without a figure is still listed, with 无数据 and 0 percent.
 */
const rating = markRaw<Analysis>({
  key: 'zorvikceping',
  title: '星级测评',
  note: 'Zorvik团队依据大数据建模通过赔率分布/变化/统计等方式提供测评',
  about: 'Zorvik团队依据欧亚博彩组合，核心同赔、操盘信心四方面概率进行综合测评；',
  rules: [
    { name: '五星预测', text: '当比赛的Zorvik综合测评率超过85%时提供预警，信心最强；' },
    { name: '四星预测', text: '当比赛的Zorvik综合测评率在75%到85%之间时提供预警，信心较强；' },
  ],
  picture: [
    {
      kind: 'bars',
      bars: [
        { name: '欧洲态度', share: 0.86, text: '86%', tone: 'red' },
        { name: '亚洲态度', share: 0.74, text: '74%', tone: 'red' },
        { name: '核心同赔', share: 0.58, text: '58%', tone: 'red' },
      ],
    },
  ],
  read: readRating,
  view: Rating,
})

/** Reads the odds for a win, a draw and a loss. */
export const fendri = markRaw<OddsProduct>({
  key: 'fendri',
  name: 'Fendri',
  slogan: '专业的欧赔预警和分析工具',
  sheen: 'blue',
  hints: { danchang: '北单版赔率预警仅针对胜平负选项，未考虑让球因素' },
  features: ['投注机会预警', '提炼赔率精华', 'Zorvik团队出品'],
  promise: '每天不到3元，每月百场机会',
  analysesTitle: '四大欧赔分析模块',
  readingTitle: '欧赔解读',
  warningsTitle: '欧赔预警',
  analyses: [trend, confidence, upset, rating],
  panel: [rating, confidence, trend, upset],
  first: trend,
  isEager: true,
  hasRichRecord: true,
  isNewToGuests: true,
  board: 'odds',
  feedback: 5,
  countsMatches: true,
  matchPart: 'data',
  rulesPage: 'fendri/xuanchang/shuoming',
  kindsPage: 'fendri/xuanchang/shuoming',
})
