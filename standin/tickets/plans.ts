import { getNameByType } from '../../src/lotteries/lotteries'
import { perWorld } from '../answer'
import type { World } from '../world'
import { two, type Draw, type NumberLottery } from '../world/draws'
import type { Ticket } from '../world/tickets'
import { DAY, timeText } from '../world/time'
import { DEMO_MOBILE } from '../world/users'
import { numbersPrice } from './numbers'
import { recordOf } from './record'
import { printed } from './submissions'
import type { PlanRecord } from './told'

/** A ticket that is bought anew in each of several periods. */
export interface Plan {
  id: string
  userId: string
  lotteryType: string
  periods: number
  madeAt: Date
  /** Yuan, for each period. */
  price: number
  /** One for each period so far; none if it was never paid. */
  tickets: Ticket[]
  /** Only kept, and paid in no period. */
  isSaved: boolean
  /** What ends it before its time: any prize, or so many yuan of profit. */
  stopsAt: 'Hit' | 'over' | { profit: number }
  guarantee?: string
  /** By its user, or because it has reached its end. */
  stoppedAt?: Date
}

const prizeOf = (ticket: Ticket, world: World) => Number(recordOf(ticket, world).prize) || 0
const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)
const wonBy = ({ tickets }: Plan, world: World) => sum(tickets.map(ticket => prizeOf(ticket, world)))
const spentOn = ({ isSaved, tickets }: Plan) => (isSaved ? 0 : sum(tickets.map(({ money }) => money)))

function hasReached(plan: Plan, world: World) {
  const won = wonBy(plan, world)
  const { stopsAt } = plan
  return stopsAt === 'Hit' ? won > 0 : stopsAt !== 'over' && won - spentOn(plan) >= stopsAt.profit
}

function buy(plan: Plan, ticket: Omit<Ticket, 'id'>, world: World) {
  const bought = world.tickets.add({ ...ticket, id: undefined })
  if (!plan.isSaved) printed(bought, world)
  plan.tickets.push(bought)
}

/** Yuan for the periods to come: set aside as long as it runs, and given back when it is stopped. */
export const restOf = ({ isSaved, tickets, periods, price }: Plan) =>
  isSaved || !tickets.length ? 0 : (periods - tickets.length) * price

export function stop(plan: Plan, world: World) {
  plan.stoppedAt ??= world.now
}

/** Buys the ticket of each period that has come since somebody looked, as soon as the one before is drawn. */
function goOn(plan: Plan, world: World) {
  for (;;) {
    const last = plan.tickets.at(-1)
    const draw = last && world.draws.byNo(last.lotteryType as NumberLottery, last.lotteryNo)
    if (!draw || draw.drawnAt > world.now || plan.stoppedAt) return
    if (plan.tickets.length === plan.periods || hasReached(plan, world)) return stop(plan, world)
    const { no } = world.draws.after(draw)
    buy(plan, { ...last, lotteryNo: no, madeAt: draw.drawnAt }, world)
  }
}

/** As the lists say it; "none" is one that was never paid. */
export const stateOf = ({ stoppedAt, tickets }: Plan) =>
  stoppedAt ? 'stop' : tickets.length ? 'run' : 'none'

const STATES = { run: '执行中', stop: '已停止', none: '未支付' }

/** A plan as its own page tells it; the lists tell less. */
export function planRecord(plan: Plan, world: World): PlanRecord {
  const { tickets, periods, price, stopsAt, guarantee } = plan
  return {
    create_time: timeText(plan.madeAt),
    lottery_cn: getNameByType(plan.lotteryType),
    count_no: periods,
    TotalMoney: price * periods,
    total_money: spentOn(plan),
    total_prize: wonBy(plan, world),
    total_num: tickets.length,
    progress: Math.round((100 * tickets.length) / periods),
    run_status_cn: STATES[stateOf(plan)],
    mc_compensate_str: guarantee,
    ...(typeof stopsAt === 'string'
      ? { stop_type: stopsAt }
      : { stop_type: 'profit', stop_where: { params: stopsAt } }),
    lottery_list: tickets
      .map((ticket, at) => {
        const prize = prizeOf(ticket, world)
        const isDrawn = recordOf(ticket, world).showTest === 2
        return {
          num: at + 1,
          lottery_no: ticket.lotteryNo,
          status: prize ? `中奖${prize}元` : isDrawn ? '未中奖' : '待开奖',
          lottery_id: ticket.id,
          money: ticket.money,
          color: prize ? 'red' : isDrawn ? 'gray' : 'blue',
        }
      })
      .toReversed(),
  }
}

const linesOf = (...lines: string[]) =>
  encodeURI(JSON.stringify(lines.map(wager => ({ Common: { wc: 1, wager } }))))
const DIGITS = linesOf('复式|3;5;8', '复式|0;4;7')
/** The blue ball of one draw is right. */
const ballsFor = (draw: Draw | undefined) =>
  linesOf(`|03,08,12,19,25,31|${two(draw?.zones[1]?.[0] ?? 7)}`, '|05,09,16,22,27,30|11')
/** What the demo user has planned; the first period of each lies so many draws back, and of one there was none. */
const PLANS: readonly (Pick<Plan, 'lotteryType' | 'periods' | 'stopsAt' | 'guarantee'> & {
  since: number
})[] = [
  { lotteryType: 'SSQ', periods: 5, stopsAt: 'over', since: 0 },
  { lotteryType: '3D', periods: 10, stopsAt: 'over', since: 31 },
  { lotteryType: 'SSQ', periods: 5, stopsAt: 'over', since: 8, guarantee: '包赚' },
  { lotteryType: 'SSQ', periods: 10, stopsAt: { profit: 500 }, since: 3 },
]

/** The plans of every user. */
export class Plans {
  private readonly all: Plan[] = []

  constructor(private readonly world: World) {
    const userId = world.users.byMobile(DEMO_MOBILE)?.id ?? ''
    for (const { since, ...terms } of PLANS) {
      const lotteryType = terms.lotteryType as NumberLottery
      const [second, first] = since ? world.draws.past(lotteryType, since).slice(-2) : []
      const picks = lotteryType === 'SSQ' ? ballsFor(second) : DIGITS
      const money = numbersPrice(picks)
      const madeAt = new Date((first?.closes ?? world.now).getTime() - (first ? 0.1 : 44) * DAY)
      const ticket = { userId, lotteryType, picks, money, madeAt, multiple: 1, manner: 0 }
      const rest = { passType: '', bankers: '', sent: { WagerType: 'P' } }
      const plan = this.add({
        ...terms,
        userId,
        madeAt,
        price: money,
        isSaved: false,
        tickets: [],
      })
      if (first) buy(plan, { ...ticket, ...rest, lotteryNo: first.no }, world)
    }
  }

  add(plan: Omit<Plan, 'id'>): Plan {
    const added = { ...plan, id: `Z${1001 + this.all.length}` }
    this.all.push(added)
    return added
  }
  find(id: string | undefined) {
    this.goOn()
    return this.all.find(plan => plan.id === id)
  }
  /** Brings all of them up to date. */
  goOn() {
    for (const plan of this.all) goOn(plan, this.world)
  }
  of(userId: string) {
    this.goOn()
    return this.all.filter(plan => plan.userId === userId)
  }
  /** Yuan that are set aside for the periods to come. */
  heldFor(userId: string) {
    return sum(this.of(userId).map(plan => (plan.stoppedAt ? 0 : restOf(plan))))
  }
}

export const plansOf = perWorld(world => new Plans(world))
