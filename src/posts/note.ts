import { readMatch, type Match } from '@/readers/match'
import { number, one, text, type Maybe, type Raw, type Wire, type WireOf } from '@/shell/requests/read'

/** What a user thinks of a match. */
export interface Note {
  readonly match: Match
  /** The results that he believes in, without a handicap and with one, and the score. */
  readonly picks: readonly string[]
  readonly score: string
  /** As lists show it. */
  readonly picture: string
  readonly text: string

  // On its own page.
  /** The picks, ready to be shown. */
  readonly pickMarkup: string
  readonly markup: string
  /** Stands in place of the text for those who haven't paid. */
  readonly cover: string
  readonly season: string
  readonly weather: string
  readonly leagueLogo: string
}

/** 1 and 3 have a picture. */
const hasPicture = (type: Raw) => [1, 3].includes(number(type) ?? 0)

type Whole = 'content' | 'content_img' | 'season_name' | 'weather' | 'temperature' | 'league_logo'
export function readNote(
  it: WireOf<typeof readMatch> &
    Wire<'content_type' | Whole> & {
      readonly option?: Maybe<Wire<'nwdl' | 'wdl' | 'score' | 'html'>>
      readonly share?: Maybe<Wire<'content' | 'content_img'>>
    },
): Note {
  const option = one(it.option, found => found) ?? {}
  const share = one(it.share, found => found) ?? {}
  return {
    match: readMatch(it),
    picks: [option.nwdl, option.wdl].map(text).filter(Boolean),
    score: text(option.score),
    picture: hasPicture(it.content_type) ? text(share.content_img) : '',
    text: text(share.content),
    pickMarkup: text(option.html),
    markup: text(it.content),
    cover: hasPicture(it.content_type) ? text(it.content_img) : '',
    season: text(it.season_name),
    weather: [it.weather, it.temperature].map(text).filter(Boolean).join(' '),
    leagueLogo: text(it.league_logo),
  }
}
