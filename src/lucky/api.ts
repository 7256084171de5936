import type { TaggedNumbers } from '@/numbers/confirm/api'
import {
  bare,
  callMethod,
  channel,
  device,
  envelope,
  httpLog,
  user,
  type Reply,
} from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import type { Numeric } from '@/shell/requests/values'
import type { Drums } from '@/lotteries/lotteries'
import type { DrawnNumbers, LuckyInput } from './input'

/** A guest has nothing of his own, and the servers refuse to look for it. Failures are logged under `name`. */
async function own<T>(name: string, ask: () => Promise<Reply<T>>, nothing: T): Promise<Reply<T>> {
  if (!session.access_token) return bare(nothing)
  const reply = await ask()
  httpLog(name, reply)
  return reply
}

// ---- pulled numbers ----

export interface Win {
  UserName: string
  /** Yuan. */
  raw_prize: Numeric
}
/** What others have won in the last period with numbers that they had pulled. */
export const getWins = (LotteryType: Drums) =>
  callMethod<readonly Win[]>('mc.data.stat.pass', { LotteryType, ...user() }, { quiet: true })

// ---- numbers of one's own ----

/** One line of numbers that come from a day or a number, and from lot. */
export const generate = (lotteryType: Drums, { luckyType, luckyNum }: LuckyInput) =>
  callMethod<{ LotteryNo: string; history: string; Red: DrawnNumbers; Blue: DrawnNumbers }>(
    'mc.user.mynum.GenerateNum',
    { luckyType, luckyNum, lotteryType },
    { post: true },
  )

/** Numbers that the user bets on in many periods, or has once. */
export interface OwnNumbers {
  lucky_id: Numeric
  lucky_type: LuckyInput['luckyType']
  lucky_num: string
  lottery_type: Drums
  /** 1: now, too. */
  isHold: Numeric
  holdDay: Numeric
  wager?: Partial<TaggedNumbers>
}
export interface OwnNumbersPage {
  count: Numeric
  maxpage: Numeric
  page: Numeric
  list: readonly OwnNumbers[]
}
const GET_NUMBERS = 'mc.user.mynum.GetNumList'
export const getOwnNumbers = (page: number) =>
  own(GET_NUMBERS, () => callMethod<OwnNumbersPage>(GET_NUMBERS, { page, size: 10, ...user() }), {
    count: 0,
    maxpage: 0,
    page,
    list: [],
  })

/** A period in which they were held. */
export interface HeldPeriod {
  lottery_no: string
  prize: string
  GoodsInfo: string
  /** The ticket; empty when there was none. */
  lottery_id: string
  /** 0 nothing was bought, 1 bought, 2 won. */
  is_buy_prize: Numeric
}
export interface History {
  /** How many periods there are in all. */
  holdNos: Numeric
  /** "2026-12", the newest first. */
  months: readonly string[]
  list: readonly HeldPeriod[]
}
/** The periods of one month; without one, of the newest. */
export const getHistory = ({ lucky_id, lottery_type }: OwnNumbers, month: string) =>
  callMethod<History>('mc.user.mynum.GetHoldList', {
    luckyId: lucky_id,
    month,
    lotteryType: lottery_type,
    ...user(),
  })

// ---- what users would do if they won ----

const BOARD = 112
export interface Post {
  tid: Numeric
  user_id: Numeric
  author: string
  user_img?: string
  datelinestr: string
  /** When it was written; ends in "#1" if its author shows his numbers. */
  subject: string
  title: string
  sub_message: string
  replies: Numeric
  reply?: { author?: string; message?: string }
}
/** One page of a list of posts, and how many there are in all. */
export interface Posts {
  count: Numeric
  page: Numeric
  lists: readonly Post[]
}
const now = () => ({ now_user_id: session.userId })

export const getPosts = (page: number) =>
  callMethod<Posts>('mc.forum.forum.getforumdispaly', {
    from: 'mynum',
    fid: BOARD,
    page,
    page_num: 10,
    ...channel(),
    ...now(),
  })

/** The user's own ones come under other names. */
function ofThreads(body: unknown): Reply<Posts> {
  const reply = envelope<{ threadcount: Numeric; page: Numeric; threadlist: readonly Post[] }>(body)
  if (!reply.ok) return reply
  const { threadcount: count, page, threadlist: lists } = reply.info
  return { ...reply, info: { count, page, lists } }
}
export const getOwnPosts = (page: number) =>
  own(
    'mc.forum.forum.getMyThreadList',
    () =>
      callMethod(
        'mc.forum.user.getmythreadlist',
        { fid: BOARD, viewtype: 'thread', page, size: 10, ...now(), ...user() },
        { post: true, unwrap: ofThreads },
      ),
    { count: 0, page, lists: [] },
  )

export const publishPost = (subject: string, message: string) =>
  callMethod<unknown>(
    'mc.forum.user.postthread',
    { fid: BOARD, subject, message, ...channel(), ...device(), ...user() },
    { post: true },
  )
