/*
 * Supplies the introduction's fixed words and pictures, with the shared `forecastTools` spread
 * after the product's own feature.
 */
import { forecastTools } from './forecastTools'
import type { Introduction } from './introduction'

/**
 * In the table the row marked "预测" is the one with the lowest value, -7.3% against 4.7% and 7.6%,
 * in keeping with the last tip. It also has the red tone, so moving the mark means moving the
 * tone.
 */
export const introduction: Introduction = {
  use: '从99家公司的赔率中读出市场的共识，预测每场比赛的赛果，也可用来验证您自己的选择。',
  ornament: '/',
  overview: [
    { kind: 'ring', share: 0.8, text: '80%', tone: 'red' },
    { kind: 'columns', shares: [0.7, 0.9, 0.8, 1, 0.75, 0.85], tone: 'green' },
  ],
  features: [
    {
      title: '离散预测',
      text: '每日比赛命中率在60%到100%之间。',
      picture: [
        {
          kind: 'table',
          rows: [
            ['胜 1.52', '离散 -7.3%', '预测'],
            ['平 4.35', '离散 4.7%', '-'],
            ['负 5.10', '离散 7.6%', '-'],
          ],
          tones: ['red', 'ink-3', 'ink-3'],
        },
      ],
      tips: [
        '停止销售后，预测不再更新。',
        '核心方差越小，各公司的看法越一致。',
        '核心离散越低，越可能打出这个赛果。',
      ],
    },
    ...forecastTools,
  ],
  heading: '常见问题说明',
  questions: [
    [
      '什么是核心方差和核心离散？',
      '核心方差衡量主要公司凯利值的分歧大小，核心离散表示每个赛果偏离市场共识的程度。',
    ],
    ['预测选项为什么会变？', '赔率随时在变，预测跟着更新；停止销售后不再变化。'],
  ],
}
