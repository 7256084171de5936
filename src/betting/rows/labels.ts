import type { SportsOption } from '@/rules/options'
import type { BetMatch } from '../page/match'

/** Names the options on who wins. The score, once there is one, stands in the place of the draw. */
export const resultLabel =
  ({ score }: BetMatch) =>
  ({ label }: SportsOption) =>
    (label === '平' && score) || label
