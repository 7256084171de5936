import type { Season } from './api'

interface Month {
  season: Season
  /** "2026-12" */
  date: string
}

const count = (date: string) => Number(date.slice(0, 4)) * 12 + Number(date.slice(5, 7)) - 1
const dateOf = (month: number) => `${Math.floor(month / 12)}-${String((month % 12) + 1).padStart(2, '0')}`

/** The months of all seasons, the oldest first; `seasons` begin with the newest. */
export const monthsOf = (seasons: readonly Season[]): Month[] =>
  seasons.toReversed().flatMap(season => {
    const first = count(season.starts)
    const length = Math.max(0, count(season.ends) - first + 1)
    return Array.from({ length }, (_, at) => ({ season, date: dateOf(first + at) }))
  })

/** Where to begin: at the present month or, when nobody plays in it, with the newest season. */
export function presentMonth(months: readonly Month[], now: Date): number {
  const present = dateOf(now.getFullYear() * 12 + now.getMonth())
  const at = months.findIndex(({ date }) => date === present)
  return at >= 0 ? at : firstMonth(months, months.at(-1)?.season)
}
export const firstMonth = (months: readonly Month[], season: Season | undefined) =>
  months.findIndex(month => month.season.id === season?.id)
