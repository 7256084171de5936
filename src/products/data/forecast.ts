import { flag, list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import type { Edition } from '../catalogue'
import {
  isHidden,
  matchReader,
  three,
  type Cell,
  type Figure,
  type Line,
  type Period,
  type Product,
} from './product'

type Three = Many<Raw>
/**
 * A match whose result is forecast from the bookmakers' odds. The forecast holds codes of the results: "3" for a
 * win, "1" for a draw, "0" for a loss; some of them, or none.
 */
export type Forecast = Wire<'predict_option' | 'is_hit'> & { avg_99?: Three }

const DAYS = ['前日预测', '昨日预测', '今日结束']
const KINDS = [
  { value: 'draw', text: '势均力敌' },
  { value: 'home', text: '主队占优' },
  { value: 'away', text: '客队占优' },
]
const RESULTS = [
  ['3', '胜'],
  ['1', '平'],
  ['0', '负'],
] as const

export const lines = (values: Three): Cell => ({ lines: three(values).map(text => ({ text })) })

/** Three shares, with those of the forecast results marked. */
export const shares = (values: Three, { predict_option }: Forecast): Cell => ({
  lines: three(values).map((value, at): Line => {
    const isForecast = text(predict_option).includes(RESULTS[at]?.[0] ?? '-')
    return { text: number(value) === undefined ? value : `${value}%`, tone: isForecast ? 'red' : undefined }
  }),
})

function forecast({ predict_option, is_hit }: Forecast): Cell {
  const names = RESULTS.flatMap(([code, name]) => (text(predict_option).includes(code) ? name : []))
  return { lines: [{ text: names.join(' ') || '-', tone: 'ink' }], mark: flag(is_hit) ? '中' : undefined }
}

/** For each of three days or periods "--", or: hits in percent, matches, the period's number. */
type Heads = Many<Three | '--'>
const figures = (heads: Heads, edition: Edition): readonly Figure[] =>
  DAYS.map((day, at) => {
    const head = Object(heads || [])[at] as Three | '--'
    const [rate, count, issue] = three(head === '--' ? [] : head).map(value => value || '--')
    return {
      title: '命中率',
      value: rate === '--' ? rate : `${rate}%`,
      note: edition ? `第${issue}期预测` : `${day}${count}场`,
    }
  })

/** "20年03月15日", "第26185期" */
function periodName(no: string) {
  const [year = '', month, day] = no.split('-')
  return month ? `${year.slice(-2)}年${month}月${day}日` : `第${no}期`
}
function periodText({ no, count }: Period, isPresent: boolean, edition: Edition) {
  if (isPresent) return edition ? periodName(no) : '正在竞猜'
  return count === '--' && edition ? periodName(no) : `${periodName(no)}　${count}%`
}

type Own<W> = Pick<Product, 'key' | 'path' | 'introduction' | 'heads' | 'emptyText'> & {
  listName: string
  method: string
  subject: string
  /** What is seen of a match by everybody, and what only by those who have paid. */
  open(it: W): readonly Cell[]
  paid(it: W): readonly Cell[]
  /** Stands in place of the latter. */
  bait: string
}

/** The products that forecast results have all but their figures in common. */
export function forecasts<W extends Forecast>({ listName, method, open, paid, bait, ...own }: Own<W>) {
  const readMatch = matchReader((it: W) => {
    const seen = open(it)
    if (!isHidden(it.predict_option)) return [...seen, ...paid(it), forecast(it)]
    const span = own.heads.length - seen.length
    return [...seen, { lines: [{ text: bait }, { text: '付费可见' }], span, isPaid: true }]
  })
  const readList = (
    info: { head?: Heads; tags?: Three; list?: Many<WireOf<typeof readMatch>>; lottery_no?: Raw },
    edition: Edition,
  ) => ({
    matches: list(info.list, readMatch),
    figures: figures(info.head, edition),
    counts: three(info.tags).map(number),
    issue: text(info.lottery_no),
  })
  return {
    ...own,
    slogan: (lottery: string) => [`${lottery}预测命中率，${method}命中率长期稳定在80%左右`],
    promise: '高命中率预测，投注验证绝佳工具',
    tabs: [['list', listName]],
    readList,
    readMatch,
    kinds: KINDS,
    periodText,
  } as const satisfies Product
}
