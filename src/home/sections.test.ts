/*
 * Checks which sections toBlocks lets through in each mode, how it gathers the tabbed ones, and
 * where firstTab opens the box. The sections come from readSection, as they do on the page.
 */
import { expect, test } from 'vitest'
import { firstTab, readSection, toBlocks, type SectionWire, type TabSection } from './sections'

/**
 * One empty item is enough to make a section count as filled; an explicit [] makes it sold out.
 */
const section = (type: string, list: unknown[] = [{}]) => readSection({ type, list } as SectionWire)
/**
 * 'constructor' is a property that plain objects inherit, so it checks that readSection finds only
 * its own types; the nothing it gives is dropped by flatMap.
 */
const all = [
  'news',
  'lucky',
  'decision',
  'num_decision',
  'constructor',
  'wager',
  'you_note',
  'discount_region',
  'hot_topic',
  'user',
  'match_note',
].flatMap(type => section(type) ?? [])

test.each([
  [
    { hasStores: true, isReduced: false },
    ['news', 'tabs', 'decision', 'wager', 'hot_topic', 'user', 'match_note'],
    ['lucky', 'num_decision', 'you_note', 'discount_region'],
  ],
  [
    { hasStores: false, isReduced: false },
    ['news', 'tabs', 'match_note'],
    ['lucky', 'num_decision', 'you_note', 'discount_region'],
  ],
  [
    { hasStores: true, isReduced: true },
    ['news', 'tabs', 'hot_topic', 'user', 'match_note'],
    ['lucky', 'you_note'],
  ],
])('%o shows its sections in their order, those with tabs in one box', (mode, types, tabs) => {
  const blocks = toBlocks(all, mode)
  expect(blocks.map(({ type }) => type)).toEqual(types)
  const box = blocks.find(({ type }) => type === 'tabs')
  expect(box?.list).toMatchObject(tabs.map(type => ({ type })))
})

test.each([
  ['cheap notes', ['lucky', 'discount_region'], false, 1],
  ['the first where its own tab is missing', ['lucky', 'you_note'], false, 0],
  ['its own in the reduced mode', ['lucky', 'you_note'], true, 1],
])('the box opens on %s', (_, types, isReduced, index) => {
  const tabs = types.map(type => section(type)) as TabSection[]
  expect(firstTab(tabs, { hasStores: true, isReduced })).toBe(index)
})

test('the box opens on the forecasts while there are no cheap notes', () => {
  // The empty section stays at place 0, so the expected 1 can't come from the fallback to 0.
  const tabs = [section('discount_region', []), section('num_decision')] as TabSection[]
  expect(firstTab(tabs, { hasStores: true, isReduced: false })).toBe(1)
})
