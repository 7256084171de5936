import { recall, store } from '@/shell/session/storage'

const KEY = 'fndQsydOptions'
const DAY = 24 * 3600 * 1000

export type LineName = 'win' | 'draw' | 'loss'
interface Choice {
  time: number
  options: readonly LineName[]
}

/** What was chosen within a day, by the match. */
function choices(): Record<string, Choice> {
  const stored = Object.entries((recall(KEY) ?? {}) as Record<string, Choice>)
  return Object.fromEntries(stored.filter(([, choice]) => Date.now() - choice.time <= DAY))
}

/** Which lines the user wants to see of a match's trend; one at least. */
export function chosenLines(matchId: string): readonly LineName[] {
  const options = choices()[matchId]?.options
  return Array.isArray(options) && options.length ? options : ['win']
}
export const keepLines = (matchId: string, options: readonly LineName[]) =>
  store(KEY, JSON.stringify({ ...choices(), [matchId]: { time: Date.now(), options } }))
