import { holdTaps } from '@/ui/taps'
import { viewport } from './viewport'

const MOTION = 220

/** The page's part in the turn from one to another: the upper one moves, the other lies still beneath it. */
export async function turn(el: HTMLElement, comes: boolean) {
  const { goesForward } = viewport
  if (!comes || goesForward) holdTaps(el)
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const isUpper = comes === goesForward
  // An animation of its own, since the motion starts late in some browsers, while the new page is busy.
  if (isUpper) el.animate({ zIndex: [1, 1] }, MOTION)
  const away = { opacity: 0, transform: 'translateX(32px)' }
  const here = { opacity: 1, transform: 'none' }
  const [start, end] = comes ? [away, here] : [here, away]
  // It fades at the beginning only: where one page is seen through another, nobody can read either.
  const frames = isUpper ? [start, { opacity: end.opacity, offset: 1 / 3 }, end] : []
  await el.animate(frames, { duration: MOTION, easing: 'ease-out' }).finished
}

/** A page that was closed in front of the user leaves as any other one does. */
export async function leave(el: Element, done: () => void) {
  if (el instanceof HTMLElement && !el.hidden) await turn(el, false)
  done()
}
