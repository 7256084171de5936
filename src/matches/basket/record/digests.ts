/*
 * Builds digest cards for two teams from counts that have already been read. teamCard takes a
 * separate total for each team, while meetingCard works out one base for each pair of bars.
 */
import type { MeetingDigest, TeamDigest } from '../api'
import { rateBar, type Card } from '../cards/card'

export function teamCard({ hwl, bs }: TeamDigest): Card {
  const pair = (title: string, counts: TeamDigest['hwl']) => ({
    title,
    bars: [
      rateBar('客队', 'blue', counts.away, counts.away_total),
      rateBar('主队', 'red', counts.home, counts.home_total),
    ] as const,
  })
  return { title: '客主队近10场战绩特征', pairs: [pair('赢盘率', hwl), pair('大分率', bs)] }
}

export function meetingCard({ hwl, bs }: MeetingDigest): Card {
  // Number() must come before the addition, since "6" + "3" as strings would give "63" instead of
  // 9.
  const beaten = Number(hwl.home) + Number(hwl.away)
  const played = Number(bs.over) + Number(bs.under)
  return {
    title: '客主队近10场交锋战绩特征',
    pairs: [
      {
        title: '赢盘率',
        bars: [rateBar('客队', 'blue', hwl.away, beaten), rateBar('主队', 'red', hwl.home, beaten)],
      },
      {
        title: '大小分率',
        bars: [rateBar('小分率', 'blue', bs.under, played), rateBar('大分率', 'red', bs.over, played)],
      },
    ],
  }
}
