/*
 * Holds example pictures and features that several introductions share. Two of them spread
 * `forecastTools` whole; a third takes only `pastDays` and `keptMatches` and words its own
 * features around them. An edit here therefore shows in each introduction that uses the part.
 */
import type { Part } from '../../pictures/shapes'
import type { Introduction } from './introduction'

/** How well a product did, day by day. */
export const pastDays: readonly Part[] = [
  { kind: 'columns', shares: [0.6, 0.8, 0.75, 1, 0.85, 0.7, 0.9, 0.8, 0.65, 0.95] },
]
/**
 * The teams are fixed and only the second column varies: `forecastTools` passes results, "胜" and
 * "平 负", while another introduction passes chances such as "80%".
 */
export const keptMatches = (first: string, second: string): readonly Part[] => [
  {
    kind: 'table',
    rows: [
      ['★ 利物浦 - 布里斯托', first],
      ['★ 米兰 - 那不勒斯', second],
    ],
  },
]

/** What the products that forecast results offer beside their forecasts. */
export const forecastTools: Introduction['features'] = [
  { title: '历史复盘', text: '连续多日的预测和赛果随时回看。', picture: pastDays },
  {
    title: '快速筛选',
    text: '按实力对比挑选比赛。',
    picture: [
      {
        kind: 'bars',
        bars: [
          { name: '势均力敌', share: 0.7, text: '13场', tone: 'ink' },
          { name: '主队占优', share: 0.9, text: '17场', tone: 'red' },
          { name: '客队占优', share: 0.35, text: '6场' },
        ],
      },
    ],
    tips: [
      '主队占优：平均盘口为主队让球。',
      '客队占优：平均盘口为客队让球。',
      '势均力敌：平均盘口接近平手。',
    ],
  },
  { title: '收藏比赛', text: '收藏看好的比赛，随时查看最新预测。', picture: keptMatches('胜', '平 负') },
]
