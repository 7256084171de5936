import type { ByPosition, Lineup, LiveStatus, Strength, TeamFigures } from '../api'
import { filled, worth } from '../figures'
import type { Measure } from '../pieces/Versus.vue'
import type { FootballMatch } from '../FootballMatch'

const SIDES = ['home', 'away'] as const
type Side = (typeof SIDES)[number]

const measure = (label: string, valueOf: (side: Side) => Measure['first'], rest: Partial<Measure> = {}) => ({
  label,
  first: valueOf('home'),
  second: valueOf('away'),
  ...rest,
})

/** What both teams are worth, and what they miss. */
export function overview(head: FootballMatch['head'], lineup: Lineup, figures: TeamFigures): Measure[] {
  const missing = filled(lineup.missing)
  const countOf = (side: Side) => Number(missing?.[`${side}Count`]) || 0
  const lossOf = (side: Side) =>
    lineup.missing === undefined ? undefined : countOf(side) ? worth(missing?.[`${side}MissPrice`]) : '无缺阵'
  const numberOf = (side: Side) => (Number(missing?.[`${side}MissPrice`]) > 0 ? `${countOf(side)}人` : '')
  return [
    measure('总身价€', side => worth(head?.[`${side}Prize`]), {
      amounts: [head?.homePrize, head?.awayPrize],
    }),
    measure('伤停身价€', lossOf, {
      amounts: [missing?.homeMissPrice, missing?.awayMissPrice],
      notes: [numberOf('home'), numberOf('away')],
      best: 'none',
    }),
    measure('年龄', side => figures[`${side}Age`], { unit: '岁', best: 'none' }),
    measure('身高', side => figures[`${side}Height`], { unit: 'cm', best: 'none' }),
  ]
}

type Row = readonly [label: string, field: string, unit?: string, best?: Measure['best']]
const AVERAGES: readonly Row[] = [
  ['场均射门', 'avgShotsGoal', '次'],
  ['场均进球', 'avgWinGoals', '个'],
  ['对手场均射门', 'avgSaveGoal', '次'],
  ['场均失球', 'avgLoseGoals', '个', 'less'],
  ['场均控球率', 'avgBallpossession', '%'],
]
const LIVE: readonly Row[] = [
  ['控球率', 'BallPossession', '%'],
  ['射门', 'ShotsGoal'],
  ['角球数', 'Corners'],
  ['任意球数', 'FreeKicks'],
  ['越位数', 'Offsides'],
  ['犯规数', 'Fouls'],
  ['门将扑救', 'GoalkeeperSaves'],
]
const statistic = (rows: readonly Row[], sides: Lineup['statistic'] | LiveStatus['statistic']): Measure[] =>
  rows.map(([label, field, unit, best]) =>
    measure(label, side => filled(sides?.[side])?.[field], { unit, best }),
  )
export const averages = ({ statistic: sides }: Lineup) => statistic(AVERAGES, sides)
export const liveFigures = (live?: LiveStatus) => statistic(LIVE, live?.statistic)

const POSITIONS = [
  ['前锋', 'F'],
  ['中场', 'M'],
  ['后卫', 'D'],
  ['门将', 'G'],
] as const

/** How strong the line-ups are, as a whole and by position. */
export function strengths({ player }: Lineup): Measure[] {
  const sides = SIDES.map(side => filled(player?.[side]) ?? ({} satisfies Strength as Strength))
  const at = (values: Strength['price'], position: keyof ByPosition) => filled(values)?.[position]
  const body = (height?: Measure['first'], age?: Measure['first']) => `${height || '-'}cm/${age || '-'}岁`
  const row = (label: string, read: (side: Strength) => readonly Measure['first'][]): Measure => {
    const [home = [], away = []] = sides.map(read)
    return {
      label,
      first: worth(home[0]),
      second: worth(away[0]),
      amounts: [home[0], away[0]],
      notes: [body(home[1], home[2]), body(away[1], away[2])],
    }
  }
  return [
    row('首发', side => [side.firstPrice, side.firstHeigt, side.firstAge]),
    ...POSITIONS.map(([label, position]) =>
      row(label, side => [at(side.price, position), at(side.avgHeight, position), at(side.avgAge, position)]),
    ),
  ]
}
