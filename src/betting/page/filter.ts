import type { BetMatch } from './match'

/** What matches can be told apart by. */
export interface Facet {
  readonly title: string
  readonly of: (match: BetMatch) => string
  /** The choices with their names, whether there are such matches or not; without them those that are found. */
  readonly names?: readonly (readonly [value: string, name: string])[]
  /** Every choice tells how many matches stand behind it. */
  readonly counts?: boolean
  /** Choices that are made at once, of all that there are and of what is ticked now. */
  readonly quick?: Readonly<Record<string, (all: Choice, ticked: Choice) => Choice>>
}
type Choice = readonly string[]

const MAJOR: Choice = ['英超', '德甲', '西甲', '意甲', '法甲']
export const quickChoices = {
  全选: all => all,
  反选: (all, ticked) => all.filter(value => !ticked.includes(value)),
  仅五大联赛: all => all.filter(league => MAJOR.includes(league)),
  全清: () => [],
} satisfies Facet['quick']

/** The leagues, with the quick choices that a page offers. */
export const leagues = (
  quick: Facet['quick'] = { 全选: quickChoices.全选, 全清: quickChoices.全清 },
): Facet => ({ title: '赛事筛选', of: ({ league }) => league.name, quick })
/** Football has five leagues that everybody knows. */
export const footballLeagues = leagues({
  全选: quickChoices.全选,
  仅五大联赛: quickChoices.仅五大联赛,
  全清: quickChoices.全清,
})

/** What leaves only some of the matches in the list. */
export interface Filter {
  readonly keeps: (match: BetMatch) => boolean
  /** What was ticked for it, facet by facet. */
  readonly ticked?: readonly Choice[]
}

/** What can be ticked of a facet, with the number of matches behind each choice. */
export function choicesOf({ of, names }: Facet, matches: readonly BetMatch[]) {
  const found = matches.map(of)
  const choices = names ?? [...new Set(found)].map(value => [value, value] as const)
  return choices.map(([value, text]) => ({
    value,
    text,
    count: found.filter(other => other === value).length,
  }))
}

export const filterBy = (facets: readonly Facet[], ticked: readonly Choice[]): Filter => ({
  keeps: match => facets.every(({ of }, at) => ticked[at]?.includes(of(match))),
  ticked,
})
