import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { eachOutcome, readBookmaker, readOutcomes, type ByCode } from '../found'
import { pointsOf, readCourse, type CourseWire } from '../trend'

type LineWire = CourseWire<Wire<'value' | 'name'> | null>
type SetWire = Maybe<{ 3?: Maybe<CourseWire>; 0?: Maybe<CourseWire>; b?: Maybe<LineWire> }>

/** The prices of both sides, and the line between them. */
function readSet(wire: SetWire) {
  const set = one(wire, it => ({
    home: one(it[3], readCourse),
    away: one(it[0], readCourse),
    line: one(it.b, readLine),
  }))
  const { home, away, line } = set ?? {}
  return home && away && line ? { home, away, line } : undefined
}
const readLine = (it: LineWire) => ({
  // A line that the home team gives is drawn upwards.
  points: pointsOf(it, point => {
    const value = number(point?.value)
    return value === undefined ? undefined : -value
  }),
  names: pointsOf(it, point => text(point?.name)),
  isWarning: flag(it.is_warning),
})
const isRaised = (wire: SetWire) =>
  one(wire, it => [it[3], it[0], it.b].some(course => one(course, ({ is_warning }) => flag(is_warning)))) ??
  false

/** How the handicap has moved, at all bookmakers and at those in Asia that matter most. */
export const readTrend = (it: { avg_odds?: SetWire; core_company_odds?: SetWire }) => ({
  average: readSet(it.avg_odds),
  core: readSet(it.core_company_odds),
  /** Something unusual goes on, maybe with the odds that aren't on show. */
  isRaised: isRaised(it.avg_odds) || isRaised(it.core_company_odds),
})
export type Trend = ReturnType<typeof readTrend>
export type TrendSet = NonNullable<Trend['core']>

const readCounts = (name: string, counts: Maybe<ByCode<Maybe<Wire<'num' | 'probability'>>>>) =>
  one(counts, it => {
    const cells = eachOutcome(it, cell => ({
      count: one(cell, ({ num }) => number(num)),
      share: one(cell, ({ probability }) => text(probability)) || '--',
    }))
    const most = Math.max(...cells.map(({ count = 0 }) => count))
    return { name, cells: cells.map(cell => ({ ...cell, isMost: cell.count === most })) }
  })

/** How matches ended that began with the same handicap, and what follows for this one. */
export const readSameLine = (
  it: Wire<'predict_probability'> & {
    predict_option?: Many<Raw>
    asia_company?: Maybe<ByCode<Maybe<Wire<'num' | 'probability'>>>>
    europe_company?: Maybe<ByCode<Maybe<Wire<'num' | 'probability'>>>>
    avg_99_probability?: Maybe<ByCode>
    odds_recommend?: Many<WireOf<typeof readBookmaker>>
  },
  raised: readonly string[],
) => ({
  picks: readOutcomes(it.predict_option),
  rate: text(it.predict_probability) || '--%',
  isRaised: raised.length > 0,
  groups: [readCounts('亚洲核心', it.asia_company), readCounts('欧洲核心', it.europe_company)].flatMap(
    group => group ?? [],
  ),
  fair: one(it.avg_99_probability, shares => eachOutcome(shares, text)),
  bookmakers: list(it.odds_recommend, readBookmaker),
})
export type SameLine = ReturnType<typeof readSameLine>

type Companies = Maybe<Wire<'num' | 'probability'>>
function readControl(
  title: string,
  names: readonly [string, string],
  verdict: Raw,
  companies: readonly [Companies, Companies],
) {
  const [first = 0, second = 0] = companies.map(it => one(it, ({ num }) => number(num)))
  const most = second < first ? 0 : 1
  return {
    title,
    verdict: text(verdict),
    side: text(verdict).includes('主队') ? 'home' : text(verdict).includes('客队') ? 'away' : '',
    rows: companies.map((it, at) => {
      const count = one(it, ({ num }) => number(num)) ?? -1
      return {
        name: names[at] ?? '',
        count: count < 0 ? '' : String(count),
        share: one(it, ({ probability }) => text(probability)) ?? '',
        isMost: at === most,
      }
    }),
  }
}

/** Whom the bookmakers favour by how they move the line, and by how they move the prices. */
export const readTraders = (
  it: Wire<'is_the_same'> & {
    panwei?: Maybe<Wire<'profit_type'> & { up_company?: Companies; down_company?: Companies }>
    shuiwei?: Maybe<Wire<'profit_type'> & { home_company?: Companies; away_company?: Companies }>
  },
  raised: readonly string[],
) => ({
  /** "同" when both say the same, "异" when they don't. */
  agreement: text(it.is_the_same),
  isRaised: raised.includes('caopanjingbao'),
  controls: [
    one(it.panwei, line =>
      readControl('盘位操盘控制', ['让球信心强', '受让信心强'], line.profit_type, [
        line.up_company,
        line.down_company,
      ]),
    ),
    one(it.shuiwei, price =>
      readControl('主盘水位控制', ['风控防主赢', '风控防客赢'], price.profit_type, [
        price.home_company,
        price.away_company,
      ]),
    ),
  ].flatMap(control => control ?? []),
})
export type Traders = ReturnType<typeof readTraders>

const PLACES = ['left', 'middle', 'right']
/** Whom the line favours there, and how high the home side's price is. */
const readStand = (name: string, tone: string, wire: Maybe<Wire<'pankou' | 'shuiwei'>>) =>
  one(wire, it => ({
    name,
    tone,
    zone: PLACES.indexOf(text(it.pankou)),
    price: PLACES.indexOf(text(it.shuiwei)),
  }))

/** What the handicap should be, and on which side of it the bookmakers stand. */
export const readFairLine = (
  it: Wire<'profit_type' | 'profit_star' | 'two_more'> & {
    gongpingpan?: Maybe<{ 3?: Raw; b?: Raw; 0?: Raw }>
    asia_company?: Maybe<Wire<'pankou' | 'shuiwei'>>
    europe_company?: Maybe<Wire<'pankou' | 'shuiwei'>>
    all_company?: Maybe<Wire<'pankou' | 'shuiwei'>>
  },
) => ({
  verdict: text(it.profit_type) || '--',
  stars: number(it.profit_star) ?? 0,
  /** The home side's price, the line and the other side's price. */
  line: one(it.gongpingpan, line => ({
    home: (number(line[3]) ?? 0) > 0 ? text(line[3]) : '',
    name: text(line.b),
    away: (number(line[0]) ?? 0) > 0 ? text(line[0]) : '',
  })),
  stands: [
    readStand('亚洲', 'gold', it.asia_company),
    readStand('欧洲', 'blue', it.europe_company),
    readStand('百家', 'green', it.all_company),
  ].flatMap(stand => stand ?? []),
  /** The model knows lines of up to two goals. */
  isTooHigh: flag(it.two_more),
})
export type FairLine = ReturnType<typeof readFairLine>
