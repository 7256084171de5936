import type { Numeric } from '../requests/values'
import type { Account } from './api'
import { Controller } from '../pages/Controller'

/** What the servers say of the user who is logged in. */
export interface UserInfo {
  UserID: string
  UserName: string
  Avatar?: string
  Mobile?: string
  /** "Y" once the mobile number is verified. */
  IsAuthMobile?: string
  IsSetDealPass?: string
  RealName?: string
  IdCard?: string
  IsReal?: string
  isLegal?: Numeric
  level?: Numeric
  isFee?: string
  PayLock?: string
  authPicture?: string
}

/** Who uses the app now. Only the functions of `session.ts` change who that is. */
class Session extends Controller {
  /** There from the moment the servers gave it; requests carry it before the record has arrived. */
  access_token = ''
  userInfo: UserInfo | undefined
  /** How his account stands; it comes a little later than his record. */
  account: Account | undefined
  remain = 0
  caijin = 0

  get isLogin() {
    return this.userInfo !== undefined
  }
  get userId() {
    return this.userInfo?.UserID ?? ''
  }
}
export const session = new Session()
