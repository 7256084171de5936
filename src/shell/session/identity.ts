import type { Account } from './api'
import { Controller } from '../pages/Controller'

/** The user who is logged in. Of some of his rights the servers may say nothing: they are neither given nor denied. */
export interface UserInfo {
  readonly id: string
  readonly name: string
  readonly picture: string
  readonly level: number
  /** Known when the number is told, verified or not. */
  mobile: string
  hasVerifiedMobile: boolean
  readonly realName: string
  readonly idCard: string
  /** His name and his identity card have been checked. */
  readonly isIdentified: boolean
  readonly isLegal: boolean
  hasPaymentPassword: boolean | undefined
  /** Payments ask for that password. */
  readonly locksPayments: boolean
  /** He may ask money for what he writes. */
  readonly mayCharge: boolean | undefined
  readonly mayAddPictures: boolean
}

/** Who uses the app now. Only the functions of `session.ts` change who that is. */
class Session extends Controller {
  /** There from the moment the servers gave it; requests carry it before the record has arrived. */
  access_token = ''
  userInfo: UserInfo | undefined
  /** How his account stands; it comes a little later than his record. */
  account: Account | undefined

  get isLogin() {
    return this.userInfo !== undefined
  }
  get userId() {
    return this.userInfo?.id ?? ''
  }
}
export const session = new Session()
