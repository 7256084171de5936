import { Page, publishPage } from '@/shell/pages/Page'
import { open } from '@/shell/pages/open'
import { getMoneyRecords, type Account, type MoneyLine, type MoneyRecords } from './api'
import BettingMoneyStatementsView from './BettingMoneyStatements.vue'
import { periods } from './records/filters'
import type { RecordLine } from './records/line'
import { Records } from './records/Records'
import { openPlan, openTicket } from './records/tickets'

const SIZE = 15
/** "2026-03-05" */
const padded = (day: string) => day.replace(/\b\d\b/g, '0$&')

/** The accounts in the order of their tabs. */
const accounts: readonly Account[] = ['cash', 'handsel']
const names: Readonly<Record<Account, string>> = { cash: '可用现金', handsel: '可用彩金' }

/** What a line came from, if that can be looked at. */
function openerOf({ Url, Urloidid = '', Urlprojectid = '' }: MoneyLine) {
  if (Url === 'oid') return () => open(import('@/tickets/OrderDetails'), page => page.getData(Urloidid))
  if (Url === 'plan') return () => openPlan(Urlprojectid)
  if (Url === 'project') return () => openTicket(Urlprojectid)
  return undefined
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
  /** What the user has, as of the last answer. */
  remain: MoneyRecords['UserInfo'] | undefined

  get tabs() {
    return [this.cash, this.handsel] as const
  }
  get records() {
    return this.tab === 0 ? this.cash : this.handsel
  }
  get balances() {
    const { AvailableMoney, Handsel, PlanFreezingMoney = 0, FreezingMoney = 0 } = this.remain ?? {}
    return [
      { name: '可用现金', money: AvailableMoney, isShown: AvailableMoney !== undefined },
      { name: '可用彩金', money: Handsel, isShown: Handsel !== undefined && Handsel !== '0.00' },
      { name: '追号预付', money: PlanFreezingMoney, isShown: Number(PlanFreezingMoney) !== 0 },
      { name: '申请提款', money: FreezingMoney, isShown: Number(FreezingMoney) !== 0 },
    ].filter(({ isShown }) => isShown)
  }
  /** The groups of the statement with all of their lines that have come so far. */
  get groups() {
    const { list, chosen } = this.records
    const label = chosen[0]?.text.replace(/^.*年/, '') ?? ''
    return (list.head?.AccountList ?? []).map(({ total }, group) => ({
      label,
      total,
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

  private recordsOf(account: Account) {
    return new Records<Entry, MoneyRecords>({
      busy: 'mask',
      refusal: 'alert',
      silence: '数据加载失败',
      emptyText: '暂无明细',
      size: SIZE,
      fetch: request => getMoneyRecords(account, request),
      filters: () => [periods(({ start, end }) => ({ start_time: padded(start), end_time: padded(end) }))],
      place: ({ AccountList }) => ({ pages: Math.ceil(Number(AccountList[0]?.total.TotalLine ?? 0) / SIZE) }),
      lines: info => this.read(info, account),
    })
  }
  private read({ UserInfo, AccountList }: MoneyRecords, account: Account): Entry[] {
    this.remain = UserInfo
    return AccountList.flatMap(({ list }, group) =>
      list.map((line, at) => ({
        group,
        id: `${group}/${at}`,
        day: String(Number(line.Time.d)),
        month: `${Number(line.Time.m)}月`,
        title: line.SummaryCn,
        money: `${line.Coin}元`,
        isIncome: line.CoinType === 'in',
        status: `${names[account]}${line.Remain}元`,
        open: openerOf(line),
      })),
    )
  }
}

export default publishPage('MoneyRecordController', new BettingMoneyStatements(), BettingMoneyStatementsView)
