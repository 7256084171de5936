import type { Filled } from '@/matches/api'

/** How a price, or a line, has moved: up to five hours before the match, and since. */
export interface Course<Point = number> {
  first_part_points?: readonly (Point | null)[]
  second_part_points?: readonly (Point | null)[]
  is_warning?: boolean | number
  min_point?: number
  max_point?: number
}
/** By the outcome's code: 3 home, 1 draw, 0 away; "b" is the line of a handicap. */
export type Courses<C = Course> = Filled<Readonly<Partial<Record<string, C>>>>

export const SLOTS = 14
/** Where the five hours begin. */
export const TURN = 9

/** One value for each place of the chart; the first ones are empty where nothing is known of them. */
export function pointsOf<P>({ first_part_points = [], second_part_points = [] }: Course<P>) {
  const before = first_part_points.length ? first_part_points : Array.from({ length: TURN }, () => null)
  return [...before, ...second_part_points].map(point => point ?? undefined)
}

/** How much it has changed since the fifth hour before the match, in percent with one decimal. */
export function changeOf({ second_part_points = [] }: Course = {}) {
  const [first, last] = [second_part_points[0], second_part_points.at(-1)]
  if (second_part_points.length < 2 || !first || typeof last !== 'number') return undefined
  const change = ((last - first) / first) * 1000
  return (Math.sign(change) * Math.round(Math.abs(change))) / 10 || 0
}
