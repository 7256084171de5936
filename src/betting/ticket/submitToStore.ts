import type { Numeric } from '@/shell/requests/values'
import { Global } from '@/shell/Global'
import type { Loader } from '@/shell/requests/Loader'
import { alert } from '@/shell/dialogs/dialogs'
import { native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { getRecommendedStore, type StoreUser } from '../page/api'

/** A saved ticket on its way to a lottery store. */
export interface StoreTicket {
  pid: string
  LotteryType: string
  LotteryTypeStr: string
  LotteryNo: string
  MultiNum: number
  ProjectMoney: number
  /** It has picks whose line the store may find changed; the user is asked whether he minds. */
  isSecondConfirm?: boolean
}

/** What the store pages get, and change as the user chooses. */
export interface StoreRecord extends StoreTicket {
  /** The store; 0 leaves the ticket to whichever takes it first. */
  sid: Numeric
  desc: string
  /** The ways of paying and of getting a prize that such a store must offer; none means any. */
  fukuan: string[]
  duijiang: string[]
  /** The same for a chosen store; "all" leaves it open. */
  payment: string
  prize_way: string
  comment: string
  ipprovince: string
  ipcity: string
  alipay: string
  weixin: string
  mobile: string
  /** An advertised store's. */
  price?: string
  plan_id?: string
}

/**
 * Runs `then` once the device's place is known. `callback` names the operation that the shell calls when it has
 * found it; without a shell there is nothing to wait for.
 */
export function locate(callback: string, then: () => void) {
  if (Global.GPSOBJ.city || !native.location(callback)) then()
}

/** Finds out which store may take the ticket and what its user still has to do, and leads him there. */
export async function submitToStore(ticket: StoreTicket, loader: Loader) {
  const reply = await loader.load(getRecommendedStore(ticket), { busy: 'mask' })
  if (!reply?.ok) return
  const { storeId, desc = '', user_info: user } = reply.info
  if (!user || Array.isArray(user)) return void alert('系统繁忙，请稍后再试！')
  const goOn = (mobile: string) => enterStore(recordOf(ticket, { storeId, desc }, user, mobile), user)
  if (user.authMobile !== 'Y')
    return void open(import('@/account/identity/VerifyMobile'), page => page.setData(1, goOn))
  const { mobile = '' } = user
  if (user.isStore?.status !== 'N' && user.IsAuthMobile === 'Y')
    return void open(import('@/account/identity/ConfirmMobile'), page => page.setData(mobile))
  goOn(mobile)
}

const recordOf = (
  ticket: StoreTicket,
  store: { storeId: Numeric; desc: string },
  { alipay = '', weixin = '', payment = '', prize_way = '' }: StoreUser,
  mobile: string,
): StoreRecord => ({
  ...ticket,
  sid: store.storeId,
  desc: store.desc,
  fukuan: [],
  duijiang: [],
  payment,
  prize_way,
  comment: '',
  ipprovince: '',
  ipcity: '',
  alipay,
  weixin,
  mobile,
})

function enterStore(record: StoreRecord, { isStore, isGrab }: StoreUser) {
  if (isStore?.status === 'N') void alert(isStore.tips ?? '')
  else if (isGrab === 'N' && Number(record.sid) === 0)
    void open(import('@/stores/choosing/ChooseStore'), page => page.getDataFun(record))
  else void open(import('@/stores/choosing/SubmitPage'), page => page.getDetailsDataFun(record))
}
