/** The plain result, or the result with the handicap. */
export type Play = 'plain' | 'handicap'

/** What an author believes in: one or two results of one play, the first choice first, and some scores. */
export interface Choice {
  readonly play: Play
  readonly codes: readonly string[]
  readonly scores: readonly string[]
  /** "-1" */
  readonly handicap: string
}

/** The scores that can be chosen, by the result that they belong to. */
export const scoreRows = [
  { name: '主胜', scores: ['1:0', '2:0', '2:1', '3:0', '3:1', '3:2', '4:0', '4:1', '4:2', '胜其它'] },
  { name: '平局', scores: ['0:0', '1:1', '2:2', '3:3', '平其它'] },
  { name: '主负', scores: ['0:1', '0:2', '1:2', '0:3', '1:3', '2:3', '0:4', '1:4', '2:4', '负其它'] },
] as const
const ORDER: readonly string[] = scoreRows.flatMap(({ scores }) => scores)

const MOST_RESULTS = 2
const MOST_SCORES = 3

export const nothingChosen: Choice = { play: 'plain', codes: [], scores: [], handicap: '' }

/** One play at a time, and two of its results. */
export const mayPick = (choice: Choice, play: Play, code: string) =>
  choice.codes.length === 0 ||
  (choice.play === play && (choice.codes.length < MOST_RESULTS || choice.codes.includes(code)))
export const mayScore = ({ scores }: Choice, score: string) =>
  scores.length < MOST_SCORES || scores.includes(score)

const toggled = (list: readonly string[], entry: string) =>
  list.includes(entry) ? list.filter(other => other !== entry) : [...list, entry]

export const pick = (choice: Choice, play: Play, code: string): Choice =>
  mayPick(choice, play, code) ? { ...choice, play, codes: toggled(choice.codes, code) } : choice
export function pickScore(choice: Choice, score: string): Choice {
  if (!mayScore(choice, score)) return choice
  const scores = toggled(choice.scores, score).toSorted((a, b) => ORDER.indexOf(a) - ORDER.indexOf(b))
  return { ...choice, scores }
}

const PLAIN: Readonly<Record<string, string>> = { 3: '主胜', 1: '平', 0: '主负' }
const WITH_HANDICAP: Readonly<Record<string, string>> = { 3: '胜', 1: '平', 0: '负' }
/** "主胜", or with a handicap "主-1胜". */
export const nameOf = ({ play, handicap }: Pick<Choice, 'play' | 'handicap'>, code: string) =>
  play === 'plain' ? PLAIN[code] : `主${handicap}${WITH_HANDICAP[code]}`
