interface Lottery {
  name: string
  /** The sets of numbers that are forecast, by drum, under the names that the servers have for them. */
  drums: readonly { name: string; sets: Readonly<Record<string, string>> }[]
  /** When a set counts as hit. */
  rules: readonly string[]
}

export const lotteries: Readonly<Partial<Record<string, Lottery>>> = {
  SSQ: {
    name: '双色球',
    drums: [
      {
        name: '红球预测',
        sets: { hong20: '20码', hongsha1: '杀一', hongsha2: '杀二', hongsha3: '杀三' },
      },
      { name: '蓝球预测', sets: { lan8: '8码', lansha1: '杀一', lansha2: '杀二' } },
    ],
    rules: [
      '1.红球20码按中4球及以上算命中',
      '2.红球杀二码，按杀号全中算命中；',
      '3.红球杀三码，按杀号全中算命中；',
    ],
  },
  SuperLotto: {
    name: '大乐透',
    drums: [
      {
        name: '前区预测',
        sets: { qian21: '21码', qiansha1: '杀一', qiansha2: '杀二', qiansha3: '杀三' },
      },
      { name: '后区预测', sets: { hou6: '6码', housha1: '杀一', housha2: '杀二' } },
    ],
    rules: [
      '1.前区21码按中3球及以上算命中；',
      '2.前区杀二码，按杀号全中算命中；',
      '3.前区杀三码，按杀号全中算命中；',
      '4.后区6码按全中2球算命中；',
      '5.后区杀二码，按杀号全中算命中；',
    ],
  },
}
