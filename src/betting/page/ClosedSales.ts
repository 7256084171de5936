import type { Numeric } from '@/shell/requests/values'
import { sportIds, type Sport } from '@/rules/options'
import { config } from '@/shell/config'
import { callMethod } from '@/shell/requests/request'

/** A match to read about while nothing can be bet. */
export interface ReferenceMatch {
  matchId: Numeric
  leagueName: string
  /** The league's colour. */
  color: string
  startTime: string
  homeName: string
  awayName: string
  odds: { home: Numeric; draw?: Numeric; away: Numeric }
}

export interface ReferenceDay {
  week: string
  date: string
  list: readonly ReferenceMatch[]
}

export const getReferenceMatches = (sport: Sport) =>
  callMethod<readonly ReferenceDay[]>('mc.data.schedule.RecommendScheduleList', {
    sportId: sportIds[sport],
    version: config.VersionNum,
  })

/** What a row shows side by side: a name over its odds, in the order that the sport is used to. */
export function sidesOf(sport: Sport, { homeName, awayName, odds }: ReferenceMatch) {
  const home = { name: homeName.slice(0, 5), odds: odds.home }
  const away = { name: awayName.slice(0, 5), odds: odds.away }
  return sport === 'football' ? [home, { name: '平', odds: odds.draw }, away] : [away, home]
}
