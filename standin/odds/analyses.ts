/*
 * Makes up the analyses of two products from a match's odds, handicap and likeliest result, with
 * draws from the random source handed in filling the rest. Small helpers shape courses of points,
 * percentages and values by result code, and each analysis puts them together into a plain record.
 * Each exported product ties three things together by name: the analyses, the fields in `open`,
 * and the warnings, whose `of` has to be a key of the analyses. No state is kept between calls.
 */
import type { Match } from '../world/matches'
import { likeliest } from '../products/results'
import type { Random } from '../world/random'

type Analyses = Readonly<Record<string, (match: Match, random: Random) => Record<string, unknown>>>

const CODES = ['3', '1', '0'] as const
/**
 * The second argument is the place in CODES, which lets a caller index the odds with it. Keys that
 * look like whole numbers are listed in ascending order, so the result enumerates as 0, 1, 3
 * whatever the order of CODES.
 */
const byCode = <T>(make: (code: (typeof CODES)[number], at: number) => T) =>
  Object.fromEntries(CODES.map((code, at) => [code, make(code, at)]))
const percent = (value: number) => `${value.toFixed(2)}%`

/** Nine points before the fifth hour and as many after it as the match has had time for. */
function course(random: Random, start: number, step: number) {
  let now = start
  const points = Array.from({ length: 14 }, (_, at) => {
    // The first point stays at the start. Two of the six entries go down and one goes up, so a
    // course leans downwards.
    if (at) now += random.pick([-1, -1, 0, 0, 0, 1]) * step
    // Only the point is rounded, not the running value, or small steps would gather errors: from 2
    // in steps of 2/60, two moves down give 1.93, but 1.94 if the sum were rounded each time.
    return Math.round(now * 100) / 100
  })
  return {
    first_part_points: points.slice(0, 9),
    second_part_points: points.slice(9),
    is_warning: random.chance(0.2),
    min_point: Math.min(...points),
    max_point: Math.max(...points),
  }
}
const oddsOf = ({ odds }: Match) => odds.SportteryNWDL.map(Number)

function lineCourse(random: Random, line: number) {
  // A positive line gets the prefix and a negative one loses its sign: 0.5 becomes 受0.5球, -1
  // becomes 1球, and 0 becomes 平手.
  const point = (value: number) => ({
    value,
    name: value ? `${value > 0 ? '受' : ''}${Math.abs(value)}球` : '平手',
  })
  // The line moves once, by a quarter at most, after five points. It stays there for the last four
  // of the first part and three of the second, then returns for the final two.
  const moved = line + random.pick([-0.25, 0, 0.25])
  return {
    first_part_points: Array.from({ length: 9 }, (_, at) => point(at < 5 ? line : moved)),
    second_part_points: Array.from({ length: 5 }, (_, at) => point(at < 3 ? moved : line)),
    is_warning: 0,
    min_point: Math.min(line, moved),
    max_point: Math.max(line, moved),
  }
}

const makers = (random: Random) =>
  ['金盾', '蓝海', '维斯塔'].map((provider_name, at) => ({
    provider_name,
    is_core: at < 2 ? 1 : 0,
    zhanji: byCode(() => random.whole(3, 24)),
  }))

const fendriAnalyses: Analyses = {
  qushiyidong: (match, random) => {
    const odds = oddsOf(match)
    // Each call draws anew, so the two sets start from the same odds and then part ways. A step is
    // a sixtieth of the start, 0.03 for odds of 1.80, and missing odds count as 3.
    const courses = () => byCode((_, at) => course(random, odds[at] ?? 3, (odds[at] ?? 3) / 60))
    return { avg_99_odds: courses(), core_company_odds: courses() }
  },
  caopanxinxin: (match, random) => ({
    predict_option: likeliest(match),
    predict_probability: percent(random.between(48, 78)),
    fkcp_list: CODES.map(option => ({
      option,
      warning: option === likeliest(match),
      caopan: random.whole(8, 46),
      caopan_probability: percent(random.between(12, 60)),
      fengkong: random.whole(8, 46),
      fengkong_probability: percent(random.between(12, 60)),
    })),
  }),
  lengmenbosha: (match, random) => ({
    core_odds: {
      ...byCode(() => random.whole(4, 30)),
      probability_3: '52%',
      probability_1: '27%',
      probability_0: '21%',
    },
    cold_option: CODES.filter(code => code !== likeliest(match)).slice(0, random.whole(1, 2)),
    predict_type: random.pick(['1', '-1', '-1']),
    predict_probability: percent(random.between(60, 88)),
    odds_recommend: makers(random),
  }),
  zorvikceping: (match, random) => ({
    predict_option: [likeliest(match), ...(random.chance(0.5) ? ['1'] : [])].slice(0, 2),
    predict_star: random.whole(2, 5),
    ceping: Object.fromEntries(
      ['europe_attitude_odds', 'asia_attitude_odds', 'core_odds', 'caopanxinxin'].map(key => [
        key,
        { probability: percent(random.between(40, 88)), options: [likeliest(match)] },
      ]),
    ),
  }),
}

const companies = (random: Random) => ({
  num: random.whole(4, 40),
  probability: percent(random.between(20, 70)),
})
const stand = (random: Random) => ({
  pankou: random.pick(['left', 'middle', 'right']),
  shuiwei: random.pick(['left', 'middle', 'right']),
})

const korrinAnalyses: Analyses = {
  panshitu: (match, random) => {
    // The handicap is halved to get the line: 1 gives 0.5, which may move to 0.25 or 0.75.
    const courses = () => ({
      3: course(random, 0.93, 0.02),
      0: course(random, 0.95, 0.02),
      b: lineCourse(random, match.handicap / 2),
    })
    return { avg_odds: courses(), core_company_odds: courses() }
  },
  gongpingpan: (match, random) => ({
    profit_type: random.pick(['利好主队', '利好客队']),
    profit_star: random.whole(2, 5),
    gongpingpan: { 3: 0.94, b: match.handicap ? `${Math.abs(match.handicap / 2)}球` : '平手', 0: 0.94 },
    asia_company: stand(random),
    europe_company: stand(random),
    all_company: stand(random),
    two_more: Math.abs(match.handicap) > 2,
  }),
  cetongpan: (match, random) => ({
    predict_option: [likeliest(match)],
    predict_probability: percent(random.between(45, 80)),
    asia_company: byCode(() => companies(random)),
    europe_company: byCode(() => companies(random)),
    avg_99_probability: byCode(() => percent(random.between(20, 50))),
    odds_recommend: makers(random),
  }),
  caopanshou: (_, random) => ({
    is_the_same: random.pick(['同', '异']),
    panwei: { profit_type: '看好主队', up_company: companies(random), down_company: companies(random) },
    shuiwei: { profit_type: '看好客队', home_company: companies(random), away_company: companies(random) },
  }),
}

/** What each product finds out, which of it is for everybody, and what it warns of. */
export const fendri = {
  analyses: fendriAnalyses,
  open: ['avg_99_odds'],
  warnings: [
    { type: 'peiyidong', name: '赔异动', of: 'qushiyidong' },
    { type: 'qiangxinxin', name: '强信心', of: 'caopanxinxin' },
    { type: 'xinxinyizhi', name: '信心一致', of: 'caopanxinxin' },
    { type: 'sha', name: '精准杀冷', of: 'lengmenbosha' },
    { type: 'sameodds', name: '同赔信心', of: 'lengmenbosha' },
    { type: 'wuxing', name: '五星预测', of: 'zorvikceping' },
  ],
}
/**
 * Names in `open` are fields inside an analysis, not keys of analyses. `avg_odds` occurs in
 * `panshitu` alone, so the other three have no open field.
 */
export const korrin = {
  analyses: korrinAnalyses,
  open: ['avg_odds'],
  warnings: [
    { type: 'panyidong', name: '盘异动', of: 'panshitu' },
    { type: 'gongping', name: '公平五星', of: 'gongpingpan' },
    { type: 'cetong', name: '同盘倾向', of: 'cetongpan' },
    { type: 'caopanjingbao', name: '操盘警报', of: 'caopanshou' },
  ],
}
