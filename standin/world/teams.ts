/*
 * Makes the leagues of the world and their teams out of two tables of names. For each entry the
 * string of names is split and handed to `random.some`, and every name that comes back becomes a
 * `Team` with a strength drawn for it and a function that knows its place. That function is called
 * only when `rank` is read, so a team's rank follows the table while its name, league and strength
 * stay as they were made. `playsOn` and `halfOf` answer from the league alone, the one by its
 * weekday, the other by the order of its teams.
 */
import type { Random } from './random'
import { weekday } from './time'

/** Where a league plays, which decides when. */
export type Zone = 'asia' | 'europe' | 'america' | 'southAmerica'

/**
 * A league as the rest of the world uses it. `sport` also decides how its table is sorted: by
 * points in football, by wins less losses in basketball.
 */
export interface League {
  sport: 'football' | 'basketball'
  name: string
  colour: string
  zone: Zone
  /** The weekday of its rounds; 0 is Sunday. Basketball is played all week. */
  day?: number
  /**
   * The order has a meaning: `halfOf` puts even indexes into one half and odd ones into the other,
   * so index 4 is 东部 and index 5 is 西部. Teams that are level in a table keep this order too.
   */
  teams: readonly Team[]
}

/**
 * Teams are told apart by identity, not by name: the tables compare them with ===, and `halfOf`
 * searches with `indexOf`, so a copy would be found nowhere. A name alone isn't enough, as 马德里 and
 * 米兰 each have a football and a basketball team.
 */
export class Team {
  /**
   * A # field is hidden from spreading, JSON and comparisons by value. Teams of two worlds can
   * therefore be equal although each holds a function of its own.
   */
  readonly #placeOf: (team: Team) => number

  constructor(
    readonly name: string,
    readonly league: string,
    /** Goals or points that it makes against an average side. */
    readonly strength: number,
    placeOf: (team: Team) => number,
  ) {
    // The function is only stored here, not called, so teams can be made before there is a table
    // to look them up in.
    this.#placeOf = placeOf
  }
  /** Its place in the table by now, from 1. */
  get rank() {
    // Asked anew at each reading; a value kept here would be out of date after the next match.
    return this.#placeOf(this)
  }
}

/** Whether a league plays on a day. */
export const playsOn = ({ day }: League, date: Date) => day === undefined || day === weekday(date)
/** The American basketball league plays in two halves, each with a table of its own. */
export const halfOf = ({ name, teams }: League, team: Team) =>
  name === '美篮' ? (['东部', '西部'] as const)[teams.indexOf(team) % 2] : undefined

/**
 * A league as it is written down below. The names stand in one string with a single space between
 * them, so a name can't contain a space, and a double one would make a team without a name. A
 * football league needs an even number of them, or a round in which everybody plays once would
 * leave one team over.
 */
interface Entry extends Omit<League, 'sport' | 'teams'> {
  teams: string
}
/** On each day of the week some play in Asia, some in Europe and some in America. */
const FOOTBALL: readonly Entry[] = [
  {
    name: '英超',
    colour: '#4b2d83',
    zone: 'europe',
    day: 6,
    teams:
      '伦敦 曼彻斯特 利物浦 纽卡斯尔 伯明翰 利兹 布莱顿 南安普顿 诺丁汉 谢菲尔德 布里斯托 卡迪夫 莱斯特 桑德兰',
  },
  {
    name: '英冠',
    colour: '#6d28d9',
    zone: 'europe',
    day: 1,
    teams:
      '考文垂 赫尔 斯旺西 德比 普雷斯顿 斯托克 朴茨茅斯 雷丁 伊普斯维奇 诺里奇 布莱克本 米德尔斯堡 沃特福德 卢顿',
  },
  {
    name: '西甲',
    colour: '#c2410c',
    zone: 'europe',
    day: 0,
    teams:
      '马德里 巴塞罗那 塞维利亚 瓦伦西亚 毕尔巴鄂 圣塞瓦斯蒂安 马拉加 格拉纳达 萨拉戈萨 维戈 潘普洛纳 希洪 加的斯 赫罗纳',
  },
  {
    name: '西乙',
    colour: '#9a3412',
    zone: 'europe',
    day: 3,
    teams:
      '奥维耶多 莱万特 埃尔切 阿尔梅里亚 桑坦德 科尔多瓦 布尔戈斯 韦斯卡 卡塔赫纳 巴拉多利德 特内里费 拉科鲁尼亚 阿尔瓦塞特 卢戈',
  },
  {
    name: '德甲',
    colour: '#b91c1c',
    zone: 'europe',
    day: 6,
    teams:
      '慕尼黑 多特蒙德 莱比锡 法兰克福 斯图加特 柏林 汉堡 科隆 不来梅 汉诺威 弗赖堡 美因茨 奥格斯堡 波鸿',
  },
  {
    name: '德乙',
    colour: '#991b1b',
    zone: 'europe',
    day: 3,
    teams:
      '杜塞尔多夫 纽伦堡 卡尔斯鲁厄 基尔 帕德博恩 达姆施塔特 比勒费尔德 马格德堡 不伦瑞克 科特布斯 雷根斯堡 乌尔姆 明斯特 德累斯顿',
  },
  {
    name: '意甲',
    colour: '#0369a1',
    zone: 'europe',
    day: 0,
    teams:
      '米兰 都灵 罗马 那不勒斯 佛罗伦萨 博洛尼亚 热那亚 维罗纳 巴勒莫 贝加莫 乌迪内 莱切 卡利亚里 帕尔马',
  },
  {
    name: '意乙',
    colour: '#075985',
    zone: 'europe',
    day: 5,
    teams:
      '科莫 巴里 比萨 雷焦 摩德纳 布雷西亚 克雷莫纳 斯佩齐亚 卡坦扎罗 萨莱诺 科森扎 切塞纳 曼托瓦 佩鲁贾',
  },
  {
    name: '法甲',
    colour: '#1d4ed8',
    zone: 'europe',
    day: 5,
    teams: '巴黎 马赛 里昂 里尔 尼斯 摩纳哥 雷恩 南特 斯特拉斯堡 图卢兹 兰斯 布雷斯特 勒阿弗尔 昂热',
  },
  {
    name: '法乙',
    colour: '#1e40af',
    zone: 'europe',
    day: 4,
    teams:
      '波尔多 圣埃蒂安 梅斯 卡昂 格勒诺布尔 欧塞尔 亚眠 甘冈 瓦朗谢纳 第戎 巴斯蒂亚 敦刻尔克 波城 罗德兹',
  },
  {
    name: '葡超',
    colour: '#15803d',
    zone: 'europe',
    day: 1,
    teams:
      '里斯本 波尔图 布拉加 吉马良斯 法马利康 法鲁 科英布拉 塞图巴尔 莱里亚 阿罗卡 丰沙尔 阿马多拉 维塞乌 查韦斯',
  },
  {
    name: '荷甲',
    colour: '#ea580c',
    zone: 'europe',
    day: 2,
    teams:
      '阿姆斯特丹 鹿特丹 埃因霍温 乌得勒支 阿尔克马尔 格罗宁根 海牙 恩斯赫德 奈梅亨 蒂尔堡 布雷达 海伦芬 兹沃勒 阿纳姆',
  },
  {
    name: '比甲',
    colour: '#854d0e',
    zone: 'europe',
    day: 2,
    teams:
      '布鲁塞尔 布鲁日 安特卫普 根特 列日 亨克 梅赫伦 沙勒罗瓦 科特赖克 鲁汶 奥斯坦德 蒙斯 那慕尔 阿尔斯特',
  },
  {
    name: '挪超',
    colour: '#0e7490',
    zone: 'europe',
    day: 4,
    teams:
      '奥斯陆 卑尔根 特隆赫姆 斯塔万格 特罗姆瑟 博德 莫尔德 桑内斯 德拉门 利勒斯特罗姆 斯塔贝克 哈马尔 奥勒松 海于格松',
  },
  {
    name: '日职',
    colour: '#be185d',
    zone: 'asia',
    day: 6,
    teams: '东京 横滨 大阪 神户 广岛 札幌 名古屋 福冈 仙台 鹿儿岛 川崎 京都 浦和 新潟',
  },
  {
    name: '日乙',
    colour: '#9d174d',
    zone: 'asia',
    day: 2,
    teams: '千叶 清水 磐田 冈山 长崎 山形 甲府 水户 德岛 熊本 大分 秋田 山口 金泽',
  },
  {
    name: '日丙',
    colour: '#831843',
    zone: 'asia',
    day: 5,
    teams: '富山 岐阜 松本 长野 盛冈 青森 福岛 鸟取 北九州 宫崎 奈良 沼津 今治 高知',
  },
  {
    name: '韩职',
    colour: '#4338ca',
    zone: 'asia',
    day: 0,
    teams: '首尔 釜山 蔚山 大邱 仁川 光州 济州 大田 水原 全州 浦项 江陵 金泉 城南',
  },
  {
    name: '韩乙',
    colour: '#3730a3',
    zone: 'asia',
    day: 4,
    teams: '安养 富川 安山 金浦 忠州 天安 清州 昌原 丽水 龙仁 华城 坡州 牙山 原州',
  },
  {
    name: '澳超',
    colour: '#a16207',
    zone: 'asia',
    day: 3,
    teams:
      '悉尼 墨尔本 布里斯班 珀斯 阿德莱德 惠灵顿 奥克兰 纽卡索 堪培拉 霍巴特 达尔文 凯恩斯 伍伦贡 黄金海岸',
  },
  {
    name: '澳甲',
    colour: '#b45309',
    zone: 'asia',
    day: 1,
    teams:
      '吉朗 汤斯维尔 巴拉瑞特 本迪戈 朗塞斯顿 图文巴 班伯里 奥尔伯里 麦凯 罗克汉普顿 戈斯福德 达尼丁 汉密尔顿 陶朗加',
  },
  {
    name: '美职',
    colour: '#0f766e',
    zone: 'america',
    day: 0,
    teams:
      '夏洛特 纳什维尔 奥斯汀 辛辛那提 哥伦布 奥兰多 堪萨斯城 明尼苏达 盐湖城 圣何塞 圣迭戈 圣路易斯 匹兹堡 巴尔的摩',
  },
  {
    name: '美冠',
    colour: '#115e59',
    zone: 'america',
    day: 2,
    teams:
      '坦帕 萨克拉门托 拉斯维加斯 孟菲斯 路易斯维尔 印第安纳 圣安东尼奥 埃尔帕索 塔尔萨 罗利 查尔斯顿 里士满 哈特福德 普罗维登斯',
  },
  {
    name: '美甲',
    colour: '#134e4a',
    zone: 'america',
    day: 4,
    teams:
      '密尔沃基 奥马哈 图森 弗雷斯诺 博伊西 斯波坎 诺克斯维尔 格林维尔 杰克逊维尔 小石城 俄克拉荷马城 麦迪逊 阿尔伯克基 檀香山',
  },
  {
    name: '美乙',
    colour: '#166534',
    zone: 'america',
    day: 5,
    teams:
      '萨凡纳 莫比尔 什里夫波特 托莱多 代顿 锡拉丘兹 罗切斯特 奥尔巴尼 布法罗 得梅因 威奇托 比林斯 里诺 贝克斯菲尔德',
  },
  {
    name: '墨超',
    colour: '#3f6212',
    zone: 'america',
    day: 6,
    teams:
      '墨西哥城 瓜达拉哈拉 蒙特雷 普埃布拉 托卢卡 莱昂 克雷塔罗 帕丘卡 蒂华纳 托雷翁 马萨特兰 伊达尔戈 华雷斯 阿瓜斯',
  },
  {
    name: '墨乙',
    colour: '#4d7c0f',
    zone: 'america',
    day: 1,
    teams:
      '坎昆 梅里达 瓦哈卡 莫雷利亚 库利亚坎 韦拉克鲁斯 塞拉亚 坦皮科 杜兰戈 萨卡特卡斯 特皮克 哈拉帕 埃莫西约 奇瓦瓦',
  },
  {
    name: '加超',
    colour: '#7f1d1d',
    zone: 'america',
    day: 3,
    teams:
      '多伦多 蒙特利尔 温哥华 卡尔加里 埃德蒙顿 渥太华 魁北克 温尼伯 哈利法克斯 维多利亚 里贾纳 萨斯卡通 基洛纳 圣约翰斯',
  },
  {
    name: '巴甲',
    colour: '#047857',
    zone: 'southAmerica',
    day: 2,
    teams:
      '圣保罗 里约热内卢 阿雷格里 萨尔瓦多 福塔莱萨 库里蒂巴 累西腓 贝洛 桑托斯 戈亚尼亚 坎皮纳斯 贝伦 纳塔尔 库亚巴',
  },
  {
    name: '阿甲',
    colour: '#0284c7',
    zone: 'southAmerica',
    day: 4,
    teams:
      '布宜诺斯 罗萨里奥 科尔多巴 拉普拉塔 门多萨 圣菲 图库曼 萨尔塔 圣胡安 巴拉那 胡胡伊 马德普拉塔 内乌肯 班菲尔德',
  },
]
/**
 * No entry has a `day`, which makes `playsOn` true for every date.
 */
const BASKETBALL: readonly Entry[] = [
  {
    name: '美篮',
    colour: '#1e3a8a',
    zone: 'america',
    teams: '波士顿 纽约 芝加哥 洛杉矶 休斯敦 达拉斯 丹佛 凤凰城 西雅图 迈阿密 亚特兰大 费城 底特律 波特兰',
  },
  {
    name: '中篮',
    colour: '#b45309',
    zone: 'asia',
    teams: '北京 上海 广州 深圳 沈阳 杭州 成都 乌鲁木齐 青岛 南京',
  },
  {
    name: '欧篮',
    colour: '#7c3aed',
    zone: 'europe',
    teams: '雅典 伊斯坦布尔 马德里 巴塞罗那 贝尔格莱德 考纳斯 慕尼黑 米兰',
  },
]

type PlaceOf = (team: Team) => number
/**
 * `sport` and `teams` must come after the spread, since `teams` replaces the entry's string by
 * real teams. `strength` is a function so that each team gets a draw of its own. The names of a
 * league are drawn before its strengths, one league after the other, so an entry put in the middle
 * shifts the draws of those behind it.
 */
const leagues = (
  sport: League['sport'],
  table: readonly Entry[],
  random: Random,
  strength: () => number,
  placeOf: PlaceOf,
): League[] =>
  table.map(entry => ({
    ...entry,
    sport,
    teams: random.some(entry.teams.split(' ')).map(name => new Team(name, entry.name, strength(), placeOf)),
  }))

/**
 * Strengths are goals here: the best side can make nearly three times as many as the weakest, 2
 * against 0.7.
 */
export const footballLeagues = (random: Random, placeOf: PlaceOf) =>
  leagues('football', FOOTBALL, random, () => random.between(0.7, 2), placeOf)
/**
 * Strengths are points here and lie closer together: 114 is only about a sixth more than 98.
 */
export const basketballLeagues = (random: Random, placeOf: PlaceOf) =>
  leagues('basketball', BASKETBALL, random, () => random.between(98, 114), placeOf)
