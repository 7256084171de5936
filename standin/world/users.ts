import { createHash } from 'node:crypto'
import type { Random } from './random'

/** A user as the servers know him; `record` is what they tell himself. */
export interface User {
  id: string
  name: string
  mobile: string
  /** As the app has sent it: typed, or its digest. */
  password: string
  avatar: string
  /** Yuan, without what has come of itself: `balanceOf` knows that. */
  balance: number
  bonus: number
  unread: number
  /** Who he follows. */
  follows: Set<string>
  /** The world tells of him; of the demo user, and of whoever has registered since, it knows nothing. */
  isExpert: boolean
  record: UserRecord
}
interface UserRecord {
  UserID: string
  UserName: string
  Avatar: string
  Mobile: string
  IsAuthMobile: 'Y' | 'N'
  IsSetDealPass: 'Y' | 'N'
  /** "Y": payments from the balance ask for the payment password. */
  PayLock: 'Y' | 'N'
  /** Whether he may ask for money, and show pictures. */
  isFee: 'Y' | 'N'
  authPicture: 'Y' | 'N'
  RealName: string
  IdCard: string
  level: string
}

export const DEMO_MOBILE = '13800138000'

const NAMES = [
  '竞彩老张',
  '绿茵观察员',
  '红单小王子',
  '北极星',
  '清风徐来',
  '大连球迷老李',
  '数据控阿明',
  '周末看球',
  '稳胆先生',
  '四月的雨',
  '篮下之王',
  '江南彩友',
]

export const digest = (text: string) => createHash('md5').update(text).digest('hex')
/** What log-ins and payments are compared with, whichever way a password is kept. */
export const digestOf = (password: string) => (/^[0-9a-f]{32}$/.test(password) ? password : digest(password))

/** Of what he said of his last ten matches, how much came in. */
export const hitsOf = ({ id }: User) => 5 + (Number(id) % 5)
/** How he is introduced; nothing is known of those who are no experts. */
export const hitsText = (user: User) => (user.isExpert ? `近10场命中${hitsOf(user)}场` : '')
export const aboutOf = (user: User) => (user.isExpert ? `足球专栏作者，${hitsText(user)}` : '')
/** Percent. */
export const luckOf = ({ id }: User) => 52 + ((Number(id) * 17) % 45)
/** 1 for those whom the app marks as verified. */
export const levelOf = ({ id, isExpert }: User) => (isExpert && Number(id) % 4 === 0 ? 1 : 0)

/** A user as most lists name him. */
export const authorOf = ({ id, name, avatar }: User) => ({
  user_id: id,
  user_name: name,
  user_avatar: avatar,
})

const tokenOf = ({ id }: User) => `token-${id}`

export class Users {
  readonly all: User[]
  readonly demo: User
  readonly experts: readonly User[]
  private readonly ended = new Set<string>()
  private readonly codes = new Map<string, string>()

  constructor(
    private readonly random: Random,
    private readonly tell: (line: string) => void,
  ) {
    const experts = NAMES.map((name, i) => this.make(1002 + i, name, `1390000${1002 + i}`, true))
    const taste = random.part('follows')
    for (const user of experts) {
      const others = taste.some(experts, taste.whole(2, 8)).filter(other => other !== user)
      for (const { id } of others) user.follows.add(id)
    }
    const demo = (this.demo = this.make(1001, '开心彩民', DEMO_MOBILE))
    demo.unread = 3
    demo.balance = 1286.5
    demo.bonus = 20
    Object.assign(demo.record, { isFee: 'Y', authPicture: 'Y' })
    for (const { id } of experts.slice(0, 4)) demo.follows.add(id)
    for (const fan of experts.slice(-3)) fan.follows.add(demo.id)
    this.experts = experts
    this.all = [demo, ...experts]
  }

  byId(id: string | undefined) {
    return this.all.find(user => user.id === id)
  }
  /** Who follows a user. */
  fansOf({ id }: User) {
    return this.all.filter(({ follows }) => follows.has(id))
  }
  byMobile(mobile: string | undefined) {
    return this.all.find(user => user.mobile === mobile)
  }
  byName(name: string | undefined) {
    return this.all.find(user => user.name === name)
  }
  /** Tokens name their users, so that nobody is logged out when the servers start anew. */
  byToken(token: string) {
    return this.ended.has(token) ? undefined : this.all.find(user => tokenOf(user) === token)
  }

  /** Gives the token that the app sends from now on. */
  logIn(user: User): string {
    this.ended.delete(tokenOf(user))
    return tokenOf(user)
  }
  logOut(user: User) {
    this.ended.add(tokenOf(user))
  }

  /** Sends an SMS code; the demo user's is always 123456. */
  sendCode(mobile: string) {
    const code = mobile === DEMO_MOBILE ? '123456' : String(this.random.whole(100000, 999999))
    this.codes.set(mobile, code)
    this.tell(`SMS to ${mobile}: ${code}`)
  }
  isCode(mobile: string | undefined, code: string | undefined) {
    return mobile !== undefined && code !== undefined && this.codes.get(mobile) === code
  }

  register(name: string, mobile: string, password: string): User {
    const user = this.make(1001 + this.all.length, name, mobile)
    user.password = password
    this.all.push(user)
    return user
  }

  private make(number: number, name: string, mobile: string, isExpert = false): User {
    const id = String(number)
    const avatar = `/pictures/avatar-${(number % 8) + 1}.svg`
    return {
      id,
      name,
      mobile,
      password: 'demo123',
      avatar,
      balance: 0,
      bonus: 0,
      unread: 0,
      follows: new Set(),
      isExpert,
      record: {
        UserID: id,
        UserName: name,
        Avatar: avatar,
        Mobile: mobile,
        IsAuthMobile: 'Y',
        IsSetDealPass: 'Y',
        PayLock: 'Y',
        isFee: 'N',
        authPicture: 'N',
        RealName: '',
        IdCard: '',
        level: '3',
      },
    }
  }
}
