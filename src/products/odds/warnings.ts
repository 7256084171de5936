import type { Warning } from './product'

const MOST = 2

/** The first of them that are raised; one that must be paid for ends the row. */
export function shownWarnings(warnings: readonly Warning[]) {
  const end = warnings.findIndex(({ isLocked }) => isLocked)
  return (end < 0 ? warnings : warnings.slice(0, end + 1)).filter(({ isRaised }) => isRaised).slice(0, MOST)
}
