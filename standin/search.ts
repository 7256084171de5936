/*
 * Answers the home search over users, matches, groups and stores with one request. The decoded
 * word filters each kind by name, a page is cut from what is left, and just that page is turned
 * into the shape the app reads.
 */
import type { Found, search } from '../src/home/search/api'
import { groupsOf } from './posts/groups'
import { relationOf } from './posts/relation'
import { roleOf } from './groups'
import { pageOf, type Area, type AnswerOf, type Request } from './answer'
import { standing, type AnyMatch } from './world/matches'
import { timeText } from './world/time'
import { authorOf, levelOf } from './world/users'

const pair = ({ id, league, home, away, starts }: AnyMatch<string>) => ({
  match_id: id,
  league_name: league.name,
  color: league.colour,
  home_name: home.name,
  away_name: away.name,
  match_time: timeText(starts).slice(5, 16),
})

/** Matches of yesterday, and all that are on sale. */
function matches({ matches, now }: Request['world']) {
  const football = [-1, 0, 1, 2, 3].flatMap(days => matches.on(matches.day(days)))
  return [
    ...football.map(match => {
      const { phase, full } = standing(match, now)
      // A pair of -1 marks a match without a score, so that 0:0 stays a real score.
      const [home_goal, away_goal] = phase === 'before' ? [-1, -1] : full
      return { ...pair(match), sport_id: 1, home_goal, away_goal }
    }),
    ...matches
      .basketballOnSale()
      .map(match => ({ ...pair(match), sport_id: 8, home_goal: -1, away_goal: -1 })),
  ]
}

/** The app encodes the word twice. */
const wordOf = ({ params: { wd = '' } }: Request) => decodeURI(wd).toLowerCase()

function find(request: Request): AnswerOf<typeof search> {
  const { world, user, params } = request
  const word = wordOf(request)
  // Names are lowered here because the word already is. An empty word is part of any name, so it
  // finds everything.
  const has = (...names: string[]) => names.some(name => name.toLowerCase().includes(word))
  const size = params.type ? 10 : 3
  // Without a type each kind shows up to 3 entries. With one, say "grp", that kind gets pages of
  // 10 and the others stay empty lists, so the answer keeps its four keys.
  const page = <T>(kind: keyof Found, list: readonly T[]) =>
    params.type && params.type !== kind ? [] : pageOf(list, request, size)
  return {
    usr: page(
      'usr',
      world.users.all.filter(({ name }) => has(name)),
    ).map(other => ({
      ...authorOf(other),
      user_level: levelOf(other),
      atte_num: other.follows.size,
      fans_num: world.users.fansOf(other).length,
      is_atten: relationOf(user, other),
    })),
    mch: page(
      'mch',
      matches(world).filter(({ league_name, home_name, away_name }) =>
        has(league_name, home_name, away_name),
      ),
    ),
    grp: page(
      'grp',
      groupsOf(world).all.filter(({ name }) => has(name)),
    ).map(group => ({
      id: group.id,
      name: group.name,
      logo: group.logo,
      count_member: group.members.length,
      role: roleOf(group, user),
    })),
    shp: page(
      'shp',
      world.stores.filter(({ name }) => has(name)),
    ).map(({ id, name, picture, stars }) => ({
      id,
      station_name: name,
      icon: picture,
      rank: Math.round(stars),
    })),
  }
}

export default { '/search/home/result/': find } satisfies Area
