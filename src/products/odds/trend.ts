import { flag, number, one, type Many, type Maybe, type Raw, type Wire } from '@/shell/requests/read'
import { eachOutcome } from './found'

/** How a price, or a line, has moved: up to five hours before the match, and since. */
export type CourseWire<Point = Raw> = Wire<'is_warning'> & {
  first_part_points?: Many<Point>
  second_part_points?: Many<Point>
}
/** By the outcome's code, 3 home, 1 draw, 0 away; "b" is the line of a handicap. */
export type CoursesWire = Maybe<Readonly<Partial<Record<'3' | '1' | '0', Maybe<CourseWire>>>>>

export interface Course {
  /** One value for each place of the chart; the first ones are empty where nothing is known of them. */
  points: readonly (number | undefined)[]
  /** How much it has changed since the fifth hour before the match, in percent with one decimal. */
  change: number | undefined
  isWarning: boolean
}

export const SLOTS = 14
/** Where the five hours begin. */
export const TURN = 9

/** Places without a value stay where they are. */
export function pointsOf<P, T>(
  { first_part_points, second_part_points }: CourseWire<P>,
  read: (point: P) => T,
) {
  const [before, since] = [first_part_points, second_part_points].map(points =>
    Object.values(points || []).map(point =>
      point === null || point === undefined ? undefined : read(point),
    ),
  )
  return [...(before?.length ? before : Array.from({ length: TURN }, () => undefined)), ...(since ?? [])]
}

export function readCourse(it: CourseWire): Course {
  const since = Object.values(it.second_part_points || []).map(number)
  return { points: pointsOf(it, number), change: changeOf(since), isWarning: flag(it.is_warning) }
}
function changeOf(values: readonly (number | undefined)[]) {
  const [first, last] = [values[0], values.at(-1)]
  if (values.length < 2 || !first || last === undefined) return undefined
  const change = ((last - first) / first) * 1000
  return (Math.sign(change) * Math.round(Math.abs(change))) / 10 || 0
}

/** Those for a win, a draw and a loss; nothing where there are none at all. */
export const readCourses = (courses: CoursesWire): readonly (Course | undefined)[] | undefined =>
  one(courses, it =>
    Object.keys(it).length ? eachOutcome(it, course => one(course, readCourse)) : undefined,
  )
