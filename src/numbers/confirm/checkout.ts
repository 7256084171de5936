import type { LimitOf } from '@/rules/limits'
import type { Page } from '@/shell/pages/Page'
import type { NumberRules } from '@/ui/fields/keypadRules'
import type { CheckoutPage } from './CheckoutPage'
import type { TicketLine } from './ConfirmPage'

/** The page where the lines of a ticket are chosen. */
export interface Source extends Page {
  addLine(lottery: string): void
  editMyBet(lottery: string, line: TicketLine): void
}

export type Limit = LimitOf<CheckoutPage>

/** How many periods and times a ticket can be bought for, and what it may come to. */
export interface Checkout {
  readonly periods: NumberRules
  readonly multiple: NumberRules
  /** Numbers of periods with how long they take. */
  readonly shortcuts: readonly (readonly [periods: number, time: string])[]
  /** Unless the user says otherwise, a plan ends with its first prize. */
  readonly stopsAfterHit: boolean
  /** One yuan more for each bet wins higher prizes. */
  readonly hasAddOn?: boolean
  /** Multiples can be worked out period by period. */
  readonly hasPlanner?: boolean
  /** What a ticket may cost; checked whenever the keypad closes, too. */
  readonly most: Limit
  readonly limits: readonly Limit[]
  /** What taps are counted as; without them they aren't. */
  readonly labels?: { readonly save: string }
}

/** What is particular to the page where a lottery's lines gather. */
export interface ListCheckout extends Checkout {
  readonly source: () => Promise<{ default: Source }>
  /** The lottery's name, where this page has a longer one. */
  readonly name?: string
  /** The ticket never grows beyond what can be saved. */
  readonly capsLines?: boolean
  readonly labels: { readonly save: string; readonly add: string }
}

export const MOST_LINES = 200
export const TOO_MANY_LINES = `亲！无法再增加了！一次最多提交${MOST_LINES}行...`
export const MOST_BETS = 10_000
export const TOO_MANY_BETS = '您的保存方案注数超过1万注'

const most: Limit = [page => !page.isPlan && page.money > 2_000_000, '单个方案投注金额不应超过两百万']
const upTo = (max: number): NumberRules => ({ max, refusal: '期数不能为0' })

/** What most lotteries have in common: one that is drawn on some days of the week, and one drawn every day. */
const common = {
  multiple: { max: 10_000, refusal: '倍数不能为0' },
  most,
  limits: [
    [page => page.lines.length > MOST_LINES, TOO_MANY_LINES],
    [page => page.bets < 1, '至少保存1注'],
    [page => page.bets > MOST_BETS, TOO_MANY_BETS],
    most,
    [page => page.isPlan && page.multiple.value > 999, '追号倍数不能超过999倍'],
  ],
} satisfies Partial<ListCheckout>

export const weekly = {
  ...common,
  periods: upTo(155),
  shortcuts: [
    [15, '约1月'],
    [40, '约3月'],
    [155, '约1年'],
  ],
  stopsAfterHit: false,
} satisfies Partial<ListCheckout>

export const daily = {
  ...common,
  periods: upTo(365),
  shortcuts: [
    [30, '约1月'],
    [90, '约3月'],
    [365, '约1年'],
  ],
  stopsAfterHit: true,
  hasPlanner: true,
} satisfies Partial<ListCheckout>

const quickMost: Limit = [page => page.money / page.periods.value > 100_000, '单期最大投注金额为10万元']
export const quick = {
  periods: upTo(100),
  multiple: { max: 10_000, refusal: '投注倍数必须为1-10000的整数' },
  shortcuts: [],
  stopsAfterHit: true,
  capsLines: true,
  most: quickMost,
  limits: [...common.limits.slice(0, 3), quickMost],
} satisfies Partial<ListCheckout>
