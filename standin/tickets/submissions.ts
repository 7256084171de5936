/*
 * Follows each ticket's submission to a store. The stage isn't stored: it is worked out from the
 * time since `since`, so the store's answer, the pool check and the status steps agree whenever
 * they look at the same moment. `follow` starts the clock where it isn't running yet and pushes
 * the change that comes next. A withdrawal overrides whatever the clock says.
 */
import type { StepRecord, StoreRecord } from './told'
import { perWorld, type Request } from '../answer'
import type { World } from '../world'
import { soldBy } from '../world/stores'
import type { Ticket } from '../world/tickets'
import { timeText } from '../world/time'

/** A ticket on its way through a store: handed to one, or to whichever takes it first. */
export interface Submission {
  storeId: string
  isGrab: boolean
  /** The store begins when the owner has first looked at his ticket. */
  since?: Date
  isWithdrawn?: boolean
  withdrawals: number
}

/** Every submission by the ticket's id. */
export const submissionsOf = perWorld(() => new Map<string, Submission>())

/** Has a ticket printed by the store next to the demo user that sells such. */
export function printed({ id, lotteryType, madeAt: since }: Ticket, world: World) {
  const storeId = world.stores.find(store => soldBy(store).includes(lotteryType))?.id ?? ''
  // The clock starts at once with the ticket's making, so such a ticket needs no `follow` to
  // advance. An earlier submission under the same id is replaced.
  submissionsOf(world).set(id, { storeId, isGrab: false, since, withdrawals: 0 })
}

/**
 * Must stay in ascending order of `after`, as the last entry reached is the stage. The indexes 0
 * to 2 are also compared as plain numbers below.
 */
const STAGES = [
  { name: 'submit', after: 0 },
  { name: 'receive', after: 12_000 },
  { name: 'ticket', after: 24_000 },
] as const

/**
 * Milliseconds on the clock. Without `since` it stands at 0, which keeps the ticket at the first
 * stage.
 */
const passed = ({ since }: Submission, now: Date) => (since ? now.getTime() - since.getTime() : 0)
/**
 * After 13 seconds the entries 0 and 12_000 are reached, so the stage is 1. A `since` later than
 * `now` gives -1.
 */
const stageOf = (submission: Submission, now: Date) =>
  STAGES.findLastIndex(({ after }) => passed(submission, now) >= after)

/** When a store has printed its ticket, if it has. */
export function printedAt(submission: Submission, now: Date): Date | undefined {
  const { since, isWithdrawn } = submission
  const last = STAGES.length - 1
  // Counts from `since` and not from `now`, so that the answer stays the same however late it is
  // asked for.
  return since && !isWithdrawn && stageOf(submission, now) === last
    ? new Date(since.getTime() + (STAGES[last]?.after ?? 0))
    : undefined
}

/** Pushes the ticket's next change when its time has come. */
export function follow({ id, userId }: Ticket, { world, push }: Request) {
  const submission = submissionsOf(world).get(id)
  if (!submission || submission.isWithdrawn) return
  submission.since ??= world.now
  const next = STAGES[stageOf(submission, world.now) + 1]
  if (!next) return
  // At 15 seconds the stage is 1 and the next entry lies at 24_000, which leaves 9_000 to wait.
  // One call pushes one change; the one after it takes another call.
  const wait = next.after - passed(submission, world.now)
  // `unref` lets the process end although a timer is still pending.
  setTimeout(() => push(`${userId}_${id}_lottery_shop`, { type: next.name }), wait).unref()
}

export function storeOf(ticket: Ticket, world: World): StoreRecord | undefined {
  const submission = submissionsOf(world).get(ticket.id)
  const store = world.stores.find(({ id }) => id === submission?.storeId)
  if (!submission || !store) return undefined
  const stage = stageOf(submission, world.now)
  // Nobody has taken the ticket yet, so there is no store to tell of.
  if (submission.isGrab && stage === 0) return undefined
  // Stages 1 and 2 share the status 'receive' and differ in the Chinese text alone.
  const [status, statusCn] = submission.isWithdrawn
    ? ['cancel', '已撤销提交']
    : stage === 0
      ? ['direct', '等待彩店接单']
      : ['receive', stage === 1 ? '彩店已接单' : '彩店已出票']
  return {
    id: store.id,
    name: store.name,
    status,
    statusCn,
    cancel_count: submission.withdrawals,
    payment: [
      { name: 'weixin', value: store.mobile },
      { name: 'alipay', value: store.mobile },
    ],
    qq: `10${store.id}`,
    weixin: `store${store.id}`,
    phone: [store.mobile],
  }
}

export const isInPool = (ticket: Ticket, world: World) => {
  const submission = submissionsOf(world).get(ticket.id)
  return submission?.isGrab === true && !submission.isWithdrawn && stageOf(submission, world.now) === 0
}

/** The steps of the status page. */
export function stepsOf(ticket: Ticket, world: World, isSettled: boolean): StepRecord[] {
  const submission = submissionsOf(world).get(ticket.id)
  // -1 lies below every step, so without a running submission the first three steps all stay
  // unreached.
  const stage = submission && !submission.isWithdrawn ? stageOf(submission, world.now) : -1
  const time = (at: number) => {
    const { since = world.now } = submission ?? {}
    return timeText(new Date(since.getTime() + (STAGES[at]?.after ?? 0)))
  }
  // At stage 1, step 0 gets P 1 and L 2, step 1 gets P 1 and L 1, and step 2 gets 0 for both. The
  // last step has no stage of its own: its P follows `isSettled` and its L stays 0.
  const step = (at: number, name: string, nameCn: string, rest: Partial<StepRecord>) => ({
    name,
    nameCn,
    P: (at < 3 ? stage >= at : isSettled) ? 1 : 0,
    L: stage > at ? 2 : stage === at ? 1 : 0,
    ...rest,
  })
  const target = submission?.isGrab ? '方案已进入抢单池' : '方案已提交彩店'
  return [
    step(0, submission?.isGrab ? 'grab' : 'direct', '提交彩店', {
      info: [
        { title: '方案已保存', time: timeText(ticket.madeAt) },
        { title: target, time: time(0) },
        { title: '已通知店主', time: time(0) },
      ],
    }),
    step(1, 'receive', '彩店接单', {
      desc: stage >= 1 ? ['店主已确认接单'] : [],
      time: stage >= 1 ? time(1) : '',
      payment: [{ nameCn: '微信支付' }, { nameCn: '到店付款' }],
    }),
    step(2, 'ticket', '彩店出票', {
      desc: stage >= 2 ? ['彩票已打印，请妥善保管取票信息'] : [],
      time: stage >= 2 ? time(2) : '',
      prize_way: [{ nameCn: '到店兑奖' }],
    }),
    step(3, 'prize', '开奖派奖', { desc: isSettled ? ['方案已开奖'] : ['等待开奖'], time: '' }),
  ]
}
