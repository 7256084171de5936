import type { Section, SectionOf } from './api'

/** What decides which sections the home page may show. */
export interface Mode {
  hasStores: boolean
  isReduced: boolean
}

const always = () => true
const withStores = ({ hasStores }: Mode) => hasStores
const notReduced = ({ isReduced }: Mode) => !isReduced
const both = (mode: Mode) => withStores(mode) && notReduced(mode)
const RULES = new Map<string, (mode: Mode) => boolean>([
  ['hot_topic', withStores],
  ['lucky', always],
  ['you_note', always],
  ['num_decision', notReduced],
  ['discount_region', notReduced],
  ['decision', both],
  ['user', withStores],
  ['wager', both],
  ['news', always],
  ['match_note', always],
])

export type TabSection = SectionOf<'lucky' | 'you_note' | 'num_decision' | 'discount_region'>
const isTab = (section: Section): section is TabSection =>
  ['lucky', 'you_note', 'num_decision', 'discount_region'].includes(section.type)

/** One block of the page: a section of its own, or the box whose tabs gather several. */
export type Block = Exclude<Section, TabSection> | { type: 'tabs'; id: 'tabs'; list: readonly TabSection[] }

/** The blocks in the order of the sections; the box stands where the first of its sections does. */
export function toBlocks(sections: readonly Section[], mode: Mode): readonly Block[] {
  const shown = sections.filter(({ type }) => RULES.get(type)?.(mode))
  const tabs = shown.filter(isTab)
  return shown.flatMap((section): readonly Block[] => {
    if (!isTab(section)) return [section]
    return section === tabs[0] ? [{ type: 'tabs', id: 'tabs', list: tabs }] : []
  })
}

/** The tab that the box opens on: the cheap notes unless there are none, or else the first. */
export function firstTab(tabs: readonly TabSection[], { isReduced }: Mode): number {
  const isSoldOut = tabs.some(({ type, list }) => type === 'discount_region' && list.length === 0)
  const wanted = isReduced ? 'you_note' : isSoldOut ? 'num_decision' : 'discount_region'
  return Math.max(
    tabs.findIndex(({ type }) => type === wanted),
    0,
  )
}
