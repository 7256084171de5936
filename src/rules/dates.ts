/** What a list of records can be narrowed to. */
export interface DateRange {
  str: string
  /** What the servers call it. */
  dateStr: string
  /** "2024-3-5" */
  start: string
  end: string
}

const dayText = (day: Date) => [day.getFullYear(), day.getMonth() + 1, day.getDate()].join('-')

export function getWeekRange(today = new Date()): DateRange {
  const start = new Date(today.getFullYear(), today.getMonth(), today.getDate() - 7)
  return { str: '最近7天', dateStr: '7', start: dayText(start), end: dayText(today) }
}

/** The month that lies `back` months behind today's. */
function monthRange(back: number, today: Date): DateRange {
  // Counted from the first: a month back from the 31st there may be no such day.
  const first = new Date(today.getFullYear(), today.getMonth() - back, 1)
  const last = new Date(first.getFullYear(), first.getMonth() + 1, 0)
  const [year, month] = [first.getFullYear(), first.getMonth() + 1]
  return {
    str: `${year}年${month}月`,
    dateStr: `${year}${String(month).padStart(2, '0')}`,
    start: dayText(first),
    end: dayText(last),
  }
}
export const get0MonthRange = (today = new Date()) => monthRange(0, today)
export const get1MonthRange = (today = new Date()) => monthRange(1, today)
export const get2MonthRange = (today = new Date()) => monthRange(2, today)

interface RemainTime {
  /** Whole minutes; negative from one minute after the end on. */
  num: number
  /** Seconds. */
  mm: number
  /** "90:05" */
  mmstr: string
  /** "1时31分" or "31分"; the minute that has begun counts. */
  str: string
  /** "0小时31分" */
  str2: string
}

const MINUTE = 60

/** How long it is until `end`, a text such as "2024-03-05 20:00:00" in local time. */
export function getRemainTime(end: string, now?: string): RemainTime {
  const seconds = clockSeconds(end) - (now === undefined ? localSeconds() : clockSeconds(now))
  const minutes = wholeParts(seconds, MINUTE)
  const shown = minutes + 1
  const [hours, rest] = [wholeParts(shown, 60), shown % 60]
  return {
    num: minutes,
    mm: seconds,
    mmstr: getTimeStr(seconds),
    str: `${hours ? `${hours}时` : ''}${rest}分`,
    str2: `${hours}小时${rest}分`,
  }
}

const wholeParts = (amount: number, part: number) => (amount - (amount % part)) / part

/** What the clock shows, in seconds. As if it never changed for summer, so that two readings can be compared. */
function clockSeconds(text: string): number {
  const [year = NaN, month = NaN, day = NaN, ...time] = text.split(/\D+/).map(Number)
  return Date.UTC(year, month - 1, day, ...time) / 1000
}
function localSeconds(now = new Date()): number {
  const day = [now.getFullYear(), now.getMonth(), now.getDate()] as const
  return Date.UTC(...day, now.getHours(), now.getMinutes(), now.getSeconds()) / 1000
}

/** "01:05"; minutes go on beyond an hour. */
export const getTimeStr = (seconds: number) =>
  [Math.floor(seconds / MINUTE), seconds % MINUTE].map(part => String(part).padStart(2, '0')).join(':')
