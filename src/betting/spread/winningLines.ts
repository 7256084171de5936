import type { Plan } from '../basketball/api'

const isDigit = (letter: string | undefined) => letter !== undefined && /\d/.test(letter)

/** Whether a pick is among those that are right: "2:3" isn't in "12:3;4:1". */
function holds(outcome: string | readonly string[], pick: string): boolean {
  if (!pick) return false
  if (typeof outcome !== 'string') return outcome.includes(pick)
  for (let at = outcome.indexOf(pick); at >= 0; at = outcome.indexOf(pick, at + 1))
    if (!isDigit(outcome[at - 1]) && !isDigit(outcome[at + pick.length])) return true
  return false
}

/** For each way in which the matches can end, the lines that win then, by their places in the plan. */
export function winningLines({
  LineList,
  LineGroup,
}: Pick<Plan, 'LineList' | 'LineGroup'>): readonly (readonly number[])[] {
  const lines = LineList.map(({ val }) => val.split(';'))
  return Object.values(LineGroup).map(outcome =>
    lines.flatMap((picks, at) => (picks.every(pick => holds(outcome, pick)) ? at : [])),
  )
}
