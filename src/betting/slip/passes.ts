import { passMatches, passSizes, passTypes } from '@/rules/passTypes'
import { MOST_PASSES } from '../ticket/ticket'

/** Jingcai joins up to eight matches, and lets no bet of several fall back on a single one. */
export const jingcaiPasses = passTypes.filter(
  pass => pass === '1_1' || (passMatches(pass) <= 8 && !passSizes(pass).includes(1)),
)

const betsOf = (pass: string) => Number(pass.split('_')[1])
/** One bet for each group of matches. */
export const isPlain = (pass: string) => betsOf(pass) === 1

export const passLabel = (pass: string) => (pass === '1_1' ? '单关' : pass.replace('_', '串'))

/** What a button has room for. */
export const shortLabel = ([first = '', ...others]: readonly string[]) =>
  passLabel(first) + (others.length > 0 ? '...' : '')

/** The choice after a tap on `pass`; none when it would be one too many. */
export function togglePass(chosen: readonly string[], pass: string): readonly string[] | undefined {
  if (chosen.includes(pass)) return chosen.filter(other => other !== pass)
  if (chosen.length === MOST_PASSES) return undefined
  return [...chosen, pass].toSorted((a, b) => passMatches(a) - passMatches(b) || betsOf(a) - betsOf(b))
}
