import type { getComingPeriods, getHeldNumbers } from '../src/numbers/confirm/api'
import type { Drums } from '../src/lotteries/lotteries'
import type { generate, getHistory, getOwnNumbers, getOwnPosts, getPosts, getWins } from '../src/lucky/api'
import type { LuckyInput } from '../src/lucky/input'
import { needUser, pageOf, pass, perWorld, refuse, type Area, type AnswerOf, type Request } from './answer'
import { zonesOf } from './trends/charts'
import type { World } from './world'
import type { Draw, NumberLottery } from './world/draws'
import { prizeFor } from './world/prizes'
import type { Random } from './world/random'
import { DAY, dayOf, timeText } from './world/time'

// ---- numbers that come from a day or a number ----

interface Drum {
  lucky: readonly string[]
  diff: readonly string[]
}
type Tagged = readonly (readonly [number: string, tag: 'l' | 'd'])[]
interface TaggedNumbers {
  red: Tagged
  blue: Tagged
}

const SIZES = { SSQ: [6, 1], SuperLotto: [5, 2] } as const

/** Up to three numbers of a drum come from the input, the others from lot. */
function drawn(input: string, numbers: readonly string[], size: number, random: Random): Drum {
  const parts = (input.match(/\d{1,2}/g) ?? []).map(Number)
  const found = parts.map(
    (part, at) => numbers[(part * (at + 1) - 1 + numbers.length) % numbers.length] ?? '',
  )
  const lucky = [...new Set(found)].slice(0, Math.min(3, size))
  const others = numbers.filter(number => !lucky.includes(number))
  return { lucky, diff: random.some(others, size - lucky.length) }
}
function made(lottery: Drums, input: string, random: Random) {
  const [red, blue] = zonesOf(lottery)
  const [reds, blues] = SIZES[lottery]
  return {
    Red: drawn(input, red?.numbers ?? [], reds, random),
    Blue: drawn(input, blue?.numbers ?? [], blues, random),
  }
}

/** As plans tell what they hold. */
function tagged({ Red, Blue }: ReturnType<typeof made>): TaggedNumbers {
  const tag = ({ lucky, diff }: Drum): Tagged =>
    [...lucky.map(number => [number, 'l'] as const), ...diff.map(number => [number, 'd'] as const)].toSorted(
      ([one], [other]) => Number(one) - Number(other),
    )
  return { red: tag(Red), blue: tag(Blue) }
}

const hit = ({ red, blue }: TaggedNumbers, { lottery, zones }: Draw) => {
  const [reds = 0, blues = 0] = [red, blue].map(
    (numbers, at) => numbers.filter(([number]) => zones[at]?.includes(Number(number))).length,
  )
  return prizeFor(lottery, reds, blues)
}
function historyOf(numbers: TaggedNumbers, lottery: Drums, { draws }: World) {
  const prizes = draws.past(lottery, 250).map(draw => hit(numbers, draw))
  const won = prizes.filter(Boolean)
  return `历史中奖${won.length}次，最高奖金${Math.max(0, ...won)}元`
}

const turnOf = perWorld(() => ({ count: 0 }))
function newLine({ params, world }: Request): AnswerOf<typeof generate> {
  const lottery = params.lotteryType as Drums
  const input = params.luckyNum ?? ''
  const line = made(lottery, input, world.random.part(`lucky/${input}/${turnOf(world).count++}`))
  return {
    ...line,
    LotteryNo: world.draws.current(lottery).no,
    history: historyOf(tagged(line), lottery, world),
  }
}

// ---- numbers that users hold ----

interface Held extends LuckyInput {
  id: number
  userId: string
  lottery: Drums
  numbers: TaggedNumbers
  since: Date
  until: Date
}

const heldOf = perWorld((world): Held[] => {
  const hold = (
    id: number,
    userId: string,
    lottery: Drums,
    input: LuckyInput,
    from: number,
    to: number,
  ): Held => ({
    ...input,
    id,
    userId,
    lottery,
    numbers: tagged(made(lottery, input.luckyNum, world.random.part(`held/${id}`))),
    since: new Date(world.now.getTime() + from * DAY),
    until: new Date(world.now.getTime() + to * DAY),
  })
  const day = { luckyType: 'Day', luckyNum: '2016_05_20' } as const
  const number = { luckyType: 'Num', luckyNum: "5_2_''" } as const
  return [
    hold(1, '1001', 'SSQ', day, -100, 200),
    hold(2, '1001', 'SuperLotto', number, -75, -40),
    ...world.users.experts
      .slice(0, 8)
      .map(({ id }, at) =>
        hold(at + 3, id, at % 3 === 1 ? 'SuperLotto' : 'SSQ', at % 2 ? day : number, -9 * (at + 1), 90),
      ),
  ]
})

const daysOf = ({ since }: Held, { now }: World) => Math.floor((now.getTime() - since.getTime()) / DAY)

function ownNumbers(request: Request): AnswerOf<typeof getOwnNumbers> {
  const { id } = needUser(request)
  const { world, params } = request
  const held = heldOf(world)
    .filter(({ userId }) => userId === id)
    .toReversed()
  return {
    count: held.length,
    maxpage: Math.ceil(held.length / Number(params.size)),
    page: params.page,
    list: pageOf(held, request).map(one => ({
      lucky_id: one.id,
      lucky_type: one.luckyType,
      lucky_num: one.luckyNum,
      lottery_type: one.lottery,
      isHold: one.until > world.now ? 1 : 0,
      holdDay: daysOf(one, world),
      wager: one.numbers,
    })),
  }
}

function holdHistory(request: Request): AnswerOf<typeof getHistory> {
  needUser(request)
  const { world, params } = request
  const held = heldOf(world).find(({ id }) => String(id) === params.luckyId)
  if (!held) throw refuse(41, '没有找到您的号码')
  const draws = world.draws
    .past(held.lottery, 200)
    .filter(({ drawnAt }) => drawnAt >= held.since && drawnAt <= held.until)
  const monthOf = ({ drawnAt }: Draw) => dayOf(drawnAt).slice(0, 7)
  const months = [...new Set(draws.map(monthOf))]
  const month = params.month || months[0]
  const ticket = world.tickets.of(held.userId).find(({ lotteryType }) => lotteryType === held.lottery)
  const list = draws
    .filter(draw => monthOf(draw) === month)
    .map((draw, at) => {
      const wasMissed = at % 7 === 5
      const prize = wasMissed ? 0 : hit(held.numbers, draw)
      return {
        lottery_no: draw.no,
        prize: prize ? `中奖${prize}元` : '--',
        GoodsInfo: wasMissed ? '未购买' : prize ? '已派奖' : '未中奖',
        lottery_id: wasMissed ? '' : (ticket?.id ?? ''),
        is_buy_prize: wasMissed ? 0 : prize ? 2 : 1,
      }
    })
  return { holdNos: draws.length, months, list }
}

/** Whoever has a plan made for numbers of his own holds them from then on. */
function keepNumbers(request: Request) {
  const { params, world } = request
  if (params.activity_id !== 'mynum' || !request.user) return pass
  const held = heldOf(world)
  held.push({
    id: held.length + 1,
    userId: request.user.id,
    luckyType: params.luckyType as Held['luckyType'],
    luckyNum: params.luckyNum ?? '',
    lottery: params.LotteryType as Drums,
    numbers: JSON.parse(params.wager ?? '{}') as TaggedNumbers,
    since: world.now,
    until: new Date(world.now.getTime() + 7 * DAY),
  })
  return pass
}

function numbersOfUser({ params, world }: Request): AnswerOf<typeof getHeldNumbers> {
  const held = heldOf(world).findLast(({ userId }) => userId === params.user_id)
  if (!held) throw refuse(42, '该用户还没有守号')
  return {
    lottery_type: held.lottery,
    wager: held.numbers,
    holdDay: daysOf(held, world),
    history: historyOf(held.numbers, held.lottery, world),
  }
}

// ---- what they would do if they won ----

const DREAMS = [
  '先把房贷还清，再带爸妈去一次三亚，让他们看看海。',
  '给老家的小学捐一个图书馆，剩下的开一家自己的小彩店。',
  '辞职一年，骑车去西藏，回来再想工作的事。',
  '买十张世界杯决赛的票，请一直一起看球的兄弟们去现场！',
  '存起来，谁也不告诉，照常上班，偶尔打车。',
  '给老婆换辆车，给儿子换台电脑，给自己换双球鞋。',
  '继续守我的号，说不定还能再中一次。',
  '开一家只放球赛的面馆，进球全场免单。',
]
const postsOf = perWorld(world =>
  Array.from({ length: 25 }, (_, at) => {
    const user = world.users.experts[at % 12]
    const time = new Date(world.now.getTime() - (at * 5 + 1) * 3_000_000)
    const answer = world.users.experts[(at % 7) + 2]
    return {
      tid: 9100 - at,
      user_id: user?.id ?? '',
      author: user?.name ?? '',
      user_img: user?.avatar,
      datelinestr: timeText(time).slice(5, 16),
      subject: `${time.getTime()}${at % 3 ? '#1' : ''}`,
      title: '如果我中了1000万',
      sub_message: DREAMS[at % DREAMS.length] ?? '',
      replies: at % 4 === 1 ? 3 : 0,
      ...(at % 4 === 1 && answer && { reply: { author: answer.name, message: '好运！到时候记得请客。' } }),
    }
  }),
)
const BOARD = '112'

function boardPosts(request: Request): AnswerOf<typeof getPosts> | typeof pass {
  const { params, world } = request
  if (params.fid !== BOARD) return pass
  const posts = postsOf(world)
  return { count: posts.length, page: params.page, lists: pageOf(posts, request) }
}
function ownPosts(request: Request): AnswerOf<typeof getOwnPosts> {
  const { id } = needUser(request)
  const own = postsOf(request.world).filter(({ user_id }) => user_id === id)
  return { threadcount: own.length, page: request.params.page, threadlist: pageOf(own, request) }
}
function addPost(request: Request) {
  const { id, name, avatar } = needUser(request)
  const { params, world } = request
  postsOf(world).unshift({
    tid: 9100 + postsOf(world).length,
    user_id: id,
    author: name,
    user_img: avatar,
    datelinestr: timeText(world.now).slice(5, 16),
    subject: params.subject ?? '',
    title: '如果我中了1000万',
    sub_message: params.message ?? '',
    replies: 0,
  })
  return {}
}

/** What users have won with the numbers that they had pulled. */
const wins = ({ world }: Request): AnswerOf<typeof getWins> =>
  [3000, 200, 200, 10].map((raw_prize, at) => ({
    UserName: world.users.experts[at + 1]?.name ?? '',
    raw_prize,
  }))

const comingPeriods = ({ params, world }: Request): AnswerOf<typeof getComingPeriods> =>
  world.draws.coming(params.LotteryType as NumberLottery, Number(params.NextNum)).map(({ no }) => no)

export default {
  'mc.data.schedule.GetfultureSchedule': comingPeriods,
  'mc.data.stat.pass': wins,
  'mc.user.mynum.GenerateNum': newLine,
  'mc.user.mynum.GetNumList': ownNumbers,
  'mc.user.mynum.GetHoldList': holdHistory,
  'mc.buy.deal.createPlan': keepNumbers,
  'mc.forum.forum.getMyNumInfo': numbersOfUser,
  'mc.forum.forum.getforumdispaly': boardPosts,
  'mc.forum.user.getmythreadlist': ownPosts,
  'mc.forum.user.postthread': addPost,
} satisfies Area
