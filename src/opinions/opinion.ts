import type { Numeric } from '@/shell/requests/values'
import type { StatedAttitude } from './api'

/** What an author believes in: one or two results of one play, the first choice first, and some scores. */
export interface Opinion {
  /** 1: the plain result, 2: the result with the handicap. */
  type: '1' | '2'
  codes: readonly string[]
  scores: readonly string[]
  handicap?: Numeric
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

export const emptyOpinion: Opinion = { type: '1', codes: [], scores: [] }

/** One play at a time, and two of its results. */
export const mayPick = (opinion: Opinion, type: Opinion['type'], code: string) =>
  opinion.codes.length === 0 ||
  (opinion.type === type && (opinion.codes.length < MOST_RESULTS || opinion.codes.includes(code)))
export const mayScore = ({ scores }: Opinion, score: string) =>
  scores.length < MOST_SCORES || scores.includes(score)

const toggled = (list: readonly string[], entry: string) =>
  list.includes(entry) ? list.filter(other => other !== entry) : [...list, entry]

export const pick = (opinion: Opinion, type: Opinion['type'], code: string): Opinion =>
  mayPick(opinion, type, code) ? { ...opinion, type, codes: toggled(opinion.codes, code) } : opinion
export function pickScore(opinion: Opinion, score: string): Opinion {
  if (!mayScore(opinion, score)) return opinion
  const scores = toggled(opinion.scores, score).toSorted((a, b) => ORDER.indexOf(a) - ORDER.indexOf(b))
  return { ...opinion, scores }
}

const PLAIN: Readonly<Record<string, string>> = { 3: '主胜', 1: '平', 0: '主负' }
const WITH_HANDICAP: Readonly<Record<string, string>> = { 3: '胜', 1: '平', 0: '负' }
/** "主胜", or with a handicap "主-1胜". */
export const nameOf = ({ type, handicap = '' }: Pick<Opinion, 'type' | 'handicap'>, code: string) =>
  type === '1' ? PLAIN[code] : `主${handicap}${WITH_HANDICAP[code]}`

/** What was said before, as the servers keep it: -1 where nothing was. */
export function readOpinion({ nwdl, wdl, score, handicap }: StatedAttitude['option'] = {}): Opinion {
  const listOf = (value: Numeric | undefined) =>
    value === undefined || String(value) === '-1' ? [] : String(value).split(',').filter(Boolean)
  const plain = listOf(nwdl)
  return {
    type: plain.length ? '1' : '2',
    codes: plain.length ? plain : listOf(wdl),
    scores: listOf(score).map(text => text.replace('-', ':')),
    handicap,
  }
}
