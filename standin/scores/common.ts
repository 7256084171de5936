import type { AnyMatch } from '../world/matches'
import { timeText } from '../world/time'

export const seconds = (date: Date) => Math.floor(date.getTime() / 1000)
/** A number that always is the same for a name. */
export const numberOf = (name: string) =>
  [...name].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) % 99_991, 0)

/** What the lists tell of a match of any sport. Its order is the weekday and the number within the day. */
export const common = (match: AnyMatch<string>) => ({
  MatchID: match.id,
  MatchOrder: `${'日一二三四五六'.indexOf(match.orderCn.charAt(1))}${match.order.slice(-3)}`,
  LeagueID: numberOf(match.league.name),
  LeagueName: match.league.name,
  HomeName: match.home.name,
  AwayName: match.away.name,
  MatchTime: timeText(match.starts),
  WeekCn: match.orderCn.slice(0, 2),
})
