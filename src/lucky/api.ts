import { isDrums, type Drums } from '@/lotteries/lotteries'
import { readLine, type TaggedNumbers } from '@/numbers/confirm/api'
import { author } from '@/readers/author'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import {
  after,
  answered,
  askMethod,
  bare,
  channel,
  device,
  httpLog,
  nothing,
  post,
  postToRead,
  user,
  type Answer,
} from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { readDrawn, type DrawnWire, type LuckyInput } from './input'

/**
 * Something of the user's own. A guest has nothing, and neither has whoever the servers no longer know. Failures
 * are logged under `name`.
 */
function own<T, W>(name: string, ask: () => Answer<T, W>, none: T): Answer<T, W> {
  if (!session.access_token) return answered(bare(none))
  return after(ask(), reply => {
    httpLog(name, reply)
    return reply.ok || reply.code === undefined ? reply : bare(none)
  })
}

// ---- pulled numbers ----

const readWin = (it: Wire<'UserName' | 'raw_prize'>) => ({
  name: text(it.UserName),
  /** Yuan. */
  prize: number(it.raw_prize) ?? 0,
})
export type Win = ReturnType<typeof readWin>
/** What others have won in the last period with numbers that they had pulled. */
export const getWins = (LotteryType: Drums) =>
  askMethod(
    'mc.data.stat.pass',
    { LotteryType, ...user() },
    (wins: Many<WireOf<typeof readWin>>) => list(wins, readWin),
    { quiet: true },
  )

// ---- numbers of one's own ----

/** One line of numbers that come from a day or a number, and from lot. */
export const generate = (lotteryType: Drums, { luckyType, luckyNum }: LuckyInput) =>
  askMethod(
    'mc.user.mynum.GenerateNum',
    { luckyType, luckyNum, lotteryType },
    (it: Wire<'LotteryNo' | 'history'> & DrawnWire) => {
      const numbers = readDrawn(lotteryType, it)
      const issue = text(it.LotteryNo)
      return issue && numbers.red.length > 0 ? { issue, history: text(it.history), numbers } : undefined
    },
    post,
  )

type OwnWire = Wire<'lucky_id' | 'lucky_type' | 'lucky_num' | 'lottery_type' | 'isHold' | 'holdDay'> & {
  readonly wager?: Maybe<TaggedNumbers>
}
function readOwn(it: OwnWire) {
  const lottery = text(it.lottery_type)
  const numbers = one(it.wager, readLine)
  if (!isDrums(lottery) || !numbers?.red.length) return undefined
  return {
    id: text(it.lucky_id),
    luckyType: it.lucky_type === 'Num' ? ('Num' as const) : ('Day' as const),
    luckyNum: text(it.lucky_num),
    lottery,
    numbers,
    /** He bets on them now, too. */
    isHeld: flag(it.isHold),
    days: number(it.holdDay) ?? 0,
  }
}
/** Numbers that the user bets on in many periods, or has once. */
export type OwnNumbers = Exclude<ReturnType<typeof readOwn>, undefined>

const GET_NUMBERS = 'mc.user.mynum.GetNumList'
export const getOwnNumbers = (page: number) =>
  own(
    GET_NUMBERS,
    () =>
      askMethod(
        GET_NUMBERS,
        { page, size: 10, ...user() },
        (it: Wire<'count' | 'maxpage' | 'page'> & { readonly list?: Many<OwnWire> }) => ({
          count: number(it.count) ?? 0,
          pages: number(it.maxpage) ?? 0,
          page: number(it.page) ?? page,
          rows: list(it.list, readOwn),
          isKnown: true,
        }),
      ),
    // He may have some, but nobody knows who he is.
    { count: 0, pages: 0, page, rows: [], isKnown: false },
  )

const OUTCOMES = ['none', 'bought', 'won'] as const
const readHeldPeriod = (it: Wire<'lottery_no' | 'prize' | 'GoodsInfo' | 'lottery_id' | 'is_buy_prize'>) => ({
  issue: text(it.lottery_no),
  prize: text(it.prize),
  state: text(it.GoodsInfo),
  /** Empty when there was none. */
  ticket: text(it.lottery_id),
  outcome: OUTCOMES[number(it.is_buy_prize) ?? 0] ?? 'none',
})
/** A period in which they were held. */
export type HeldPeriod = ReturnType<typeof readHeldPeriod>

const readHistory = (
  it: Wire<'holdNos'> & { readonly months?: Many<Raw>; readonly list?: Many<WireOf<typeof readHeldPeriod>> },
) => ({
  /** How many periods there are in all. */
  count: number(it.holdNos) ?? 0,
  /** "2026-12", the newest first. */
  months: list(it.months, text),
  periods: list(it.list, readHeldPeriod),
})
export type History = ReturnType<typeof readHistory>
/** The periods of one month; without one, of the newest. */
export const getHistory = ({ id, lottery }: OwnNumbers, month: string) =>
  askMethod('mc.user.mynum.GetHoldList', { luckyId: id, month, lotteryType: lottery, ...user() }, readHistory)

// ---- what users would do if they won ----

const BOARD = 112
const PAGE = 10
type PostWire = Wire<
  'tid' | 'user_id' | 'author' | 'user_img' | 'datelinestr' | 'subject' | 'title' | 'sub_message' | 'replies'
> & { readonly reply?: Maybe<Wire<'author' | 'message'>> }
const readPost = (it: PostWire) => ({
  id: text(it.tid),
  author: author(it.user_id, it.author, it.user_img),
  time: text(it.datelinestr),
  /** The subject is when it was written; its author marks there that he shows his numbers. */
  showsNumbers: text(it.subject).includes('#1'),
  title: text(it.title),
  text: text(it.sub_message),
  replies: number(it.replies) ?? 0,
  answer: one(it.reply, answer =>
    answer.author ? { name: text(answer.author), text: text(answer.message) } : undefined,
  ),
})
export type Post = ReturnType<typeof readPost>

/** One page of a list of posts. */
const postsOf = (count: Raw, page: Raw, posts: Many<PostWire>) => ({
  pages: Math.ceil((number(count) ?? 0) / PAGE),
  page: number(page),
  rows: list(posts, readPost),
})
const now = () => ({ now_user_id: session.userId })

export const getPosts = (page: number) =>
  askMethod(
    'mc.forum.forum.getforumdispaly',
    { from: 'mynum', fid: BOARD, page, page_num: PAGE, ...channel(), ...now() },
    (it: Wire<'count' | 'page'> & { readonly lists?: Many<PostWire> }) =>
      postsOf(it.count, it.page, it.lists),
  )

export const getOwnPosts = (page: number) =>
  own(
    'mc.forum.forum.getMyThreadList',
    () =>
      askMethod(
        'mc.forum.user.getmythreadlist',
        { fid: BOARD, viewtype: 'thread', page, size: PAGE, ...now(), ...user() },
        (it: Wire<'threadcount' | 'page'> & { readonly threadlist?: Many<PostWire> }) =>
          postsOf(it.threadcount, it.page, it.threadlist),
        postToRead,
      ),
    postsOf(0, page, []),
  )

export const publishPost = (subject: string, message: string) =>
  askMethod(
    'mc.forum.user.postthread',
    { fid: BOARD, subject, message, ...channel(), ...device(), ...user() },
    nothing,
    post,
  )
