import type { Numeric } from '@/ui/numeric'
/*
 * The servers' codes for how far a match is. They come as numbers or as text, and what isn't listed here says
 * nothing.
 */
type Code = Numeric | undefined

/** The minute in which each half begins. */
const HALVES: Readonly<Record<number, number>> = { 6: 0, 7: 45 }
const HALF = 45
/** A half that has just begun may do so later than now: the servers' time is known to a second or two. */
const MOMENT = 5

/** What a football match's status reads on lists, and where there is room for a sign only. */
const FOOTBALL: Readonly<Record<number, readonly [text: string, sign: string]>> = {
  [-1]: ['', '无直播'],
  0: ['', '未'],
  31: ['中', '中'],
  32: ['等待加时', ''],
  33: ['加时中场', ''],
  34: ['等待点球', ''],
  40: ['加', '加'],
  41: ['加', '加'],
  42: ['加', '加'],
  50: ['点', '点'],
  60: ['延期', '延期'],
  61: ['推迟', ''],
  70: ['取消', '取消'],
  80: ['中断', '中断'],
  81: ['延后', ''],
  90: ['腰斩', '腰斩'],
  91: ['不战而胜', ''],
  92: ['弃权', ''],
  100: ['完', '完'],
  110: ['加时完', '完'],
  120: ['点球完', '完'],
}

/** The parts of a basketball match that have a clock, in their order. */
export const PERIODS: readonly number[] = [13, 14, 15, 16, 40]
const BASKETBALL: Readonly<Record<number, string>> = {
  13: '第一节',
  14: '第二节',
  15: '第三节',
  16: '第四节',
  20: '开始',
  30: '暂停',
  31: '半场',
  40: '加时赛',
  60: '延期',
  70: '取消',
  100: '完',
  110: '加时完',
}

/** A football match's status at the servers' time `now`; its half began at `start`. Both are seconds. */
export function footballStatus(code: Code, start: Code, now: number, form: 'text' | 'sign' = 'text'): string {
  const half = HALVES[Number(code)]
  if (half === undefined) {
    const [text = '', sign = ''] = FOOTBALL[Number(code)] ?? []
    return (form === 'sign' && sign) || text
  }
  const seconds = Math.trunc(now) - Math.trunc(Number(start))
  const minutes = Math.floor((seconds < 0 && seconds >= -MOMENT ? 0 : seconds) / 60)
  // Added time isn't counted.
  return `${half + (minutes >= 0 && minutes < HALF ? minutes : HALF)}'`
}

/** A basketball match's status; `clock` is what the clock of its period shows. */
export function basketballStatus(code: Code, clock = ''): string {
  const text = BASKETBALL[Number(code)] ?? ''
  return PERIODS.includes(Number(code)) ? `${text} ${clock === '0.0' ? '完' : clock}` : text
}

/** Whether a match is played, as lists see it; a score must be there, too. */
export const isPlaying = (code: Code) => Number(code) <= 50
/** Over, or not played at all. */
export const isEnded = (code: Code) => Number(code) >= 60

/** By the sport: the codes of what is being played, and of what was played to its end. */
const STAGES = {
  football: { playing: [6, 7, 20, 30, 31, 32, 33, 34, 40, 41, 42, 50], over: [100, 110, 120] },
  basketball: { playing: [6, 7, ...PERIODS, 30, 31], over: [100, 110] },
}
/** None for what hasn't begun, was called off, or isn't reported. */
export function stageOf(sport: keyof typeof STAGES, code: Code): 'playing' | 'over' | undefined {
  const { playing, over } = STAGES[sport]
  if (playing.includes(Number(code))) return 'playing'
  return over.includes(Number(code)) ? 'over' : undefined
}
