import { knowsTime, serverTime, setServerTime } from '@/ui/clock'
import { number, type Wire } from './read'
import { after, askMethod, callOff, type Answer } from './request'

/*
 * What the servers write as "2026-12-22 20:00:00": China's time, wherever the phone is.
 */

export const timeOf = (text: string) => Date.parse(`${text.replace(' ', 'T')}+08:00`)
/** How long it is until then, in milliseconds, however wrong this phone's clock is. */
export const timeUntil = (text: string) => timeOf(text) - serverTime() * 1000

/** "12-22 20:00" */
export const shortTime = (text?: string | null) => text?.slice(5, 16) ?? ''
/** "20:00" */
export const timeOfDay = (text?: string | null) => text?.slice(11, 16) ?? ''

/** Sets the app's clock by the servers' one. */
export const askTime = () =>
  askMethod(
    'mc.sys.common.gettime',
    {},
    ({ TimeStamp }: Wire<'TimeStamp'>) => {
      const time = number(TimeStamp)
      if (time !== undefined) setServerTime(time / 1000)
      return time
    },
    { quiet: true },
  )

/** How long anything waits for the time. Nearly all phones know it themselves. */
const PATIENCE = 2000
/** For what is asked of today: on a phone whose clock is wrong, it would be another day. */
export function inTime<T>(ask: () => Answer<T>): Answer<T> {
  if (knowsTime()) return ask()
  const asking = askTime()
  setTimeout(() => callOff(asking), PATIENCE)
  return after(asking, ask)
}
