/*
 * Keeps for each user the money and points that don't come from orders or plans: earnings, draws,
 * recharges, points and gifts. The demo user's lists are made up by `past` when a world's ledger
 * is first asked for; `series` spreads them over about 80 days. Other users get empty lists at
 * their first call of `of`. The bills are built from these lists, but `balanceOf` doesn't read
 * them, so an entry added here leaves the balance as it is.
 */
import type { WireOf } from '../../src/shell/requests/read'
import type { readOrder } from '../../src/tickets/api'
import type { readPoints } from '../../src/wallet/records/api'
import { perWorld } from '../answer'
import type { World } from '../world'
import type { Random } from '../world/random'
import { DAY, timeText } from '../world/time'
import type { User } from '../world/users'

export interface LedgerOrder extends WireOf<typeof readOrder> {
  OrderID: string
  OrderState: string
  at: Date
}

/** Things that have happened over and over in the last months, the newest first. */
function series<T>(
  { now, random }: World,
  name: string,
  days: number,
  make: (at: Date, part: Random, no: number) => T,
) {
  // A part of its own by name, so that one series doesn't change the numbers of another.
  const part = random.part(`wallet/${name}`)
  const count = Math.floor(80 / days)
  return Array.from({ length: count }, (_, no) => {
    // The shift stays below one step, so the order holds without sorting: with 4 days a step,
    // entry 1 is 4 to 7.2 days old and entry 2 at least 8.
    const at = new Date(now.getTime() - (no + part.next() * 0.8) * days * DAY)
    // `make` draws from the same part as the times. One more random call in it changes all the
    // older entries of that series.
    return make(at, part, no)
  })
}

const INCOMES = [
  { type_name: '赞赏收入', entity_name: '分享内容', from: 1, to: 8, channel_name: '微信支付' },
  { type_name: '内容收入', entity_name: '双色球选单', from: 5, to: 30, channel_name: '支付宝' },
]
/** What others have paid him is his after so long. */
const WAIT = 30 * DAY
export const WAITING = { status: '待转入', remark: '满30天后转入余额' }

/**
 * The place matters: `past` gives the first two to its newest draws and goes round the other four,
 * so one in four of those is cancelled.
 */
const orderStates = [
  ['Not', '等待审核'],
  ['Audited', '审核通过'],
  ['Succeed', '已到账'],
  ['Succeed', '已到账'],
  ['Cancel', '已取消'],
  ['Succeed', '已到账'],
] as const
/**
 * Steps are 40 minutes apart and all have a time, reached or not; with `reached` 2 the first two
 * say "Y".
 */
const steps = (at: Date, reached: number) => {
  const names = ['EstimateApply', 'EstimateAudited', 'EstimateRemittance', 'EstimateSucceed']
  const entries = names.map((name, step) => {
    const time = timeText(new Date(at.getTime() + step * 40 * 60_000)).slice(5, 16)
    return [name, { status: step < reached ? 'Y' : 'N', time }]
  })
  return JSON.stringify(Object.fromEntries(entries))
}

export function drawOrder(OrderID: string, amount: string, method: string, at: Date, state = 0): LedgerOrder {
  const [OrderState, CnOrderState] = orderStates[state % orderStates.length] ?? orderStates[0]
  // Only a value above 1 gives a `deal_time`, so a waiting or cancelled order has none.
  const reached = { Not: 1, Audited: 2, Succeed: 4, Cancel: 1 }[OrderState]
  return {
    at,
    OrderType: 'Draw',
    OrderID,
    OrderAmount: amount,
    SubOrderTypeCn: method,
    create_time: timeText(at),
    deal_time: reached > 1 ? timeText(new Date(at.getTime() + 80 * 60_000)) : '',
    OrderState,
    CnOrderState,
    OrderInfo: OrderState === 'Cancel' ? '收款账户有误，钱已退回余额' : '',
    EstimateTime: steps(at, reached),
  }
}

const scores = [
  { summary: '每日签到', amount: '+10', remark: '连续签到奖励' },
  { summary: '刮刮乐', amount: '-100', remark: '中国红刮图', sub_summary: 'ScratchLottery', openum: 1 },
  { summary: '分享有奖', amount: '+100', remark: '分享页面被点击' },
  { summary: '刮刮乐', amount: '-100', remark: '中国红刮图', sub_summary: 'ScratchLottery', openum: 2 },
  { summary: '找Pirra', amount: '-50', remark: '刮图游戏', sub_summary: 'ScratchPR', openum: 3 },
  { summary: '抵用购彩', amount: '-200', remark: '抵用2元' },
]

/** What the demo user has earned, paid in and drawn in the last months. */
function past(world: World) {
  const earned = series(world, 'earned', 2.6, (at, part, no) => {
    const { from, to, ...kind } = part.pick(INCOMES)
    // Settled once, when the ledger is made; moving the clock later doesn't change it. At 2.6 days
    // a step, entries 0 to 10 still wait, 11 may go either way, and from 12 on they are his.
    const isHis = world.now.getTime() - at.getTime() > WAIT
    return {
      ...kind,
      id: `E${7000 - no}`,
      at,
      sum: part.whole(from * 10, to * 10) / 10,
      income_type: 1 as const,
      isReward: true,
      user_name: part.pick(world.users.experts).name,
      ...(isHis ? { status: '已转入余额', remark: '' } : WAITING),
    }
  })
  const draws = series(world, 'draws', 4, (at, part, no) =>
    // Only the last two are still on their way.
    drawOrder(
      `D${7000 - no}`,
      `${part.whole(1, 20) * 50}.00`,
      '提款到支付宝',
      at,
      no < 2 ? no : 2 + (no % 4),
    ),
  )
  const recharges = series(world, 'recharges', 3, (at, part, no): LedgerOrder => ({
    at,
    OrderType: 'Save',
    OrderID: `S${7000 - no}`,
    OrderAmount: `${part.whole(1, 10) * 50}.00`,
    PayMethodCn: part.pick(['微信支付', '支付宝', '银行卡快捷支付']),
    create_time: timeText(at),
    deal_time: timeText(at),
    OrderState: 'Succeed',
    CnOrderState: '已到账',
    OrderInfo: '',
  }))
  const points = series(world, 'points', 1, (at, part, no): WireOf<typeof readPoints> => ({
    time: timeText(at),
    orderid: `P${7000 - no}`,
    type: 'score',
    ...part.pick(scores),
  }))
  // `billOf` counts a bill as spent unless told otherwise, so the gift needs its `income_type` of
  // 1.
  const gift = { id: 'H7000', at: new Date(world.now.getTime() - 12 * DAY), sum: 20, type_name: '活动赠送' }
  return { earned, draws, recharges, points, gifts: [{ ...gift, income_type: 1 as const }] }
}

/** Every user's money, as far as the servers keep it apart; the others begin with nothing. */
class Ledger {
  private readonly all = new Map<string, ReturnType<typeof past>>()

  constructor(world: World) {
    this.all.set(world.users.demo.id, past(world))
  }
  of({ id }: User) {
    const own = this.all.get(id) ?? { earned: [], draws: [], recharges: [], points: [], gifts: [] }
    // Kept even while empty, so that later calls get the same lists and whatever is added to them
    // stays.
    this.all.set(id, own)
    return own
  }
}
export const ledgerOf = perWorld(world => new Ledger(world))
