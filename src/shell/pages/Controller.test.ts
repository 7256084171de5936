/*
 * Checks that resetting a published controller also resets the one nested in it, and that computed
 * values notice.
 */
import { computed } from 'vue'
import { expect, test } from 'vitest'
import { Controller, publish } from './Controller'

class Slip extends Controller {
  picks = 0
  reset() {
    this.picks = 0
  }
}
class Bets extends Controller {
  readonly slip = new Slip()
}

test('a view that is open sees what a reset does to the parts of its page', () => {
  const bets = publish('BetsController', new Bets())
  const shown = computed(() => bets.slip.picks)
  bets.slip.picks = 3
  // Reading here caches 3, so the 0 below shows that the reset invalidated it.
  expect(shown.value).toBe(3)
  bets.resetDefault()
  expect(shown.value).toBe(0)
})
