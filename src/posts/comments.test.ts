import type { Numeric } from '@/shell/requests/values'
import { expect, test } from 'vitest'
import { getRelationCommentInfo } from './comments'

const cases: [permission: number, allowed: Numeric[]][] = [
  [0, [0, 1, 2, 3]],
  [1, []],
  [2, [2, '2']],
  [3, [1, 2, '1']],
]
test.each(cases)('permission %i lets relations %j comment', (permission, allowed) => {
  for (const relation of [0, 1, 2, 3, '1', '2']) {
    const isExpected = allowed.some(one => String(one) === String(relation))
    expect(getRelationCommentInfo(relation, permission, false).pass).toBe(isExpected)
  }
  expect(getRelationCommentInfo(0, permission, true).pass).toBe(permission !== 1)
})
