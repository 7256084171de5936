import { expect, test } from 'vitest'
import { isBlocked, mayPost, offersOf } from './standing'

test.each([
  // role, status: what is offered, whether he may post, whether the group is closed to him
  [1, 1, ['share', 'edit'], true, false],
  ['2', '0', ['edit'], false, false],
  [1, -1, ['edit'], false, true],
  [3, 1, ['share', 'leave'], true, false],
  [3, -1, ['share', 'leave'], true, false],
  [3, -2, ['share', 'leave'], true, true],
  [-2, 1, ['share', 'wait'], false, false],
  [undefined, 1, ['share', 'join'], false, false],
  [0, -2, ['share', 'join'], false, true],
])('Role %s in a group of status %s', (role, status, offers, posts, closed) => {
  const group = { role, status }
  expect([offersOf(group), mayPost(group), isBlocked(group)]).toEqual([offers, posts, closed])
})
