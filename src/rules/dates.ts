import { chinaTime } from '@/ui/clock'

/** What a list of records can be narrowed to. */
export interface DateRange {
  name: string
  /** What the servers call it. */
  code: string
  /** "2024-3-5" */
  start: string
  end: string
}

const dayText = (day: Date) => [day.getFullYear(), day.getMonth() + 1, day.getDate()].join('-')

export function weekRange(today = chinaTime()): DateRange {
  const start = new Date(today.getFullYear(), today.getMonth(), today.getDate() - 7)
  return { name: '最近7天', code: '7', start: dayText(start), end: dayText(today) }
}

/** The month that lies `back` months behind today's. */
export function monthRange(back: number, today = chinaTime()): DateRange {
  // Counted from the first: a month back from the 31st there may be no such day.
  const first = new Date(today.getFullYear(), today.getMonth() - back, 1)
  const last = new Date(first.getFullYear(), first.getMonth() + 1, 0)
  const [year, month] = [first.getFullYear(), first.getMonth() + 1]
  return {
    name: `${year}年${month}月`,
    code: `${year}${String(month).padStart(2, '0')}`,
    start: dayText(first),
    end: dayText(last),
  }
}
