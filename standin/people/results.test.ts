import { expect, test } from 'vitest'
import { createStandin } from '..'
import { returnOf } from './results'

test('On any day of a week, everybody has a record that a player can have', () => {
  for (const day of ['2026-12-22', '2026-12-24', '2026-12-27']) {
    const { world } = createStandin({ now: new Date(`${day}T20:00:00+08:00`) })
    for (const user of world.users.all) {
      expect(returnOf(user, world)).toBeGreaterThan(20)
      expect(returnOf(user, world)).toBeLessThan(350)
    }
  }
})
