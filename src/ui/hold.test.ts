/*
 * Holds a row past the delay of 600 ms in fake time and checks that one click is lost, even on
 * another element.
 */
import { effectScope, shallowRef } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { useHold } from './hold'

afterEach(() => vi.useRealTimers())

test('Letting go after a long touch is no tap, whatever lies under the finger by then', () => {
  vi.useFakeTimers()
  const [row, button] = [document.createElement('p'), document.createElement('button')]
  // Both must be in the document, since the click is caught at the window on its way down.
  document.body.append(row, button)
  const hold = vi.fn()
  const tap = vi.fn()
  button.addEventListener('click', tap)
  const scope = effectScope()
  scope.run(() => useHold(shallowRef(row), hold))

  row.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  vi.advanceTimersByTime(700)
  expect(hold).toHaveBeenCalledOnce()
  button.click()
  expect(tap).not.toHaveBeenCalled()
  button.click()
  expect(tap).toHaveBeenCalledOnce()

  row.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  vi.advanceTimersByTime(700)
  // A new touch drops the waiting listener, so this click gets through although none was lost
  // since the hold.
  button.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  button.click()
  expect(tap).toHaveBeenCalledTimes(2)
  scope.stop()
})
