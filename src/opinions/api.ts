import { reactive } from 'vue'
import { author, readAuthor } from '@/readers/author'
import { readPrice } from '@/readers/price'
import { sportIds, type Sport } from '@/rules/options'
import { config } from '@/shell/config'
import { askMethod, envelope, nothing, post, user, type Reply } from '@/shell/requests/request'
import {
  byName,
  flag,
  list,
  number,
  one,
  orEmpty,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { session } from '@/shell/session/session'
import type { Choice, Play } from './choice'
import type { Written } from '@/posts/PostsTab'

/** Whose opinions: everybody's, the experts', those that cost something, those of whom the user follows. */
export type View = 'all' | 'experts' | 'paid' | 'followed'
/** What they are about: anything, the result, the result with the handicap, the score. */
export type Topic = 'all' | 'result' | 'handicap' | 'score'
/** Which ones are listed. */
export interface Narrowing {
  readonly view: View
  readonly topic: Topic
  /** Only those that came off, or that cost less today. */
  readonly only: 'won' | 'cheap' | undefined
}

const VIEWS = { all: 'all', experts: 'verify', paid: 'fee', followed: 'relation' }
const TOPICS = { all: 'all', result: 'nwdl', handicap: 'wdl', score: 'score' }
const narrowed = (sport: Sport, { topic, only }: Narrowing) => ({
  ...(sport === 'football' && { optionType: TOPICS[topic] }),
  isDraw: Number(only === 'won'),
  isPromotion: Number(only === 'cheap'),
})

/** Results by their codes, seen from the home side: it wins, nobody does, it loses. */
export type Code = '3' | '1' | '0'
const CODES: Readonly<Record<string, Code>> = { 胜: '3', 平: '1', 负: '0' }
/** What is written in place of a result that is paid for. */
const HIDDEN = '-2'
const WITH_PICTURE = [1, 3]

type OfOpinion =
  | 'note_id'
  | 'is_inviter'
  | `user_${'m_n' | 'luck' | 'attitude_desc' | 'desc'}`
  | 'vote'
  | 'new_vote'
  | `content${'' | '_type' | '_img'}`
  | `is_${'recommend' | 'fee' | 'buy' | 'voted'}`
  | 'fee_status'
  | 'privacy'
  | `${'good' | 'comment' | 'relay'}_num`
  | 'promotion_type_self'
export type OpinionWire = WireOf<typeof readAuthor> & WireOf<typeof readPrice> & Wire<OfOpinion>

/** What a user thinks of a match; watched, since it is liked. */
function readOpinion(it: OpinionWire) {
  const isBought = flag(it.is_buy)
  const belief = text(it.new_vote)
  return reactive({
    subject: { id: text(it.note_id), kind: 'match_note' } as Written['subject'],
    author: readAuthor(it),
    /** He was asked for it. */
    isInvited: flag(it.is_inviter),
    /** How his opinions came off, and how lucky he is, in percent. */
    record: text(it.user_m_n),
    luck: text(it.user_luck),
    about: text(it.user_attitude_desc) || text(it.user_desc),
    result: CODES[text(it.vote)],
    /** The results and scores in words; empty until they are bought. */
    belief: belief === HIDDEN && !isBought ? '' : belief,
    /** Its only markup are line breaks. */
    text: text(it.content),
    picture: WITH_PICTURE.includes(number(it.content_type) ?? 0) ? text(it.content_img) : '',
    isRecommended: flag(it.is_recommend),
    isPaid: flag(it.is_fee),
    isBought,
    price: readPrice({ ...it, promotion_type: text(it.promotion_type_self) || it.promotion_type }),
    /** Its price stays what it is. */
    isPriceFixed: it.fee_status === 'N',
    isPrivate: it.privacy === 'hide',
    isLiked: number(it.is_voted) === 1,
    likes: number(it.good_num) ?? 0,
    comments: number(it.comment_num) ?? 0,
    relays: number(it.relay_num) ?? 0,
  })
}
export type Opinion = ReturnType<typeof readOpinion>

/** "45%" */
const readShare = (it: Maybe<Wire<'rate'>>) => Number.parseInt(text(one(it, ({ rate }) => rate)), 10) || 0
const readPage = (
  it: Wire<'notePages' | 'match_code'> & {
    votelist?: Maybe<Readonly<Partial<Record<'win' | 'draw' | 'lost', Maybe<Wire<'rate'>>>>>>
    noteList?: Many<OpinionWire>
  },
) => {
  const { win = 0, draw = 0, lost = 0 } = byName(it.votelist, readShare)
  return {
    pages: number(it.notePages) ?? 1,
    /** How many percent believe in each result. */
    shares: { 3: win, 1: draw, 0: lost } satisfies Readonly<Record<Code, number>>,
    opinions: list(it.noteList, readOpinion),
    /** A code that tells why there are none. */
    reason: text(it.match_code),
  }
}
/** The reason stands beside the rest. */
function withReason(body: unknown): Reply<WireOf<typeof readPage>> {
  const reply = envelope<WireOf<typeof readPage>>(body)
  const { match_code } = body as Wire<'match_code'>
  return reply.ok ? { ...reply, info: { ...orEmpty(reply.info), match_code } } : reply
}
export type OpinionPage = ReturnType<typeof readPage>
export const getOpinions = (sport: Sport, matchId: string, page: number, narrowing: Narrowing) =>
  askMethod(
    'mc.data.note.getlist',
    {
      sportId: sportIds[sport],
      matchId,
      page,
      nodeType: VIEWS[narrowing.view],
      ...narrowed(sport, narrowing),
      ...user(),
      ...(sport === 'basketball' && { userId: session.userId }),
    },
    readPage,
    { unwrap: withReason },
  )

/** Whether some cost something. */
export const hasPaidOpinions = (sport: Sport, matchId: string) =>
  askMethod('mc.data.note.hasfeenote', { sportId: sportIds[sport], matchId }, (it: Wire<'has_fee_list'>) =>
    flag(it.has_fee_list),
  )

/** What the user himself has said, as far as it belongs to the list that he sees. */
const readOwn = (it: Wire<'vote'> & { option?: Many<Raw>; note?: Maybe<OpinionWire> }) => ({
  isStated: text(it.vote) !== '',
  /** The codes of the results that he believes in, the first choice first. */
  codes: list(it.option, text),
  opinion: one(it.note, readOpinion),
})
export const getOwnOpinion = (sport: Sport, matchId: string, narrowing: Narrowing) =>
  askMethod(
    'mc.data.attitude.MyAttitude',
    {
      matchId,
      ...(sport === 'basketball' && { sportId: sportIds[sport] }),
      ...narrowed(sport, narrowing),
      ...user(),
    },
    readOwn,
  )

/** "3,1"; -1 where nothing was chosen. */
const readChosen = (raw: Raw) => (text(raw) === '-1' ? [] : text(raw).split(',').filter(Boolean))
export function readChoice(it: Wire<'nwdl' | 'wdl' | 'score' | 'handicap'>): Choice {
  const plain = readChosen(it.nwdl)
  return {
    play: plain.length ? 'plain' : 'handicap',
    codes: plain.length ? plain : readChosen(it.wdl),
    scores: readChosen(it.score).map(score => score.replace('-', ':')),
    handicap: text(it.handicap),
  }
}
/** What he has said before, to be changed. */
const readStated = (it: { note?: Maybe<Wire<'content'>>; option?: Maybe<WireOf<typeof readChoice>> }) => ({
  text: one(it.note, ({ content }) => text(content)),
  choice: one(it.option, readChoice),
})
export const getStatedOpinion = (sport: Sport, matchId: string) =>
  askMethod('mc.data.attitude.getNote', { sportId: sportIds[sport], matchId, ...user() }, readStated)

const PLAYS: Readonly<Record<Play, string>> = { plain: '1', handicap: '2' }
interface Statement {
  readonly sport: Sport
  readonly matchId: string
  readonly text: string
  readonly isPrivate: boolean
  /** Yuan; empty for what is free. */
  readonly fee: string
  /** In football. */
  readonly eventId: string
  readonly choice: Choice
  /** In basketball. */
  readonly code: string
}
export const stateOpinion = ({ sport, matchId, choice, ...said }: Statement) =>
  askMethod(
    'mc.data.attitude.Vote',
    {
      matchId,
      sportId: sportIds[sport],
      content: said.text,
      privacy: said.isPrivate ? 'hide' : 'open',
      fee: said.fee,
      version: config.VersionNum,
      ...(sport === 'football'
        ? {
            eventId: said.eventId,
            optionType: PLAYS[choice.play],
            optionContent: choice.codes.join(),
            scoreContent: choice.scores.join(),
          }
        : { vote: said.code }),
      ...user(),
    },
    nothing,
    post,
  )

const readPrices = (it: Wire<'home' | 'draw' | 'away'>) =>
  ({ 3: text(it.home), 1: text(it.draw), 0: text(it.away) }) satisfies Readonly<Record<Code, string>>
/** What can be believed in: the plain result and, where the lottery gives a handicap, the result with it. */
const readPlays = (it: {
  homeodds?: Maybe<WireOf<typeof readPrices>>
  jingcaiodds?: Maybe<WireOf<typeof readPrices> & Wire<'handicap'>>
}) => {
  const given = one(it.jingcaiodds, odds => ({
    play: 'handicap' as const,
    handicap: text(odds.handicap),
    odds: readPrices(odds),
  }))
  const plain = {
    play: 'plain',
    handicap: '',
    odds: readPrices(one(it.homeodds, odds => odds) ?? {}),
  } as const
  return given ? [plain, given] : [plain]
}
export type Plays = ReturnType<typeof readPlays>
/** This operation's answer lies in `data`, and its code says nothing. */
export const getPlays = (eventid: string) =>
  askMethod('vd.soccer.odds.GetOdds', { eventid }, readPlays, {
    unwrap: body => ({
      ok: true,
      code: 0,
      code_str: '',
      info: (body as { data?: WireOf<typeof readPlays> } | null)?.data ?? {},
    }),
  })

const percent = (raw: Raw) => (text(raw) ? `${text(raw)}%` : '--')
/** Somebody who believes in a result, and how often he is right. */
const readVoter = (it: Wire<'uname' | 'userid' | 'user_img' | 'win'>) => ({
  ...author(it.userid, it.uname, it.user_img),
  rate: percent(it.win),
})
const readVoters = (it: Wire<'num' | 'allrate' | 'toprate'> & { list?: Many<WireOf<typeof readVoter>> }) => ({
  count: number(it.num) ?? 0,
  /** How many of all users believe in it, and how many of the good ones. */
  share: percent(it.allrate),
  goodShare: percent(it.toprate),
  users: list(it.list, readVoter),
})
export type Voters = ReturnType<typeof readVoters>
export const getVoters = (matchId: string, vote: string) =>
  askMethod(
    'mc.data.note.GetVoteListByMatchId',
    { matchId, vote },
    (it: { list?: Maybe<WireOf<typeof readVoters>> }) => one(it.list, readVoters),
  )
