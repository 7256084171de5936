/*
 * Supplies the fixed words and pictures for a product about streaks. It borrows only two pictures
 * from the shared tools, because its features differ from those of the forecasting products.
 */
import { keptMatches, pastDays } from './forecastTools'
import type { Introduction } from './introduction'

/**
 * The numbers of the example agree with each other. The bars for 2, 3 and 5 matches are drawn
 * against the largest: 2/5 is 0.4, 3/5 is 0.6, 5/5 is 1. The last answer uses the same record: 3
 * draws and 5 losses out of 10 make the 80% that the ring and the first bar show.
 */
export const introduction: Introduction = {
  use: '找出正处在连胜、连平或连负中的球队，用历史战绩告诉您这段走势本场终结的可能。',
  ornament: '★',
  overview: [
    { kind: 'columns', shares: [0.3, 0.45, 0.6, 0.8, 1], tone: 'red' },
    { kind: 'ring', share: 0.8, text: '80%', tone: 'red' },
  ],
  features: [
    {
      title: '反弹概率',
      text: '主队和客队当前走势终结的概率，一目了然。',
      picture: [
        {
          kind: 'bars',
          bars: [
            { name: '5连胜', share: 0.8, text: '80%', tone: 'red' },
            { name: '3连平', share: 0.62, text: '62%', tone: 'red' },
            { name: '2连负', share: 0.41, text: '41%', tone: 'ink-3' },
          ],
        },
      ],
      tips: ['概率越高，走势越可能在本场终结。', '列表默认按序号排列，点击列名可按概率升降排序。'],
    },
    {
      title: '极限后统计',
      text: '统计球队过去出现同样走势之后的胜平负场次。',
      picture: [
        {
          kind: 'bars',
          bars: [
            { name: '再胜', share: 0.4, text: '2场', tone: 'red' },
            { name: '打平', share: 0.6, text: '3场', tone: 'ink' },
            { name: '告负', share: 1, text: '5场' },
          ],
        },
      ],
      tips: ['场次越多，统计越有参考价值。'],
    },
    { title: '历史复盘', text: '近10天的数据和赛果随时回看。', picture: pastDays },
    {
      title: '收藏比赛',
      text: '把看好的比赛收藏起来，例如反弹概率大于70%的全部比赛。',
      picture: keptMatches('80%', '73%'),
    },
  ],
  heading: '数据说明和常见问题',
  questions: [
    ['什么是极限战绩？', '球队在主场或客场连续两场以上打出相同赛果，就是一段极限战绩。'],
    [
      '极限后统计怎么看？',
      '例如主队5连胜后为“2胜 3平 5负”，表示它过去10次主场5连胜之后，下一场赢了2次、平了3次、输了5次，本场不胜的概率为80%。',
    ],
  ],
}
