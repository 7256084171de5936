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
import { readBookmaker, readOutcome, readOutcomes, type ByCode } from '../found'
import { readCourses, type CoursesWire } from '../trend'

/** How the odds have moved, at all bookmakers and at those that matter most. */
export const readTrend = (
  it: { avg_99_odds?: CoursesWire; core_company_odds?: CoursesWire },
  raised: readonly string[],
) => ({
  average: readCourses(it.avg_99_odds),
  core: readCourses(it.core_company_odds),
  isRaised: raised.length > 0,
  /** The odds have moved; the product's own page warns of nothing else there. */
  hasMoved: raised.includes('peiyidong'),
})
export type Trend = ReturnType<typeof readTrend>

/** "65.12%" */
const percentOf = (raw: Raw) => Number.parseFloat(text(raw)) || 0

const readStrengthening = (
  it: Wire<'option' | 'warning' | `${'caopan' | 'fengkong'}${'' | '_probability'}`>,
) => ({
  name: `${readOutcome(it.option)?.name ?? ''}增强`,
  isWarning: flag(it.warning),
  /** The traders', then that of those who watch the risk. */
  values: [
    `${text(it.caopan)}家`,
    text(it.caopan_probability),
    `${text(it.fengkong)}家`,
    text(it.fengkong_probability),
  ],
})
/** How sure the bookmakers' traders are of a result, and those who watch their risk. */
export const readConfidence = (
  it: Wire<'predict_option' | 'predict_probability'> & {
    fkcp_list?: Many<WireOf<typeof readStrengthening>>
  },
  raised: readonly string[],
) => ({
  outcome: readOutcome(it.predict_option),
  percent: percentOf(it.predict_probability),
  isStrong: raised.includes('qiangxinxin'),
  rows: list(it.fkcp_list, readStrengthening),
})
export type Confidence = ReturnType<typeof readConfidence>

/** 1 the unlikely results are worth a bet, -1 they can be left out. */
const VERDICTS: Readonly<Partial<Record<string, string>>> = { 1: '博', '-1': '杀' }

/** Whether the unlikely results are worth a bet. */
export function readUpset(
  it: Wire<'predict_type' | 'predict_probability'> & {
    /** How matches with the same odds ended: counts by the outcome's code, and their shares. */
    core_odds?: Maybe<ByCode & Wire<`probability_${'3' | '1' | '0'}`>>
    cold_option?: Many<Raw>
    odds_recommend?: Many<WireOf<typeof readBookmaker>>
  },
  raised: readonly string[],
) {
  const cold = readOutcomes(it.cold_option)
    .map(({ name }) => name)
    .join('')
  const verdict = VERDICTS[text(it.predict_type)] ?? ''
  return {
    cold,
    verdict: cold && verdict + cold,
    isOut: verdict === '杀',
    rate: text(it.predict_probability),
    isSure: raised.includes('sha'),
    same: one(it.core_odds, odds =>
      (['3', '1', '0'] as const).map(code => ({
        share: text(odds[`probability_${code}`]),
        count: text(odds[code]),
      })),
    ),
    isSameRaised: raised.includes('sameodds'),
    bookmakers: list(it.odds_recommend, readBookmaker),
  }
}
export type Upset = ReturnType<typeof readUpset>

const SOURCES = {
  europe_attitude_odds: '欧洲态度',
  asia_attitude_odds: '亚洲态度',
  core_odds: '核心同赔',
  caopanxinxin: '操盘信心',
} as const
type Source = keyof typeof SOURCES

/** What comes of the odds, the handicaps, the past and the traders together. */
export const readRating = (
  it: Wire<'predict_star'> & {
    predict_option?: Many<Raw>
    ceping?: Maybe<Readonly<Partial<Record<Source, Maybe<Wire<'probability'> & { options?: Many<Raw> }>>>>>
  },
  raised: readonly string[],
) => ({
  picks: readOutcomes(it.predict_option),
  stars: Math.ceil(number(it.predict_star) ?? 0),
  isRaised: raised.length > 0,
  sources: Object.entries(SOURCES).map(([key, name]) => {
    const said = one(it.ceping, sources => one(sources[key as Source], source => source))
    return {
      name,
      text: text(said?.probability) || '无数据',
      percent: Math.min(100, percentOf(said?.probability)),
      results: readOutcomes(said?.options)
        .map(({ name }) => name)
        .join(' '),
    }
  }),
})
export type Rating = ReturnType<typeof readRating>
