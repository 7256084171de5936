import type { Warning } from './api'

/** Marks a warning that says more only to those who have bought it. */
const LOCKED = 'dp-mi'
export const isLocked = (warning: Pick<Warning, 'class'>) => warning.class === LOCKED

const MOST = 2

/** The first of them that are raised; one that must be paid for ends the row. */
export function shownWarnings(warnings: readonly Warning[]) {
  const end = warnings.findIndex(isLocked)
  return (end < 0 ? warnings : warnings.slice(0, end + 1)).filter(({ show }) => show).slice(0, MOST)
}
