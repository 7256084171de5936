import { until } from '@vueuse/core'
import { Global } from '@/shell/Global'
import type { Loader } from '@/shell/requests/Loader'
import { alert, tip } from '@/shell/dialogs/dialogs'
import { toItsEnd } from '@/shell/requests/request'
import { native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { viewport } from '@/shell/pages/viewport'
import { session } from '@/shell/session/session'
import { getRecommendedStore } from './api'
import type { Saved } from './makeProject'
import { Submission } from './Submission'
import type { BetTicket } from './ticket'

/** A shell that can't find out where the device is may never say so. */
const PATIENCE = 10_000

/**
 * Runs `then` when the device's place is known, or can't be waited for any longer. `callback` names the operation
 * that the shell calls when it has looked; it may be called before or after that.
 */
export function locate(callback: string, then: () => void) {
  if (Global.GPSOBJ.city || !native.location(callback)) then()
  else setTimeout(then, PATIENCE)
}

/**
 * Finds out which store may take the ticket and what its user still has to do, and leads him there; begins when
 * the `place` of the device has been looked for.
 */
export async function submitToStore(saved: Saved<BetTicket>, loader: Loader, place?: Promise<void>) {
  const recommended = () => getRecommendedStore(saved.pid, saved.ticket.LotteryType)
  const request = place ? toItsEnd(place.then(recommended)) : recommended()
  const { userId } = session
  const left = until(() => viewport.place).changed()
  const reply = await Promise.race([loader.load(request, { busy: 'mask' }), left.then(() => undefined)])
  if (!reply && userId === session.userId) {
    // Nothing comes of it any more: when he is back, he can tap again.
    loader.reset()
    // He would take the ticket for lost, and make another one.
    tip('方案已保存，还没有提交彩店')
  }
  if (!reply?.ok) return
  const { store, user } = reply.info
  if (!user) return void alert('系统繁忙，请稍后再试！')

  const { refusal, hasPool } = user
  const goOn = (mobile: string) => {
    const submission = new Submission(saved, store, mobile)
    if (refusal) void alert(refusal)
    else if (store || hasPool)
      void open(import('@/stores/choosing/SubmitPage'), page => page.getDetailsDataFun(submission))
    else void open(import('@/stores/choosing/ChooseStore'), page => page.getDataFun(submission))
  }
  if (!user.isVerified)
    return void open(import('@/account/identity/VerifyMobile'), page => page.setData(1, goOn))
  if (!refusal && user.isOutdated)
    return void open(import('@/account/identity/ConfirmMobile'), page => page.setData(user.mobile))
  goOn(user.mobile)
}
