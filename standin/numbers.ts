/*
 * Answers the requests for the number lotteries, from the period on sale, past draws and
 * statistics to the buying of tickets and plans. The reading handlers take their draws from the
 * request's world and reshape them. The purchases meet in `addTicket`, which checks the period,
 * works out the money and stores the ticket. A plan takes two calls in order: `describePlan` keeps
 * the request under a key, and `makePlan` uses that key to buy the first ticket and store the
 * plan.
 */
import type {
  getIsSettled,
  getLost,
  getPastDraws,
  getPrizes,
  getQuickDraws,
  getSchedule,
} from '../src/numbers/api'
import type { createDslKey, createPlan, holdTicket, saveProject } from '../src/numbers/confirm/api'
import { needUser, perWorld, refuse, type Area, type AnswerOf, type Request } from './answer'
import { numbersPrice } from './tickets/numbers'
import { plansOf } from './tickets/plans'
import { HISTORY, missingIn, trendOf, zonesOf } from './trends/charts'
import { two, type Draw, type NumberLottery } from './world/draws'
import { clockOf, dayOf, timeText, weekdayName } from './world/time'

/**
 * `LotteryType` wins when both names are sent. The cast checks nothing, so an unknown lottery goes
 * on to the draws as it is.
 */
const lotteryOf = ({ params }: Request) => (params.LotteryType ?? params.type) as NumberLottery
/**
 * For these lotteries `pastDraws` keeps the zones apart and pads the numbers; the others get one
 * flat list of digits.
 */
const FIRST_BALLS: readonly string[] = ['SSQ', 'SuperLotto']

const periodOf = ({ no, closes, drawnAt }: Draw, now: Date) => ({
  LotteryNo: no,
  EndTime: timeText(closes),
  Status: 2,
  desc: `${dayOf(drawnAt) === dayOf(now) ? '今天' : weekdayName(drawnAt)}${clockOf(drawnAt)}开奖`,
})

/** The period on sale. Of the quick lottery also the one before, and the servers' time. */
function schedule(request: Request): AnswerOf<typeof getSchedule> {
  const { draws, now } = request.world
  const lottery = lotteryOf(request)
  const draw = draws.current(lottery)
  const period = periodOf(draw, now)
  const jackpot = draws.jackpot(lottery)
  // The second figure counts started units of ten million: a jackpot of 25,000,000 gives 3.
  const pool = { PoolPrize: jackpot, CleanPoolPrizeMul: Math.ceil(jackpot / 1e7) }
  if (lottery !== 'GDSYY') return { [lottery]: [{ ...period, ...(request.params.PoolPrize && pool) }] }
  const [last] = draws.closed(lottery)
  // `Status` has to come after the spread to replace the 2 from `periodOf`. A period can be closed
  // but not yet drawn, and its result stays empty until the time of the draw.
  const before = last && {
    ...periodOf(last, now),
    Status: 3,
    LotteryResult: last.drawnAt <= now ? last.zones.flat().map(two).join(',') : '',
  }
  return { [lottery]: [{ ...period, MachineTime: timeText(now) }, ...(before ? [before] : [])] }
}

/** For how many draws each ball has been missing. */
function missing(request: Request): AnswerOf<typeof getLost> {
  const lottery = lotteryOf(request)
  const draws = request.world.draws.past(lottery, HISTORY)
  // `missingIn` gives a series for each ball of a zone, and its last entry is the present count,
  // or 0 when there are no draws. A lottery with a single zone leaves `blue` empty.
  const [red = {}, blue = {}] = zonesOf(lottery).map(zone => {
    const counts = missingIn(zone, draws).map(counts => counts.at(-1) ?? 0)
    return Object.fromEntries(zone.numbers.map((number, at) => [number, counts[at] ?? 0]))
  })
  return { red, blue }
}

function pastDraws(request: Request): AnswerOf<typeof getPastDraws> {
  const lottery = lotteryOf(request)
  // `toReversed` makes a new array, so the list that `past` returned keeps its order. The trial
  // result of 3D is derived from the real one digit by digit: 4 becomes 1, as 4 * 7 + 3 is 31.
  return request.world.draws
    .past(lottery, Number(request.params.queryCount))
    .toReversed()
    .map(({ no, zones }) => ({
      lotteryNo: no,
      lotteryResult: FIRST_BALLS.includes(lottery)
        ? zones.map(zone => zone.map(two))
        : zones.flat().map(String),
      ...(lottery === '3D' && { tryResult: zones.flat().map(digit => String((digit * 7 + 3) % 10)) }),
    }))
}

/** The quick lottery's draws as rows of eleven numbers, under a row of totals. */
function trend({ params, world }: Request): AnswerOf<typeof getQuickDraws> {
  const rows = trendOf('GDSYY', Number(params.queryCount), world).trend.map(({ p, d }) => ({
    p: String(p),
    d: { 1: d[1]?.[0]?.map(cell => String(cell).replace('x', '-')) },
  }))
  // The empty row stands in the place of the totals, ahead of the draws.
  return [{ p: '', d: {} }, ...rows]
}

function result({ params, world }: Request): AnswerOf<typeof getIsSettled> {
  const draw = world.draws.byNo('GDSYY', params.LotteryNo ?? '')
  // A number that is not found is treated like a draw still to come: no result, and `N`.
  const isOver = draw !== undefined && draw.drawnAt <= world.now
  return { LotteryResult: isOver ? draw.zones.flat().map(two).join(',') : '', PrizeOk: isOver ? 'Y' : 'N' }
}

// ---- tickets ----

function addTicket(request: Request, userId: string) {
  const { world, params } = request
  const { LotteryType = '', LotteryNo = '', WagerStore = '', WagerType = '' } = params
  // Just the period now on sale is accepted. The check comes before anything is stored, so a
  // refused purchase leaves no ticket behind.
  if (world.draws.current(lotteryOf(request)).no !== LotteryNo) throw refuse(-1016, '本期已停售，请重新选号')
  const multiple = Number(params.MultiNum ?? params.WagerMultiple)
  // `money` is the price of the picks times the multiple: picks priced at 4 with a multiple of 3
  // cost 12. The parameters are kept whole in `sent`.
  return world.tickets.add({
    userId,
    lotteryType: LotteryType,
    lotteryNo: LotteryNo,
    picks: WagerStore,
    passType: '',
    bankers: '',
    multiple,
    money: numbersPrice(WagerStore, WagerType) * multiple,
    manner: Number(params.Manner) || 0,
    sent: params,
  })
}

/** Plans that have been described but not made yet, by their key. */
const draftsOf = perWorld(() => new Map<string, Request>())

function describePlan(request: Request): AnswerOf<typeof createDslKey> {
  needUser(request)
  const drafts = draftsOf(request.world)
  // Keys count up as k1, k2 and so on. They stay unique because drafts are not removed, even after
  // a plan has been made from them; deleting one would let the next key repeat an existing one.
  const key = { dsl_key: `k${drafts.size + 1}`, dsl_version: 3 }
  drafts.set(key.dsl_key, request)
  return key
}

/** Makes the plan, whose first ticket is bought at once. */
function makePlan(request: Request): AnswerOf<typeof createPlan> {
  const { id } = needUser(request)
  const { world, params } = request
  const draft = draftsOf(world).get(params.dsl_key ?? '')
  if (!draft) throw refuse(31, '计划不存在')
  const { LotteryType = '', Periods, Multiple = '1', StopType, BuyMethod } = draft.params
  // The draft's multiple is passed as `MultiNum`, the name that `addTicket` looks at first. The
  // period is checked now, not when the plan was described, and a refusal throws before the plan
  // is stored.
  const ticket = addTicket({ ...draft, params: { ...draft.params, MultiNum: Multiple } }, id)
  // The price of the plan is that of its first ticket. Any `StopType` other than `Hit` counts as
  // `over`.
  const plan = plansOf(world).add({
    userId: id,
    lotteryType: LotteryType,
    periods: Number(Periods),
    madeAt: world.now,
    price: ticket.money,
    tickets: [ticket],
    isSaved: BuyMethod === 'Save',
    stopsAt: StopType === 'Hit' ? 'Hit' : 'over',
  })
  return { PlanId: plan.id }
}

/**
 * Doesn't ask for a user, unlike the direct purchase, and hands back just the id of the stored
 * ticket.
 */
const hold = (request: Request): AnswerOf<typeof holdTicket> => ({ WagerID: addTicket(request, '').id })

export default {
  'mc.data.schedule.getSchedule': schedule,
  '/lottery/data/lost/': missing,
  // The usual prizes hold.
  'mc.data.schedule.getLotteryStatus': (): AnswerOf<typeof getPrizes> => ({
    prize: [{ prize_level: 0, prize: 0 }],
  }),
  'mc.data.chart.GetNumTrendData': pastDraws,
  'mc.data.chart.getTrendData': trend,
  'mc.data.schedule.getInfo': result,
  'mc.trade.lottery.process': (request): AnswerOf<typeof saveProject> => ({
    projectId: addTicket(request, needUser(request).id).id,
  }),
  'mc.trade.buy.numProcess': hold,
  'mc.trade.buy.numFastProcess': hold,
  'mc.buy.deal.createDslKey': describePlan,
  'mc.buy.deal.createPlan': makePlan,
} satisfies Area
