/**
 * A constant table of advertising texts by product key, with the lotteries named for some of them.
 * Its type is partial over plain strings, so a look-up may give undefined and the caller has to
 * handle that; `lotteries` is missing for `quorline`, `holtren` and `zembo`, too.
 */
interface Tile {
  text: string
  /** What it can be used for. */
  lotteries?: string
}

/** What the data products do, for those who don't know them yet. */
export const tiles: Readonly<Partial<Record<string, Tile>>> = {
  korrin: {
    text: '亚洲盘口预警选场绝佳工具，十余类变盘和水位变化波动预警条件，为您找出每日绝胜投注比赛。',
    lotteries: '竞彩、北单、足彩',
  },
  fendri: {
    text: '欧洲赔率预警选场绝佳工具，十余种欧赔变化波动预警条件，为您找出每日绝胜投注比赛。',
    lotteries: '竞彩、北单、足彩',
  },
  tuscal: {
    text: '竞彩每场单选投注建议工具，五类数据雷达测算最佳单选（热标）建议及绝胜三胆预测走势。',
    lotteries: '竞彩、足彩',
  },
  mervane: {
    text: '搜寻竞彩高赔率冷门工具，当冷门值博系数超过“5”时将标识为当日精选推荐值博冷门。',
    lotteries: '竞彩、足彩',
  },
  quorline: {
    text: '竞彩球队战绩反弹分析工具，如某队5连胜，工具提供该队历史5连胜后战绩和本场反弹不胜率。',
  },
  pelvoss: {
    text: '离散算法建模预测，可用于选号验证，近300日竞彩每日比赛命中率60%-100%（十中八）。',
    lotteries: '竞彩、足彩',
  },
  dravik: {
    text: '胜负指数建模预测，近12月每日竞彩预测命中率稳定60%-100%(均80%)，绝佳验证工具。',
    lotteries: '竞彩、足彩',
  },
  holtren: {
    text: 'Quelra独家球队身价对比数据，大型赛事可提供独家伤停球员身价对比。身价是直观的实力对比数据。',
  },
  zembo: {
    text: '读懂欧赔背后的价值，智能剖析庄家动向，大数据特征分析，六要素综合预测。',
  },
}
