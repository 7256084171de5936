import type { Outcome } from './api'

const isDigit = (letter: string | undefined) => letter !== undefined && /\d/.test(letter)

/** Whether a pick is among those that are right: "2:3" isn't in "12:3;4:1". */
function holds(outcome: Outcome, pick: string): boolean {
  if (!pick) return false
  if (typeof outcome !== 'string') return outcome.includes(pick)
  for (let at = outcome.indexOf(pick); at >= 0; at = outcome.indexOf(pick, at + 1))
    if (!isDigit(outcome[at - 1]) && !isDigit(outcome[at + pick.length])) return true
  return false
}

/** For each way in which the matches can end, the lines that win then, by their places in the plan. */
export function winningLines(
  lines: readonly { readonly picks: string }[],
  outcomes: readonly Outcome[],
): readonly (readonly number[])[] {
  const split = lines.map(({ picks }) => picks.split(';'))
  // Many lines share a pick, so each outcome is asked once for each of them.
  const picks = [...new Set(split.flat())]
  const places = new Map(picks.map((pick, at) => [pick, at]))
  const needed = split.map(line => line.map(pick => places.get(pick) ?? 0))
  // Hundreds of lines in thousands of outcomes: the loops are plain, so that a slow phone keeps up.
  return outcomes.map(outcome => {
    const isRight = picks.map(pick => holds(outcome, pick))
    const won: number[] = []
    for (let at = 0; at < needed.length; at++) if (isWon(needed[at] ?? [], isRight)) won.push(at)
    return won
  })
}

function isWon(line: readonly number[], isRight: readonly boolean[]): boolean {
  for (let at = 0; at < line.length; at++) if (!isRight[line[at] ?? 0]) return false
  return true
}
