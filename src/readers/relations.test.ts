/*
 * Checks which source wins for a relation. The steps share the module's state, so their order
 * matters.
 */
import { expect, test } from 'vitest'
import { moment, readAsOf } from '@/shell/requests/changes'
import { learnRelation, relationTo, setRelation } from './relations'

test('What was told or done last holds, but no answer knows of a tap that came after its question', () => {
  expect(relationTo('1')).toBe('none')
  learnRelation(1, '2')
  expect(relationTo('1')).toBe('mutual')
  const asked = moment()
  setRelation('1', 'none')
  // Read as of a moment before the tap, so its "mutual" must be dropped.
  readAsOf(asked, () => learnRelation('1', 2))
  expect(relationTo('1')).toBe('none')
  learnRelation('1', 1)
  learnRelation('1', undefined)
  expect(relationTo('1')).toBe('follows')
  // Beyond the known values 0 to 2.
  learnRelation('1', 3)
  expect(relationTo('1')).toBe('none')
})
