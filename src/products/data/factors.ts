import { number, text, type Many, type Raw, type Wire } from '@/shell/requests/read'
import { first, percent } from './product'

/** How a product calls what speaks for its advice. */
export interface FactorTexts {
  title: string
  /** The field of the advice's strength, and its name. */
  index: readonly [field: string, name: string]
  advice: string
  /** Over the table. */
  heading: string
  /** By the fields that hold them: their names in the chart, and in the table. */
  factors: Readonly<Record<string, readonly [short: string, long: string]>>
}

export type FactorsWire = Wire<`${'host' | 'guest'}_${'name' | 'goals'}`> & {
  predict_option?: Many<Raw>
  score_option?: Many<Raw>
} & { readonly [factor: string]: Raw | Many<Raw> }

/** What speaks for the advice on one match. */
export function readFactors(it: FactorsWire, { index: [field, name], advice, factors }: FactorTexts) {
  const hasScore = (number(it.host_goals) ?? -1) >= 0
  return {
    home: text(it.host_name),
    away: text(it.guest_name),
    score: hasScore ? `${text(it.host_goals)}-${text(it.guest_goals)}` : undefined,
    headlines: [
      { name, value: text(it[field] as Raw) || '-' },
      { name: advice, value: first(it.predict_option) || '-' },
      { name: '比分建议', value: Object.values(it.score_option || []).join(' ') || '-' },
    ],
    factors: Object.entries(factors).map(([field, [short, name]]) => ({
      short,
      name,
      percent: percent(it[field] as Raw),
    })),
  }
}
export type FoundFactors = ReturnType<typeof readFactors>
