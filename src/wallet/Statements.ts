/*
 * Lists the movements of the wallet for one kind at a time, filtered by period. `getData` sets
 * `kind` before it opens the records, since their `fetch` reads it, as do the titles and the sums.
 * One `Records` instance serves every kind, and its chosen filter feeds the heading.
 */
import { grouped } from '@/rules/money'
import { Page, publishPage } from '@/shell/pages/Page'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { getBills, type Bill, type BillKind, type Bills } from './api'
import StatementsView from './Statements.vue'
import { periods, type Choice } from './records/filters'
import { Records } from './records/Records'

const titles: Readonly<Record<BillKind, string>> = { ye: '余额收支', re: '报酬收支', '': '收支明细' }
/** What a month's money out is called. */
const spending = { ye: '支出', re: '转入余额' }

/** The statements of the wallet: every movement of the balance, of what was earned, or of both. */
export class Statements extends Page {
  readonly pageId = 'account_balancerecord'
  kind: BillKind = ''
  readonly records: Records<Bill, Bills> = new Records<Bill, Bills>({
    refusal: 'alert',
    emptyText: '暂无记录',
    size: 20,
    fetch: ({ page, size, filter }) => getBills(this.kind, page, size, filter),
    // The period with code '7' is sent as an empty date; any other code goes out unchanged.
    filters: () => [periods(({ code }) => ({ date: code === '7' ? '' : code }))],
    line: bill => bill,
  })

  get name() {
    return titles[this.kind]
  }
  get title() {
    return `${this.records.chosen[0]?.text ?? ''}${this.name}`
  }
  /** What came in and went out in the chosen month. */
  get sums() {
    const { kind, records } = this
    // Renamed to `spent` because the module's labels are already called `spending`.
    const { income, spending: spent = '' } = records.list.head ?? {}
    // Kind '' has no label for money out, so it gets no sums; nor does a list whose `income` is
    // empty or hasn't come yet. For `re` the second entry begins with '转入余额'.
    return kind && income ? [`收入${grouped(income)}元`, `${spending[kind]}${grouped(spent)}元`] : []
  }

  getData(kind: BillKind) {
    this.kind = kind
    this.show()
    return this.records.open()
  }

  choose(choice: Choice) {
    // The filter '最近7天' is logged as '近7日'; other labels are logged as they stand.
    clickEvent('wodeqianbao', `点击${choice.label === '最近7天' ? '近7日' : choice.label}${this.name}`)
    return this.records.choose(0, choice)
  }
  openBill({ id }: Bill) {
    clickEvent('wodeqianbao', '点击收支明细条目进入账单详情')
    void open(import('./BillPage'), page => page.getData(id))
  }
}

export default publishPage('BalanceRecordController', new Statements(), StatementsView)
