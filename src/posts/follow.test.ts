import { expect, test } from 'vitest'
import { relationTo, setRelation } from './follow'

test('What the user has changed holds against older answers, not against newer ones', () => {
  setRelation('1', 'none', 'follows')
  expect(relationTo('1', 'none')).toBe('follows')
  expect(relationTo('1', 'mutual')).toBe('mutual')
  expect(relationTo('2', 'none')).toBe('none')
  setRelation('1', 'mutual', 'none')
  expect((['none', 'mutual'] as const).map(told => relationTo('1', told))).toEqual(['none', 'none'])
})
