/*
 * Checks how a club's worth is shortened and how the legend gathers the zones of several groups.
 */
import { expect, test } from 'vitest'
import type { TableRow } from './api'
import { clubValue, zonesOf } from './tables'

// Digits are cut, not rounded: 1234567890 is 12.3456789亿 and reads 12.34. Zero counts as unknown.
test.each([
  [9999, '€9999'],
  [10000, '€1万'],
  [99999999, '€9999万'],
  [100000000, '€1亿'],
  [109000000, '€1.09亿'],
  [1234567890, '€12.34亿'],
  [0, '€无数据'],
])('A club worth %s reads %s', (value, text) => expect(clubValue(value)).toBe(text))

test('A colour stands in the legend once, in its first place and with its last name', () => {
  // `zonesOf` reads just these two fields, so the cast spares the rest of the row.
  const row = (zone: string, zoneName: string) => ({ zone, zoneName }) as TableRow
  const groups = [
    { name: 'A', rows: [row('jfbgblue', '冠军杯'), row('jfbgred', '降级')] },
    { name: 'B', rows: [row('jfbgblue', '欧战')] },
  ]
  expect(zonesOf(groups).map(({ name }) => name)).toEqual(['欧战', '降级'])
})
