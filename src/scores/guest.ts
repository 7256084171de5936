import type { LiveLottery } from '@/lotteries/lotteries'
import { onSessionStart } from '@/shell/session/session'
import { store } from '@/shell/session/storage'

/** Where a device keeps the matches that its guest follows. */
const KEYS: Readonly<Record<LiveLottery, string>> = {
  SportteryWDL: 'livescorejc_SportteryWDL',
  SportteryHWL: 'livescorelc_SportteryHWL',
  ToTo: 'livescorezc_ToTo',
  WDL: 'livescoredc_WDL',
}

export const guestMarks = (lottery: LiveLottery) =>
  (localStorage.getItem(KEYS[lottery]) ?? '').split(',').filter(Boolean)
export const keepGuestMarks = (lottery: LiveLottery, ids: Iterable<string>) =>
  store(KEYS[lottery], [...ids].join(','))

// They are the user's as soon as he logs in, whether he looks at the scores or not.
onSessionStart(() => {
  const hasMarks = Object.values(KEYS).some(key => localStorage.getItem(key))
  // What can't be fetched now is sent when the scores are opened.
  if (hasMarks) import('./follows').catch(() => {})
})
