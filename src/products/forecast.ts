import type { Numeric } from '@/shell/requests/values'
import type { Edition, Period, ProductMatch } from './api'
import { describe, isHidden, type Cell, type Line, type Product } from './product'

type Three = readonly Numeric[]

/** A match whose result is forecast from the bookmakers' odds. */
export interface Forecast extends ProductMatch {
  avg_99: Three
  /** Codes of the results: "3" for a win, "1" for a draw, "0" for a loss; some of them, or none. */
  predict_option: string
  is_hit?: Numeric
}
interface Forecasts<Row> {
  /** For each of three days or periods "--", or: hits in percent, matches, the period's number. */
  head?: readonly ('--' | Three)[]
  /** How many matches are of each kind. */
  tags?: readonly number[]
  list?: readonly Row[]
  lottery_no?: string
}

const DAYS = ['前日预测', '昨日预测', '今日结束']
const KINDS = [
  ['draw', '势均力敌'],
  ['home', '主队占优'],
  ['away', '客队占优'],
] as const
const RESULTS = [
  ['3', '胜'],
  ['1', '平'],
  ['0', '负'],
] as const

export const lines = (values: Three): Cell => ({ lines: values.map(text => ({ text })) })

/** Three shares, with those of the forecast results marked. */
export const shares = (values: Three, { predict_option }: Forecast): Cell => ({
  lines: values.map((value, at): Line => {
    const isForecast = predict_option.includes(RESULTS[at]?.[0] ?? '-')
    return { text: value === '--' ? value : `${value}%`, tone: isForecast ? 'red' : undefined }
  }),
})

function forecast({ predict_option, is_hit }: Forecast): Cell {
  const text = RESULTS.flatMap(([code, name]) => (predict_option.includes(code) ? name : [])).join(' ')
  return { lines: [{ text: text || '-', tone: 'ink' }], mark: Number(is_hit) ? '中' : undefined }
}

function figures(head: Forecasts<unknown>['head'], edition: Edition) {
  return DAYS.map((day, at) => {
    const [rate = '--', count = '--', issue = '--'] = Array.isArray(head?.[at]) ? (head[at] as Three) : []
    return {
      title: '命中率',
      value: rate === '--' ? rate : `${rate}%`,
      note: edition ? `第${issue}期预测` : `${day}${count}场`,
    }
  })
}

/** "20年03月15日", "第26185期" */
function periodName(no: string) {
  const [year = '', month, day] = no.split('-')
  return month ? `${year.slice(-2)}年${month}月${day}日` : `第${no}期`
}
function periodText({ lotteryNo, num }: Period, isPresent: boolean, edition: Edition) {
  if (isPresent) return edition ? periodName(lotteryNo) : '正在竞猜'
  return num === '--' && edition ? periodName(lotteryNo) : `${periodName(lotteryNo)}　${num}%`
}

type Own<Row extends Forecast> = Pick<
  Product<Row>,
  'key' | 'path' | 'introduction' | 'heads' | 'subject' | 'emptyText'
> & {
  listName: string
  method: string
  /** What is seen of a match by everybody, and what only by those who have paid. */
  open(row: Row): readonly Cell[]
  paid(row: Row): readonly Cell[]
  /** Stands in place of the latter. */
  bait: string
}

/** The products that forecast results have all but their figures in common. */
export const describeForecasts = <Row extends Forecast>({
  listName,
  method,
  open,
  paid,
  bait,
  ...own
}: Own<Row>) =>
  describe<Row, Forecasts<Row>>({
    ...own,
    hasPools: true,
    slogan: lottery => [`${lottery}预测命中率，${method}命中率长期稳定在80%左右`],
    promise: '高命中率预测，投注验证绝佳工具',
    tabs: [['list', listName]],
    rows: ({ list }) => list,
    issue: ({ lottery_no }) => lottery_no,
    figures: (info, edition) => figures(info?.head, edition),
    cells(row) {
      const seen = open(row)
      if (!isHidden(row.predict_option)) return [...seen, ...paid(row), forecast(row)]
      const span = own.heads.length - seen.length
      return [...seen, { lines: [{ text: bait }, { text: '付费可见' }], span, isPaid: true }]
    },
    filters: info => KINDS.map(([value, text], at) => ({ value, text, count: info?.tags?.[at] })),
    periodText,
  })
