import type { Sport, sportIds } from '@/rules/options'
import type { readPrice } from '@/readers/price'
import { callMethod, envelope, user } from '@/shell/requests/request'
import type { WireOf } from '@/shell/requests/read'
import type { Flag, Numeric } from '@/shell/requests/values'
import type { Filled } from '@/matches/api'

export type SportId = (typeof sportIds)[Sport]
/** Whose attitudes: everybody's, the experts', those that cost something, those of whom the user follows. */
export type NodeType = 'all' | 'verify' | 'fee' | 'relation'
/** What they are about: anything, the result, the result with the handicap, the score. */
export type OptionType = 'all' | 'nwdl' | 'wdl' | 'score'

/** What a user thinks of a match. */
export interface Attitude extends WireOf<typeof readPrice> {
  fee?: Numeric
  promotion_type?: string
  note_id: Numeric
  user_id: Numeric
  user_name: string
  /** Above 0: verified. */
  user_level?: Numeric
  /** "Y": he was asked for it. */
  is_inviter?: string
  /** How his attitudes came off, and how lucky he is, in percent. */
  user_m_n?: string
  user_luck?: Numeric
  user_attitude_desc?: string
  user_desc?: string
  /** "胜", "平" or "负". */
  vote?: string
  /** What he believes in; "-2" until it is bought. */
  new_vote?: string
  /** Its only markup are line breaks. */
  content?: string
  /** 1 and 3: it has a picture. */
  content_type?: Numeric
  content_img?: string
  is_recommend?: string
  is_fee?: string
  is_buy?: string
  fee_status?: string
  /** "hide" or "open". */
  privacy?: string
  /** 1: the user likes it. */
  is_voted?: Flag
  good_num?: Numeric
  comment_num?: Numeric
  relay_num?: Numeric
  promotion_type_self?: string
}

type Share = { rate?: string }
export interface AttitudeList {
  notePages?: Numeric
  /** The shares of the three results: "45%". */
  votelist?: Filled<Readonly<Partial<Record<'win' | 'draw' | 'lost', Share>>>>
  noteList?: readonly Attitude[]
  /** Why the list is empty. */
  match_code?: Numeric
}
export interface Narrowing {
  nodeType: NodeType
  optionType?: OptionType
  isDraw: 0 | 1
  isPromotion: 0 | 1
}
export const getAttitudes = (sportId: SportId, matchId: string, page: number, narrowing: Narrowing) =>
  callMethod<AttitudeList>(
    'mc.data.note.getlist',
    { sportId, matchId, page, ...narrowing, ...user() },
    {
      unwrap: body => {
        const reply = envelope<AttitudeList>(body)
        const { match_code } = body as AttitudeList
        return reply.ok ? { ...reply, info: { ...reply.info, match_code } } : reply
      },
    },
  )

export const hasPaidAttitudes = (sportId: SportId, matchId: string) =>
  callMethod<{ has_fee_list?: boolean } | undefined>('mc.data.note.hasfeenote', { sportId, matchId })

export interface OwnAttitude {
  /** There once the user has said what he thinks. */
  vote?: Numeric
  /** The codes of the results that he believes in, the first choice first. */
  option?: readonly Numeric[]
  note?: Attitude
}
export const getOwnAttitude = (sportId: SportId, matchId: string) =>
  callMethod<Filled<OwnAttitude>>('mc.data.attitude.MyAttitude', { sportId, matchId, ...user() })

/** What the user has said before, to be changed. -1 where he hasn't said anything. */
export interface StatedAttitude {
  note?: { content?: string }
  option?: {
    nwdl?: Numeric
    wdl?: Numeric
    score?: Numeric
    handicap?: Numeric
  }
}
export const getStatedAttitude = (sportId: SportId, matchId: string) =>
  callMethod<StatedAttitude>('mc.data.attitude.getNote', { sportId, matchId, ...user() })

export interface Statement {
  matchId: string
  sportId: SportId
  content: string
  privacy: 'hide' | 'open'
  fee: string
  version: string
  eventId?: Numeric
  optionType?: string
  optionContent?: string
  scoreContent?: string
  vote?: string
}
export const stateAttitude = (statement: Statement) =>
  callMethod<unknown>('mc.data.attitude.Vote', { ...statement, ...user() }, { post: true })

type Odds = Readonly<Partial<Record<'home' | 'draw' | 'away', Numeric>>>
export interface OptionOdds {
  homeodds?: Filled<Odds>
  /** With the lottery's handicap. */
  jingcaiodds?: Filled<Odds & { handicap: Numeric }>
}
/** This operation's answer lies in `data`. */
export const getOptionOdds = (eventid: Numeric) =>
  callMethod<OptionOdds>(
    'vd.soccer.odds.GetOdds',
    { eventid },
    {
      unwrap: body => ({ ok: true, code: 0, code_str: '', info: (body as { data?: OptionOdds }).data ?? {} }),
    },
  )

export interface Voters {
  num: Numeric
  /** Percent of all users, and of the good ones. */
  allrate: Numeric
  toprate: Numeric
  list?: readonly { uname: string; userid: Numeric; user_img?: string; /** Percent. */ win?: Numeric }[]
}
export const getVoters = (matchId: string, vote: string) =>
  callMethod<{ list?: Voters }>('mc.data.note.GetVoteListByMatchId', { matchId, vote })
