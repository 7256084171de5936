import { monthRange } from '@/rules/dates'
import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getBill, type Bill, type Outcome } from './api'
import MonthlyBillView from './MonthlyBill.vue'

const isMonth = (text: string) => /^\d{4}(0[1-9]|1[0-2])$/.test(text)
/** "202603" is "2026年3月". */
const nameOf = (month: string) => `${month.slice(0, 4)}年${Number(month.slice(4))}月`

/** How the user did in one respect. */
interface Section {
  title: string
  /** What is counted, and what both counts are called. */
  unit: string
  words: readonly [string, string]
  rows: readonly Outcome[]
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
    return [0, 1, 2].map(back => {
      const { name, code } = monthRange(back)
      return { text: name, value: code }
    })
  }
  get shownMonth() {
    return this.month || monthRange(0).code
  }
  get name() {
    return nameOf(this.shownMonth)
  }

  /** The month on the page, if anything was made in it. */
  get score() {
    const score = this.bill?.months[0]
    return score?.total ? score : undefined
  }
  /** The month before, and this one. */
  get comparison() {
    const [now, before] = this.bill?.months ?? []
    return [before, now].map(score => ({
      month: score?.month ? `${score.month}月` : '',
      total: score?.total ?? 0,
      won: score?.won ?? 0,
    }))
  }
  get sections() {
    const { leagues = [], lotteries = [], matches = [] } = this.bill ?? {}
    const sections: Section[] = [
      { title: '赛事类型统计', ...picks, rows: leagues },
      { title: '彩种统计', unit: '个', words: ['方案', '中奖'], rows: lotteries },
      { title: '比赛类型统计', ...picks, rows: matches, isExplained: true },
    ]
    return sections.filter(({ rows }) => rows.length)
  }

  /** Opens the month that a link names, or the present one. */
  getDetailsDataFun(month = '') {
    this.show()
    return this.choose(isMonth(month) ? month : '')
  }
  choose(month: string) {
    this.month = month
    this.bill = undefined
    this.loading.reset()
    return this.load()
  }
  async load(isPulled = false) {
    const reply = await this.loading.load(getBill(this.month), busy(isPulled))
    if (reply?.ok) this.bill = reply.info
  }
}

export default publishPage('MonthlyBillController', new MonthlyBill(), MonthlyBillView)
