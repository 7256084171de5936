import { get0MonthRange, get1MonthRange, get2MonthRange } from '@/rules/dates'
import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getBill, type Bill, type MonthScore, type Outcome } from './api'
import MonthlyBillView from './MonthlyBill.vue'

const isMonth = (text: string) => /^\d{4}(0[1-9]|1[0-2])$/.test(text)
/** "202603" is "2026年3月". */
const nameOf = (month: string) => `${month.slice(0, 4)}年${Number(month.slice(4))}月`

const sum = (score: MonthScore | undefined, field: 'total_num' | 'prize_num') =>
  (Number(score?.pay?.[field]) || 0) + (Number(score?.save?.[field]) || 0)

/** How the user did in one respect. */
interface Section {
  title: string
  /** What is counted, and what both counts are called. */
  unit: string
  words: readonly [string, string]
  rows: readonly (Outcome & { name: string })[]
  /** Its names need a word of explanation. */
  isExplained?: boolean
}
const picks = { unit: '场', words: ['投过', '命中'] } as const

/** What the user's tickets of one month came to. */
export class MonthlyBill extends Page {
  readonly pageId = 'mine_monthlybill'
  override readonly visit = 'yuecaidan'
  readonly loading = new Loader()
  /** "202612"; the present month while it is empty. */
  month = ''
  bill: Bill | undefined

  /** Those that the user can choose. */
  get months() {
    return [get0MonthRange(), get1MonthRange(), get2MonthRange()].map(({ str, dateStr }) => ({
      text: str,
      value: dateStr,
    }))
  }
  get shownMonth() {
    return this.month || get0MonthRange().dateStr
  }
  get name() {
    return nameOf(this.shownMonth)
  }

  get isEmpty() {
    return sum(this.bill?.score?.[0], 'total_num') === 0
  }
  /** What was saved in the month. */
  get saved() {
    const { save = {}, date = '', rank_desc = '' } = this.bill?.score?.[0] ?? {}
    const { total_num = 0, total_money = 0, prize_num = 0, prize = 0 } = save
    return { month: Number(date.slice(4)), total_num, total_money, prize_num, prize, rank_desc }
  }
  /** All tickets of the month before and of this one. */
  get comparison() {
    const [now, before] = this.bill?.score ?? []
    return [before, now].map(score => ({
      month: score?.date ? `${Number(score.date.slice(4))}月` : '',
      total: sum(score, 'total_num'),
      won: sum(score, 'prize_num'),
    }))
  }
  get sections() {
    const { league = [], lottery = [], match = [] } = this.bill ?? {}
    const sections: Section[] = [
      { title: '赛事类型统计', ...picks, rows: league.map(row => ({ ...row, name: row.leagueCn })) },
      {
        title: '彩种统计',
        unit: '个',
        words: ['方案', '中奖'],
        rows: lottery.map(row => ({ ...row, name: row.lottery_type_cn })),
      },
      {
        title: '比赛类型统计',
        ...picks,
        rows: match.map(row => ({ ...row, name: row.matchTypeCn })),
        isExplained: true,
      },
    ]
    return sections.filter(({ rows }) => rows.length)
  }

  /** Opens the month that a link names, or the present one. */
  getDetailsDataFun(month = '') {
    this.show()
    return this.choose(isMonth(month) ? month : '')
  }
  choose(month: string) {
    Object.assign(this, { month, bill: undefined })
    return this.load()
  }
  async load(isPulled = false) {
    const reply = await this.loading.load(getBill(this.month), busy(isPulled))
    if (reply?.ok) this.bill = reply.info
  }
}

export default publishPage('MonthlyBillController', new MonthlyBill(), MonthlyBillView)
