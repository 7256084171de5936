import { grouped } from '@/rules/money'
import { Page, publishPage } from '@/shell/pages/Page'
import { open } from '@/shell/pages/open'
import { getMovements, type Account, type Movements } from './records/api'
import { changesBettingMoney } from './changes'
import BettingMoneyStatementsView from './BettingMoneyStatements.vue'
import { periods } from './records/filters'
import type { RecordLine } from './records/line'
import { Records } from './records/Records'
import { openPlan, openTicket } from './records/tickets'

/** "2026-03-05" */
const padded = (day: string) => day.replace(/\b\d\b/g, '0$&')

/** The accounts in the order of their tabs. */
const accounts: readonly Account[] = ['cash', 'handsel']
const names: Readonly<Record<Account, string>> = { cash: '可用现金', handsel: '可用彩金' }

/** What a line came from, if that can be looked at. */
const openers = {
  order: (id: string) => open(import('@/tickets/OrderDetails'), page => page.getData(id)),
  plan: openPlan,
  ticket: openTicket,
}

/** A line and the group of the statement that it belongs to. */
export interface Entry extends RecordLine {
  group: number
}

/** The statements of the money for buying tickets: cash and bonus money. */
export class BettingMoneyStatements extends Page {
  readonly pageId = 'record_moneyrecord'
  override readonly visit = 'zijinmingxi'
  tab = 0
  readonly cash = this.recordsOf('cash')
  readonly handsel = this.recordsOf('handsel')
  get tabs() {
    return [this.cash, this.handsel] as const
  }
  get records() {
    return this.tab === 0 ? this.cash : this.handsel
  }
  /** What the user has, whatever is listed of it. */
  private funds: Movements['funds']
  /** As far as there is any of it. */
  get balances() {
    const { cash = '--', bonus = '', forPlans = '', forWithdrawals = '' } = this.funds ?? {}
    const balances: readonly (readonly [name: string, money: string])[] = [
      ['可用现金', cash],
      ['可用彩金', bonus === '0.00' ? '' : bonus],
      ['追号预付', forPlans],
      ['申请提款', forWithdrawals],
    ]
    return balances.filter(([, money]) => money)
  }
  /** The groups of the statement with all of their lines that have come so far. */
  get groups() {
    const { list, chosen } = this.records
    const label = chosen[0]?.text.replace(/^.*年/, '') ?? ''
    return (list.head?.groups ?? []).map(({ income, spending }, group) => ({
      label,
      income,
      spending,
      lines: list.items.filter(line => line.group === group),
    }))
  }

  getData(account: Account) {
    this.show()
    this.select(accounts.indexOf(account))
  }
  /** An account always begins with the last days. */
  select(tab: number) {
    this.tab = tab
    void this.records.open()
  }
  override onDeed(deed: string) {
    if (changesBettingMoney(deed)) void this.records.list.reload(true)
  }

  private recordsOf(account: Account) {
    return new Records<Entry, Movements>({
      busy: 'mask',
      refusal: 'alert',
      silence: '数据加载失败',
      emptyText: '暂无明细',
      fetch: request => getMovements(account, request),
      learn: ({ funds }) => (this.funds = funds ?? this.funds),
      filters: () => [periods(({ start, end }) => ({ start_time: padded(start), end_time: padded(end) }))],
      line: ({ group, day = '', month = '', what, money, left, isIncome, origin }) => ({
        group,
        id: '',
        day: String(day),
        month: `${month}月`,
        title: what,
        money: `${grouped(money)}元`,
        isIncome,
        status: `${names[account]}${grouped(left)}元`,
        open: origin && (() => openers[origin.kind](origin.id)),
      }),
    })
  }
}

export default publishPage('MoneyRecordController', new BettingMoneyStatements(), BettingMoneyStatementsView)
