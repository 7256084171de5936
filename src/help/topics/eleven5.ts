import type { Block } from './text'

/** What one winning bet of the 11-pick-5 lotteries pays. */
export const eleven5Prizes: readonly Block[] = [
  {
    head: ['玩法', '中奖条件', '单注奖金'],
    rows: [
      ['任选二', '选2个，都在开出的5个号码里', 6],
      ['任选三', '选3个，都在开出的5个号码里', 19],
      ['任选四', '选4个，都在开出的5个号码里', 78],
      ['任选五', '选5个，与开出的5个号码相同', 540],
      ['任选六', '选6个，包含开出的5个号码', 90],
      ['任选七', '选7个，包含开出的5个号码', 26],
      ['任选八', '选8个，包含开出的5个号码', 9],
    ],
  },
]
