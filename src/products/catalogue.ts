import { open } from '@/shell/pages/open'

/** Which lottery's matches a product tells of: 竞彩, 北京单场 or 足彩. */
export type Edition = '' | 'danchang' | 'zucai'

export const editionNames: Readonly<Record<Edition, string>> = {
  '': '竞彩版',
  danchang: '北单版',
  zucai: '足彩版',
}

/** The edition with this name, if there is one; otherwise the usual one. */
export const editionOf = (name = '', editions: readonly Edition[] = ['', 'danchang', 'zucai']): Edition =>
  editions.find(edition => edition === name) ?? ''

interface Entry {
  name: string
  /** What it does, in a few words and at length. */
  title: string
  text: string
  /** What it can be used for. */
  lotteries?: string
  editions: readonly Edition[]
  /** Nothing for one that can only be bought elsewhere. */
  open?: (edition: Edition) => unknown
}

const ALL = ['', 'danchang', 'zucai'] as const
const POOLS = ['', 'zucai'] as const
const ONE = [''] as const

/** What servers and links know the data products by. */
export type ProductKey =
  'korrin' | 'fendri' | 'tuscal' | 'mervane' | 'quorline' | 'pelvoss' | 'dravik' | 'holtren' | 'zembo'

export const catalogue: Readonly<Record<ProductKey, Entry>> = {
  korrin: {
    name: 'Korrin',
    title: '亚洲盘口预警选场绝佳工具',
    text: '十余类变盘和水位变化波动预警条件，为您找出每日绝胜投注比赛。',
    lotteries: '竞彩、北单、足彩',
    editions: ALL,
    open: edition => open(import('./odds/KorrinHome'), page => page.handlePage(edition)),
  },
  fendri: {
    name: 'Fendri',
    title: '欧洲赔率预警选场绝佳工具',
    text: '十余种欧赔变化波动预警条件，为您找出每日绝胜投注比赛。',
    lotteries: '竞彩、北单、足彩',
    editions: ALL,
    open: edition => open(import('./odds/FendriHome'), page => page.handlePage(edition)),
  },
  tuscal: {
    name: 'Tuscal',
    title: '竞彩每场单选投注建议工具',
    text: '五类数据雷达测算最佳单选（热标）建议及绝胜三胆预测走势。',
    lotteries: '竞彩、足彩',
    editions: POOLS,
    open: edition => open(import('./data/Tuscal'), page => page.show(edition)),
  },
  mervane: {
    name: 'Mervane',
    title: '搜寻竞彩高赔率冷门工具',
    text: '当冷门值博系数超过“5”时将标识为当日精选推荐值博冷门。',
    lotteries: '竞彩、足彩',
    editions: POOLS,
    open: edition => open(import('./data/Mervane'), page => page.show(edition)),
  },
  quorline: {
    name: 'Quorline',
    title: '竞彩球队战绩反弹分析工具',
    text: '如某队5连胜，工具提供该队历史5连胜后战绩和本场反弹不胜率。',
    editions: ONE,
    open: () => open(import('./data/Quorline')),
  },
  pelvoss: {
    name: 'Pelvoss',
    title: '离散算法建模预测',
    text: '可用于选号验证，近300日竞彩每日比赛命中率60%-100%（十中八）。',
    lotteries: '竞彩、足彩',
    editions: POOLS,
    open: edition => open(import('./data/Pelvoss'), page => page.show(edition)),
  },
  dravik: {
    name: 'Dravik',
    title: '胜负指数建模预测',
    text: '近12月每日竞彩预测命中率稳定60%-100%(均80%)，绝佳验证工具。',
    lotteries: '竞彩、足彩',
    editions: POOLS,
    open: edition => open(import('./data/Dravik'), page => page.show(edition)),
  },
  holtren: {
    name: 'Holtren',
    title: 'Quelra独家球队身价对比数据',
    text: '大型赛事可提供独家伤停球员身价对比。身价是直观的实力对比数据。',
    editions: ONE,
    open: () => open(import('./data/Holtren')),
  },
  zembo: {
    name: 'Zembo',
    title: '读懂欧赔背后的价值',
    text: '智能剖析庄家动向，大数据特征分析，六要素综合预测。',
    editions: ONE,
  },
}
export const productOf = (key: string): Entry | undefined =>
  Object.hasOwn(catalogue, key) ? catalogue[key as ProductKey] : undefined
