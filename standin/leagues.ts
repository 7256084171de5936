/*
 * Answers requests for the articles on a league's coming matches and for the ranking of those who
 * bet on it, and joins these with the handlers for schedules, standings and the basketball studio.
 * Both functions here work from the request and its world alone and keep nothing between calls.
 */
import type { getExperts, getPredictions } from '../src/leagues/api'
import { pageOf, pass, type Area, type AnswerOf, type Request } from './answer'
import { inLeague } from './people/results'
import { relationOf } from './posts/relation'
import { schedule } from './leagues/schedule'
import { seasonOf } from './leagues/season'
import { standings } from './leagues/standings'
import { studio } from './leagues/studio'
import { articlesOn } from './matches/articles'
import { authorOf, levelOf } from './world/users'

/** The articles on the league's next matches. */
function predictions(request: Request): AnswerOf<typeof getPredictions> | typeof pass {
  const { params, world } = request
  if (!params.league_id) return pass
  const season = seasonOf(world, params.season_id)
  // The present day still counts: with match days on the 3rd, 5th and 9th and today the 5th, the
  // 5th and the 9th are taken. After the season's last day the page is empty.
  const matches = season.football(season.days.filter(day => day >= world.matches.day()).slice(0, 2))
  return pageOf(
    matches.flatMap(match => articlesOn(request, match)),
    request,
  )
}

/** Those who have bet on the league, by what came back to them. */
function experts({ params, user, world }: Request): AnswerOf<typeof getExperts> {
  if (Number(params.p) > 1) return {}
  // The league's number follows the first underscore, so `x_12` gives 12.
  const league = Number(params.type?.split('_')[1])
  const rank = world.users.all
    .flatMap(expert => {
      const record = inLeague(expert, league, world)
      return record ? [{ expert, record }] : []
    })
    .toSorted((one, other) => other.record.exact - one.record.exact)
    .map(({ expert, record }) => ({
      ...authorOf(expert),
      user_level: levelOf(expert),
      num: record.total_num,
      hit_num: record.prize_num,
      return_rate: record.return,
      relation: relationOf(user, expert),
    }))
  return { rank, cycle_list: [{ dateCn: '近三个月回报率排行' }] }
}

/** What the pages of the leagues and the basketball studio ask for. */
export default {
  ...schedule,
  ...standings,
  ...studio,
  '/soccer/news/getlist': predictions,
  '/user/score/index': experts,
} satisfies Area
