/*
 * Runs every permission against every relation, once as another user and once as the author, and
 * checks whether `commentRule` lets him write.
 */
import { expect, test } from 'vitest'
import type { Relation } from '@/readers/relations'
import { commentRule } from './comments'
import type { Permission } from './post'

const cases: [permission: Permission, allowed: Relation[]][] = [
  [0, ['none', 'follows', 'mutual']],
  [1, []],
  [2, ['mutual']],
  [3, ['follows', 'mutual']],
]
test.each(cases)('permission %i lets relations %j comment', (permission, allowed) => {
  for (const relation of ['none', 'follows', 'mutual'] as const) {
    expect(commentRule(relation, permission, false).pass).toBe(allowed.includes(relation))
  }
  // An author needs no relation to himself; only closed comments stop him.
  expect(commentRule('none', permission, true).pass).toBe(permission !== 1)
})
