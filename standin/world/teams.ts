import type { Random } from './random'

export interface League {
  name: string
  colour: string
  teams: readonly Team[]
}
export interface Team {
  name: string
  league: string
  /** Goals or points that it makes against an average side. */
  strength: number
  /** Its place in the league, from 1. */
  rank: number
}

const FOOTBALL = {
  英超: [
    '#4b2d83',
    '伦敦 曼彻斯特 利物浦 纽卡斯尔 伯明翰 利兹 布莱顿 南安普顿 诺丁汉 谢菲尔德 布里斯托 卡迪夫',
  ],
  西甲: ['#c2410c', '马德里 巴塞罗那 塞维利亚 瓦伦西亚 毕尔巴鄂 圣塞瓦斯蒂安 马拉加 格拉纳达 萨拉戈萨 维戈'],
  德甲: ['#b91c1c', '慕尼黑 多特蒙德 莱比锡 法兰克福 斯图加特 柏林 汉堡 科隆 不来梅 汉诺威'],
  意甲: ['#0369a1', '米兰 都灵 罗马 那不勒斯 佛罗伦萨 博洛尼亚 热那亚 维罗纳 巴勒莫 贝加莫'],
  法甲: ['#1d4ed8', '巴黎 马赛 里昂 里尔 尼斯 摩纳哥 雷恩 南特 斯特拉斯堡 图卢兹'],
  葡超: ['#15803d', '里斯本 波尔图 布拉加 吉马良斯 法马利康 法鲁 科英布拉 塞图巴尔'],
  荷甲: ['#ea580c', '阿姆斯特丹 鹿特丹 埃因霍温 乌得勒支 阿尔克马尔 格罗宁根 海牙 恩斯赫德'],
  日职: ['#be185d', '东京 横滨 大阪 神户 广岛 札幌 名古屋 福冈 仙台 鹿儿岛'],
  韩职: ['#4338ca', '首尔 釜山 蔚山 大邱 仁川 光州 济州 大田'],
  澳超: ['#a16207', '悉尼 墨尔本 布里斯班 珀斯 阿德莱德 惠灵顿 奥克兰 纽卡索'],
  巴甲: ['#047857', '圣保罗 里约热内卢 阿雷格里 萨尔瓦多 福塔莱萨 库里蒂巴 累西腓 贝洛'],
  挪超: ['#0e7490', '奥斯陆 卑尔根 特隆赫姆 斯塔万格 特罗姆瑟 博德 莫尔德 桑内斯'],
} as const
const BASKETBALL = {
  美篮: [
    '#1e3a8a',
    '波士顿 纽约 芝加哥 洛杉矶 休斯敦 达拉斯 丹佛 凤凰城 西雅图 迈阿密 亚特兰大 费城 底特律 波特兰',
  ],
  中篮: ['#b45309', '北京 上海 广州 深圳 沈阳 杭州 成都 乌鲁木齐 青岛 南京'],
  欧篮: ['#7c3aed', '雅典 伊斯坦布尔 马德里 巴塞罗那 贝尔格莱德 考纳斯 慕尼黑 米兰'],
} as const

type Table = Readonly<Record<string, readonly [colour: string, teams: string]>>

const leagues = (table: Table, random: Random, strength: () => number): League[] =>
  Object.entries(table).map(([name, [colour, names]]) => ({
    name,
    colour,
    teams: random
      .some(names.split(' '))
      .map(team => ({ name: team, league: name, strength: strength(), rank: 0 }))
      .toSorted((a, b) => b.strength - a.strength)
      .map((team, i) => Object.assign(team, { rank: i + 1 })),
  }))

export const footballLeagues = (random: Random) => leagues(FOOTBALL, random, () => random.between(0.7, 2))
export const basketballLeagues = (random: Random) =>
  leagues(BASKETBALL, random, () => random.between(98, 114))
