import { text, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, nothing, post, user, type Params } from '@/shell/requests/request'

const readRecovery = (it: Wire<'requestId' | 'mdCode' | 'mobileStatus' | 'mobile'>) => ({
  /** The number that codes are sent to, partly hidden. */
  mobile: text(it.mobile),
  needsIdentity: it.mobileStatus === 'verifyRealInfo',
  /** What the next step has to be sent with. */
  proof: {
    requestId: text(it.requestId),
    mdCode: text(it.mdCode),
    mobileStatus: text(it.mobileStatus),
  },
})
export type RecoveryStep = ReturnType<typeof readRecovery>
/** One step of the way to a new password: of "findpass" for the log-in, of "selfhelp" for payments. */
export const recover = (way: 'findpass' | 'selfhelp', step: string, params: Params) =>
  askMethod(
    `mc.user.${way}.${step}`,
    { ...params, ...(way === 'selfhelp' && user()) },
    (it: WireOf<typeof readRecovery>) =>
      // Nobody can go on from a beginning that says nothing.
      step === 'checkfindpass' && !it.mobile && !it.mobileStatus ? undefined : readRecovery(it),
    { post: way === 'selfhelp' || step !== 'checkfindpass' },
  )

/** Whoever sends a new password again may be refused, since the old one doesn't count any more. */
export const MAY_BE_SET = '没有收到回复，新密码可能已经生效'

/** All passwords are sent as digests. */
export const changeLoginPassword = (old_password: string, new_password: string) =>
  askMethod(
    'mc.user.userinfo.modifyPassword',
    { old_password, new_password, password_type: 'UserPassword', ...user() },
    nothing,
    post,
  )
export const setDealPassword = (login_password: string, new_password: string) =>
  askMethod(
    'mc.user.userinfo.modifydealpass',
    { login_password, old_password: '', new_password, password_type: 'DealPassword', ...user() },
    nothing,
    post,
  )
