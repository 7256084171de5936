import { expect, test } from 'vitest'
import { isBlocked, mayPost, offersOf } from './standing'

test.each([
  // role, state: what is offered, whether he may post, whether the group is closed to him
  ['leader', 'open', ['share', 'edit'], true, false],
  ['leader', 'pending', ['edit'], false, false],
  ['leader', 'forbidden', ['edit'], false, true],
  ['member', 'open', ['share', 'leave'], true, false],
  ['member', 'forbidden', ['share', 'leave'], true, false],
  ['member', 'blocked', ['share', 'leave'], true, true],
  ['applicant', 'open', ['share', 'wait'], false, false],
  ['visitor', 'blocked', ['share', 'join'], false, true],
] as const)('A %s in a group that is %s', (role, state, offers, posts, closed) => {
  const group = { role, state }
  expect([offersOf(group), mayPost(group), isBlocked(group)]).toEqual([offers, posts, closed])
})
