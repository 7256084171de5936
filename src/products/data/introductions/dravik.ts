/*
 * Supplies the introduction's fixed words and pictures: one feature of the product's own, followed
 * by the shared `forecastTools`.
 */
import { forecastTools } from './forecastTools'
import type { Introduction } from './introduction'

/**
 * The pictures tell one story: the three lines end at 8.8, 3 and 1, the same values as the rows
 * 8.80, 3.00 and 1.00 of the table. The ring's `share` and `text` are separate fields too, so 0.8
 * and "80%" have to be changed together.
 */
export const introduction: Introduction = {
  use: '用胜负指数衡量市场对每个赛果的信心，从信心的变化预测比赛结果。',
  ornament: '/',
  overview: [
    {
      kind: 'lines',
      lines: [
        { tone: 'red', values: [5, 5.4, 6.2, 7.5, 8.8] },
        { tone: 'ink', values: [4, 4.1, 3.6, 3.2, 3] },
        { tone: 'blue', values: [3, 2.6, 2.2, 1.5, 1] },
      ],
    },
    { kind: 'ring', share: 0.8, text: '80%', tone: 'red' },
  ],
  features: [
    {
      title: '胜负差预测',
      text: '每日比赛命中率在60%到100%之间。',
      picture: [
        {
          kind: 'table',
          rows: [
            ['胜 8.80', '胜负差 16.2%', '预测'],
            ['平 3.00', '胜负差 -6.0%', '-'],
            ['负 1.00', '胜负差 -8.0%', '-'],
          ],
          tones: ['red', 'ink-3', 'ink-3'],
        },
      ],
      tips: [
        '停止销售后，预测不再更新。',
        '胜负指数越高，市场越看好这个赛果。',
        '胜负差为正，表示市场的信心在上升。',
      ],
    },
    ...forecastTools,
  ],
  heading: '常见问题说明',
  questions: [
    ['什么是胜负指数和胜负差？', '胜负指数表示市场对一个赛果的信心，胜负差是它从开盘到现在的变化。'],
    ['预测选项为什么会变？', '市场的信心随时在变，预测跟着更新；停止销售后不再变化。'],
  ],
}
