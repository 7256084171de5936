/*
 * Sets up a page whose entries are matches, each with the tips given on it. `getTips` asks for
 * notes of the type `tiger`, `read` turns one record into a match and its tips, and `detailList`
 * gets both together with the page's texts. The match has to be read before its tips, since the
 * praise in each tip quotes one of its names.
 */
import { readAuthor } from '@/readers/author'
import { list, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { getTips } from '../api'
import type { Tip } from '../tip'
import { detailList } from './DetailList'

const readMatch = (
  it: Wire<'match_id' | 'league_name' | 'home_name' | 'home_rank' | 'away_name' | 'away_rank' | 'renqi'>,
) => ({
  id: text(it.match_id),
  league: text(it.league_name),
  home: text(it.home_name),
  homeRank: text(it.home_rank),
  away: text(it.away_name),
  awayRank: text(it.away_rank),
  /** How many have picked it. */
  picks: text(it.renqi),
})
export type HotMatch = ReturnType<typeof readMatch>

/** What an author may be good at. */
const SKILLS = ['league', 'home', 'away'] as const
/**
 * Takes the match first, so that one match serves its whole list. A `hit_rate_type` of `home`
 * quotes the home team's name; a value outside `SKILLS` falls back to the league.
 */
const forecast =
  (match: HotMatch) =>
  (it: WireOf<typeof readAuthor> & Wire<'entity_id' | 'hit_rate_type' | 'hit_rate'>): Tip => ({
    kind: 'match_note',
    id: text(it.entity_id),
    title: '',
    author: readAuthor(it),
    praise: [
      `Ta预测${match[SKILLS.find(skill => skill === it.hit_rate_type) ?? 'league']}的命中率达到`,
      text(it.hit_rate),
    ],
  })

function read(it: WireOf<typeof readMatch> & { readonly list?: Many<WireOf<ReturnType<typeof forecast>>> }) {
  const match = readMatch(it)
  return { key: match.id, match, tips: list(it.list, forecast(match)) }
}
export type HotMatchWire = WireOf<typeof read>

export default detailList('DirovuDetailHotFiveController', {
  pageId: 'darize_dirovudetailhotfive',
  title: '最热赛事之五虎将建议',
  emptyText: '比赛赛程还未开出，先休息一下~',
  shown: 2,
  fetch: () => getTips('notes', { type: 'tiger' }, read),
})
