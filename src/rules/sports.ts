import type { Numeric } from '@/ui/numeric'
import { passSum } from './passSum'

const matches = (values: readonly Numeric[], isBanker: boolean) =>
  values.map(value => ({ value: Number(value) || 0, entries: 1, isBanker }))

/**
 * The bets of a ticket on one play, from the number of options chosen in each match; or, from the highest odds
 * of each match, what one yuan on every bet pays if all goes well. Bankers belong to every bet's pass.
 */
export const getSportteryWDLZhuShu = (
  pass: string,
  free: readonly Numeric[],
  bankers: readonly Numeric[] = [],
) => passSum([...matches(free, false), ...matches(bankers, true)], [pass])
