export type LotteryGroup = 'number' | 'football' | 'basketball' | 'bjsingle' | 'pools'

/** A drum of balls or a single digit: how many numbers are drawn from it, and from which. */
export interface Zone {
  readonly draws: number
  readonly from: number
  readonly to: number
}

export interface Lottery {
  /** Its short name, where it has one. */
  readonly name: string
  readonly group: LotteryGroup
  /** What numbers are picked from; every number lottery that is sold here tells it. */
  readonly zones?: readonly Zone[]
  /** How its result is drawn: so many red balls, then so many blue ones. */
  readonly result?: readonly [red: number, blue: number]
  /** Its prizes come in many levels, the first of them out of what earlier draws have left. */
  readonly hasJackpot?: boolean
  /** When it is drawn. */
  readonly drawn?: string
  /** The servers' category of forecasts for it. */
  readonly forecasts?: number
  /** The help topic that explains it. */
  readonly help?: string
}

const balls = (draws: number, to: number): Zone => ({ draws, from: 1, to })
const digits = (count: number) => Array.from({ length: count }, (): Zone => ({ draws: 1, from: 0, to: 9 }))

/**
 * Every lottery, by the code that the servers know it by.
 *
 * Of a new one with `zones` the compiler names most tables that must know it, too. It can't name the groups in
 * `stores/lotteries`, `BY_ZONES` in `tickets/remark`, `account/settings/DrawNotifications`, the topic of its `help` in
 * `help/topics`, and in the stand-in the lists in `home`, `results/numbers` and `results/reading`.
 */
export const lotteries = {
  SSQ: {
    name: '双色球',
    group: 'number',
    zones: [balls(6, 33), balls(1, 16)],
    result: [6, 1],
    hasJackpot: true,
    drawn: '每周二、四、日21:30',
    forecasts: 12,
    help: 'ssqhelp',
  },
  SuperLotto: {
    name: '大乐透',
    group: 'number',
    zones: [balls(5, 35), balls(2, 12)],
    result: [5, 2],
    hasJackpot: true,
    drawn: '每周一、三、六20:30',
    forecasts: 15,
    help: 'superlottohelp',
  },
  '7LC': {
    name: '七乐彩',
    group: 'number',
    result: [7, 1],
    hasJackpot: true,
    drawn: '每周一、三、五21:30',
    help: '7LChelp',
  },
  '3D': {
    name: '3D',
    group: 'number',
    zones: digits(3),
    result: [3, 0],
    drawn: '每天20:30',
    forecasts: 13,
    help: '3Dhelp',
  },
  X3D: { name: '新3D', group: 'number' },
  P3: {
    name: '排列3',
    group: 'number',
    zones: digits(3),
    result: [3, 0],
    drawn: '每天20:30',
    forecasts: 17,
    help: 'P3help',
  },
  P5: {
    name: '排列5',
    group: 'number',
    zones: digits(5),
    result: [5, 0],
    drawn: '每天20:30',
    forecasts: 18,
    help: 'P5help',
  },
  P7: {
    name: '七星彩',
    group: 'number',
    zones: [...digits(6), { draws: 1, from: 0, to: 14 }],
    result: [6, 1],
    hasJackpot: true,
    drawn: '每周二、五、日20:30',
    forecasts: 16,
    help: 'P7help',
  },
  GDSYY: { name: '广东11选5', group: 'number', zones: [balls(5, 11)], help: 'gdsyyhelp' },
  XJSYY: { name: '11选5', group: 'number', help: 'xjsyyhelp' },
  SYY: { name: '十一运', group: 'number', help: 'syyhelp' },
  SSC: { name: '时时彩', group: 'number', help: 'sschelp' },
  KL8: { name: '快乐8', group: 'number' },
  KL10: { name: '快乐十分', group: 'number', help: 'kuaileshifenhelp' },
  NMK3: { name: '快3', group: 'number', help: 'nmk3help' },
  QYH: { name: '群英会', group: 'number' },
  PK10: { name: 'PK拾', group: 'number' },

  SportteryNWDL: { name: '竞彩胜平负', group: 'football', help: 'sportterywdlhelp' },
  SportteryWDL: { name: '竞彩让球胜平负', group: 'football', help: 'sportterywdlhelp' },
  SportteryTotalGoals: { name: '竞彩总进球', group: 'football', help: 'sportterytotalgoalshelp' },
  SportteryHalfFull: { name: '竞彩半全场', group: 'football', help: 'sportteryhalffullhelp' },
  SportteryScore: { name: '竞彩过关比分', group: 'football', help: 'sportteryscorehelp' },
  SportteryDanScore: { name: '竞彩单关比分', group: 'football', help: 'sportteryscorehelp' },
  SportterySoccerMix: { name: '竞彩混合过关', group: 'football', help: 'sportterysoccermixhelp' },

  SportteryWL: { name: '篮彩胜负', group: 'basketball', help: 'sportterybaskethelp' },
  SportteryHWL: { name: '篮彩让分胜负', group: 'basketball', help: 'sportterybaskethelp' },
  SportteryBS: { name: '篮彩大小分', group: 'basketball', help: 'sportterybaskethelp' },
  SportteryWS: { name: '过关胜分差', group: 'basketball', help: 'sportterybaskethelp' },
  SportteryDanWS: { name: '单关胜分差', group: 'basketball', help: 'sportterybaskethelp' },
  SportteryBasketMix: { name: '篮彩混合过关', group: 'basketball', help: 'sportterybasketmixhelp' },

  WDL: { name: '单场胜平负', group: 'bjsingle', help: 'wdlhelp' },
  WL: { name: '', group: 'bjsingle', help: 'bjwlhelp' },
  Score: { name: '单场比分', group: 'bjsingle', help: 'scorehelp' },
  TotalGoals: { name: '单场总进球', group: 'bjsingle', help: 'totalgoalshelp' },
  HalfFull: { name: '单场半全场', group: 'bjsingle' },
  OverUnder: { name: '单场上下单双', group: 'bjsingle' },

  ToTo: { name: '足球14场', group: 'pools', help: 'totohelp' },
  NineToTo: { name: '足球任选9', group: 'pools', help: 'ninetotohelp' },
  WCFourGoal: { name: '足彩进球彩', group: 'pools' },
  WCSixHalfToTo: { name: '足彩半全场', group: 'pools' },
} as const satisfies Readonly<Record<string, Lottery>>

export type LotteryCode = keyof typeof lotteries
type CodeWith<Field extends keyof Lottery> = {
  [Code in LotteryCode]: Field extends keyof (typeof lotteries)[Code] ? Code : never
}[LotteryCode]
/** The number lotteries that are sold here. */
export type NumberCode = CodeWith<'zones'>
/** Those with forecasts to read. */
export type ForecastCode = CodeWith<'forecasts'>
/** A table that lacks none of the number lotteries sold here; codes that servers send may be others. */
export type ByNumberCode<T> = Readonly<Record<NumberCode, T> & Partial<Record<string, T>>>

const byCode = new Map<string, Lottery>(Object.entries(lotteries))

/** The lotteries whose balls come from two drums. */
export type Drums = 'SSQ' | 'SuperLotto'
export const isDrums = (lottery: string): lottery is Drums => ['SSQ', 'SuperLotto'].includes(lottery)

/** The lotteries whose matches can be watched live, in the order in which the native shell numbers their lists. */
export const liveLotteries = [
  'SportteryWDL',
  'SportteryHWL',
  'ToTo',
  'WDL',
] as const satisfies readonly LotteryCode[]
export type LiveLottery = (typeof liveLotteries)[number]

/** The lottery that a server's code names, if there is one. */
export const lotteryOf = (code: string) => byCode.get(code)

const numberPlays = new Map([
  ['R2', '任选二'],
  ['R3', '任选三'],
  ['R4', '任选四'],
  ['R5', '任选五'],
  ['R6', '任选六'],
  ['R7', '任选七'],
  ['R8', '任选八'],
  ['F1', '前一'],
  ['FC2', '前二组选'],
  ['FC3', '前三组选'],
  ['FP2', '前二直选'],
  ['FP3', '前三直选'],
  ['STAR5T', '五星通选'],
  ['STAR5P', '五星直选'],
  ['STAR3C', '三星组选'],
  ['STAR3P', '三星直选'],
  ['STAR2C', '二星组选'],
  ['STAR2R', '任选二'],
  ['STAR1R', '任选一'],
  ['DXDS', '大小单双'],
])

/** A lottery's short name; empty if it has none. */
export const getNameByType = (code: string) => byCode.get(code)?.name ?? ''
/** The name of a number lottery's play; empty if it has none. */
export const getTypeStrByType = (code: string) => numberPlays.get(code) ?? ''
/** "09" is "9月"; empty for anything but the two digits of a month. */
export const getYueFen = (month: string) => (/^(0[1-9]|1[0-2])$/.test(month) ? `${Number(month)}月` : '')

/** The day and the month of a time that begins like "2026-12-05". */
export const dateOf = (time: string) => ({ day: time.slice(8, 10), month: getYueFen(time.slice(5, 7)) })

/** Their draws are told apart by the number in the year alone. */
const WITHOUT_YEAR = ['SSQ', '3D']
/** The number of a draw as tables have room for it: "2026148" is "148" or "26148". */
export const shortIssue = (lottery: string, issue: string) =>
  issue.slice(WITHOUT_YEAR.includes(lottery) ? 4 : 2)
