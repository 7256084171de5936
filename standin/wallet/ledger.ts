import type { WireOf } from '../../src/shell/requests/read'
import type { readOrder } from '../../src/tickets/api'
import type { readBillDetail } from '@/wallet/api'
import type { readPoints } from '@/wallet/records/api'
import { perWorld } from '../answer'
import { communityOf } from '../posts/community'
import type { World } from '../world'
import type { Random } from '../world/random'
import { DAY, timeText } from '../world/time'

/** A bill with what the lists need besides what its page tells. */
export interface LedgerBill extends WireOf<typeof readBillDetail> {
  id: string
  time: string
  money: string
  income_type: number
  type_name: string
  status: string
  at: Date
  /** Belongs to what was earned, not to the balance. */
  isReward: boolean
}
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
  const part = random.part(`wallet/${name}`)
  const count = Math.floor(80 / days)
  return Array.from({ length: count }, (_, no) => {
    const at = new Date(now.getTime() - (no + part.next() * 0.8) * days * DAY)
    return make(at, part, no)
  })
}

const money = (part: Random, from: number, to: number) => part.between(from, to).toFixed(2)

const billKinds = [
  { type_name: '付费阅读', entity_name: '竞彩老张的分享内容', income_type: -1, from: 2, to: 30 },
  { type_name: '赞赏收入', entity_name: '分享内容', income_type: 1, from: 1, to: 8, isReward: true },
  { type_name: '购买服务', entity_name: 'Fendri单场', income_type: -1, from: 8, to: 18, isProduct: true },
  { type_name: '内容收入', entity_name: '双色球选单', income_type: 1, from: 5, to: 60, isReward: true },
  { type_name: '充值', entity_name: '账户充值', income_type: 1, from: 50, to: 300 },
  { type_name: '赞赏支出', entity_name: '北极星的分享内容', income_type: -1, from: 1, to: 3 },
]
const channels: Record<string, string> = { 充值: '微信支付', 内容收入: '支付宝', 赞赏收入: '微信支付' }

const orderStates = [
  ['Not', '等待审核'],
  ['Audited', '审核通过'],
  ['Succeed', '已到账'],
  ['Succeed', '已到账'],
  ['Cancel', '已取消'],
  ['Succeed', '已到账'],
] as const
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
    OrderInfo: OrderState === 'Cancel' ? '银行卡信息有误，钱已退回余额' : '',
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

/** What the servers keep of the demo user's money; whatever the app does is added to it. */
export const ledgerOf = perWorld(world => {
  const bills = series(world, 'bills', 1.3, (at, part, no): LedgerBill => {
    const { from, to, isProduct, isReward = false, ...kind } = part.pick(billKinds)
    return {
      ...kind,
      id: String(7000 - no),
      at,
      isReward,
      time: timeText(at),
      money: money(part, from, to),
      match_id: isProduct ? world.matches.onSale()[0]?.id : '',
      entity_id: kind.type_name === '付费阅读' ? communityOf(world).items[no]?.id : '',
      entity_type: 'weibo',
      user_name: isReward ? (part.pick(world.users.all).name ?? '') : '开心彩民',
      order_id: `B${timeText(at).replaceAll(/\D/g, '')}`,
      channel_name: channels[kind.type_name] ?? '余额',
      status: no === 1 ? '冻结中' : '交易成功',
      remark: no === 1 ? '满30天后转入余额' : '',
    }
  })
  const draws = series(world, 'draws', 4, (at, part, no) =>
    // Only the last two are still on their way.
    drawOrder(
      `D${7000 - no}`,
      `${part.whole(1, 20) * 50}.00`,
      '提款到银行卡',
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
  return { bills, draws, recharges, points }
})
