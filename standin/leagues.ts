import type { getExperts, getPredictions } from '../src/leagues/api'
import { pageOf, pass, type Area, type AnswerOf, type Request } from './answer'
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
  const matches = season.football(season.days.filter(day => day >= world.matches.day()).slice(0, 2))
  return pageOf(
    matches.flatMap(match => articlesOn(request, match)),
    request,
  )
}

function experts({ params, user, world }: Request): AnswerOf<typeof getExperts> {
  if (Number(params.p) > 1) return {}
  const random = world.random.part(`experts/${params.type}`)
  const rank = world.users.all
    .map(expert => {
      const num = random.whole(20, 160)
      const hit_num = Math.round(num * random.between(0.35, 0.7))
      return {
        ...authorOf(expert),
        user_level: levelOf(expert),
        num,
        hit_num,
        return_rate: `${Math.round((hit_num / num) * 215)}%`,
        relation: relationOf(user, expert),
      }
    })
    .toSorted((a, b) => parseInt(b.return_rate) - parseInt(a.return_rate))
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
