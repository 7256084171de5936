export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR
/** The servers keep China's time, wherever this runs. */
const OFFSET = 8 * HOUR

const local = (date: Date) => new Date(date.getTime() + OFFSET).toISOString()

/** "2026-12-22" */
export const dayOf = (date: Date) => local(date).slice(0, 10)
/** "2026-12-22 23:25:00" */
export const timeText = (date: Date) => local(date).slice(0, 19).replace('T', ' ')
/** "23:25" */
export const clockOf = (date: Date) => local(date).slice(11, 16)
/** 0 is Sunday. */
export const weekday = (date: Date) => new Date(date.getTime() + OFFSET).getUTCDay()
export const weekdayName = (date: Date) => `周${'日一二三四五六'[weekday(date)]}`
/** The time "23:25" of the day that `date` lies in, `days` later. */
export const at = (date: Date, clock: string, days = 0) =>
  new Date(Date.parse(`${dayOf(date)}T${clock}:00+08:00`) + days * DAY)

/** Noon of the day "2026-12-22". */
export const noonOf = (day: string) => new Date(`${day}T12:00:00+08:00`)

/** How many of the weekdays `days` the year has had up to and with `day`. */
export function countInYear(day: Date, days: readonly number[]): number {
  const newYear = noonOf(`${dayOf(day).slice(0, 4)}-01-01`)
  const passed = Math.round((day.getTime() - newYear.getTime()) / DAY) + 1
  return Array.from({ length: passed }, (_, i) => (weekday(newYear) + i) % 7).filter(d => days.includes(d))
    .length
}

/** Gathers `count` entries day by day, from the day of `now` on or, with a step of -1, back. */
export function nearest<T>(now: Date, step: 1 | -1, count: number, on: (day: Date) => readonly T[]): T[] {
  const found: T[] = []
  for (let i = 0; found.length < count && i < 1500; i++) {
    const day = on(at(now, '12:00', i * step))
    found.push(...(step > 0 ? day : day.toReversed()))
  }
  return found.slice(0, count)
}
