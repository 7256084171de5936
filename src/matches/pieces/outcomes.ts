import { text, type Raw } from '@/shell/requests/read'
import type { Tone } from '@/ui/charts/tones'

/** The three results of a football match, seen from the home side, in the order in which they always stand. */
export const outcomes = [
  { key: 'home', code: '3', name: '胜', tone: 'red' },
  { key: 'draw', code: '1', name: '平', tone: 'ink' },
  { key: 'away', code: '0', name: '负', tone: 'blue' },
] as const satisfies readonly { key: string; code: string; name: string; tone: Tone }[]

export type Outcome = (typeof outcomes)[number]

/** The one that a code of the servers stands for. */
export const outcomeOf = (code: Raw): Outcome | undefined =>
  outcomes.find(outcome => outcome.code === text(code))
