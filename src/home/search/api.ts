import { match } from '@/readers/match'
import { readPerson } from '@/readers/author'
import { askPath, channel, user } from '@/shell/requests/request'
import { list, number, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'

const readUser = (it: WireOf<typeof readPerson> & Wire<'atte_num' | 'fans_num' | 'is_atten'>) => ({
  ...readPerson({ ...it, relation: it.is_atten }),
  /** How many he follows, and how many follow him. */
  follows: number(it.atte_num) ?? 0,
  followers: number(it.fans_num) ?? 0,
})

const FOOTBALL = 1
const readMatch = (
  it: Wire<
    | 'match_id'
    | 'sport_id'
    | 'league_name'
    | 'color'
    | 'home_name'
    | 'away_name'
    | 'home_goal'
    | 'away_goal'
    | 'match_time'
  >,
) => ({
  ...match(number(it.sport_id) === FOOTBALL ? 'football' : 'basketball', {
    id: it.match_id,
    league: it.league_name,
    time: it.match_time,
    home: it.home_name,
    away: it.away_name,
    homeGoals: it.home_goal,
    awayGoals: it.away_goal,
  }),
  colour: text(it.color),
})

/** What the user is in a group: "applied" while nobody has decided yet. */
export type Membership = 'none' | 'applied' | 'member'
const APPLIED = -2
const membership = (role = 0): Membership => (role > 0 ? 'member' : role === APPLIED ? 'applied' : 'none')
const readGroup = (it: Wire<'id' | 'name' | 'logo' | 'count_member' | 'role'>) => ({
  id: text(it.id),
  name: text(it.name),
  logo: text(it.logo),
  members: number(it.count_member) ?? 0,
  membership: membership(number(it.role)),
})

const readStore = (it: Wire<'id' | 'station_name' | 'icon' | 'rank'>) => ({
  id: text(it.id),
  name: text(it.station_name),
  picture: text(it.icon),
  /** Up to 5. */
  stars: number(it.rank) ?? 0,
})

/** What a search finds, by the servers' names for it. */
const readers = { usr: readUser, mch: readMatch, grp: readGroup, shp: readStore }
type Readers = typeof readers
export type HitKind = keyof Readers
export type Hits = { readonly [K in HitKind]: ReturnType<Readers[K]> }

const readFound = (it: { readonly [K in HitKind]?: Many<Parameters<Readers[K]>[0]> }) => ({
  usr: list(it.usr, readUser),
  mch: list(it.mch, readMatch),
  grp: list(it.grp, readGroup),
  shp: list(it.shp, readStore),
})
export type Found = ReturnType<typeof readFound>

/** Three of each kind, or a page of one kind. The servers decode the word twice. */
export const search = (word: string, type: HitKind | '' = '', p = 1) =>
  askPath('/search/home/result/', { wd: encodeURI(word), type, p, ...channel(), ...user() }, readFound)
