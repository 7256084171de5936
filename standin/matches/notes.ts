/*
 * Serves the opinions that users hold on a football or basketball match: listing them, reading and
 * stating one's own, the share of votes and who cast them, and the odds to choose from. A note's
 * id is made from the match and the user, so a user has one note for each match. Experts' notes
 * are put on the shelf when a list is asked for, while state publishes a user's own to the
 * community, where the other handlers find it. toRecord turns a note into its wire form and
 * withholds what the reader hasn't paid for.
 */
import type {
  Code,
  getOpinions,
  getOwnOpinion,
  getPlays,
  getStatedOpinion,
  getVoters,
  hasPaidOpinions,
  OpinionWire,
} from '../../src/opinions/api'
import { needUser, pageOf, refuse, reply, type Area, type AnswerOf, type Request } from '../answer'
import { communityOf, type Item, type Shared } from '../posts/community'
import { entityRecord, priceOf } from '../posts/records'
import { noteId, opinionOn, shareNote } from '../posts/shared'
import { shelfOf } from '../posts/shelf'
import type { Opinion } from '../posts/texts'
import type { World } from '../world'
import { standing, type EitherMatch } from '../world/matches'
import { aboutOf, authorOf, hitsOf, levelOf, luckOf, type User } from '../world/users'
import { eitherMatchOf } from './common'

// What users think of a match. Each writes one note on it, which is the same wherever it stands.

const PAGE = 10
/**
 * votesOn keeps this order, and list unpacks its result as win, draw and lost, so the order must
 * not change.
 */
const CODES = ['3', '1', '0'] as const
const NAMES: Readonly<Record<Code, string>> = { 3: '胜', 1: '平', 0: '负' }
/** In place of what is paid for. */
const HIDDEN = '-2'
/**
 * The value of `hit` that a note needs when isDraw is "1", in the list as well as for one's own
 * note.
 */
const RED = 1

/**
 * The first plain pick counts, and a handicap pick only if there is no plain one: plain 3 and 1
 * with handicap 0 gives 3. Without picks it is undefined.
 */
const beliefOf = ({ plain, handicap }: Opinion) => [...plain, ...handicap][0]

/** What the users believe, by now. */
function beliefsOn(world: World, match: EitherMatch) {
  // Finds the notes of this match by their id, which has to begin with the match id. The pair sits
  // in a second array because flatMap removes one level.
  const written = communityOf(world).all.flatMap(({ shared }) =>
    shared?.opinion && shared.id.startsWith(match.id)
      ? [[shared.owner, beliefOf(shared.opinion)] as const]
      : [],
  )
  // Later entries replace earlier ones with the same user, so a written opinion overrides the one
  // worked out for an expert.
  return new Map([
    ...world.users.experts.map(expert => [expert, beliefOf(opinionOn(world, match, expert))] as const),
    ...written,
  ])
}
/** How many of them expect a win, a draw and a loss, such as "48%". */
export function votesOn(world: World, match: EitherMatch) {
  // Each share is taken of all believers and rounded by itself: 12 of 25 give 48%.
  const codes = [...beliefsOn(world, match).values()]
  return CODES.map(
    code => `${Math.round((codes.filter(other => other === code).length / codes.length) * 100)}%`,
  )
}

/** What is asked for some of them. */
const termsOf = (at: number, { number }: EitherMatch) =>
  [
    undefined,
    { fee: 8, buyers: 12 + (number % 50) },
    undefined,
    undefined,
    undefined,
    { fee: 5.8, former: 12, promotion: 'discount', buyers: 3 + (number % 30) },
  ][at % 6]

/**
 * Narrows an item to one that surely has an opinion. The cast in noteOf doesn't check this, so an
 * item stored under a note id must have one.
 */
type Note = Omit<Item, 'shared'> & { shared: Shared<'match_note'> & { opinion: Opinion } }
const noteOf = (world: World, match: EitherMatch, user: User) =>
  communityOf(world).about('match_note', noteId(match, user)) as Note | undefined

/** All notes on a match: the experts' stand in an order of its own for each match. */
function notesOn(world: World, match: EitherMatch): Note[] {
  const writers = world.random.part(`notes/${match.id}`).some(world.users.experts)
  // The place in the order sets the price: of every six writers the second asks 8 and the sixth
  // 5.8, and the rest are free. The notes go on the shelf before noteOf looks them up below.
  for (const [at, writer] of writers.entries()) shelfOf(world).note(match, writer, termsOf(at, match))
  const others = [...beliefsOn(world, match).keys()].filter(user => !writers.includes(user))
  // Users who aren't among the writers come first. Those without a note drop out, as flatMap adds
  // nothing for an empty array.
  return [...others, ...writers].flatMap(user => noteOf(world, match, user) ?? [])
}

function toRecord({ world, user }: Request, { author, shared, ...item }: Note, at?: number): OpinionWire {
  const { data, opinion } = shared
  const { id, is_like, is_fee, is_buy } = entityRecord(world, shared, user)
  // Authors count as buyers of their own notes and so can read them in full.
  const isBought = author === user || is_buy === 'Y'
  // A reader who may not see the note gets an empty vote, HIDDEN for the picks and the shared
  // excerpt as content.
  const mayRead = !shared.fee || isBought
  return {
    note_id: id,
    ...authorOf(author),
    user_level: levelOf(author),
    user_desc: aboutOf(author),
    ...(author.isExpert && { user_m_n: `近10中${hitsOf(author)}`, user_luck: luckOf(author) }),
    is_inviter: at === 2 ? 'Y' : 'N',
    is_recommend: at === 0 ? 'Y' : 'N',
    vote: mayRead ? NAMES[beliefOf(opinion) ?? '3'] : '',
    new_vote: mayRead
      ? Object.values(data.option || {})
          .filter(Boolean)
          .join(' ')
      : HIDDEN,
    content: String(mayRead ? opinion.text : data.share?.content).replaceAll('\n', '<br />'),
    content_type: 2,
    privacy: opinion.isPrivate ? 'hide' : 'open',
    ...priceOf(world, shared),
    is_fee,
    is_buy: isBought ? 'Y' : 'N',
    fee_status: 'Y',
    is_voted: is_like,
    good_num: shared.likes.size,
    comment_num: item.comments.length,
    relay_num: item.relayers.length,
  }
}

function list(request: Request) {
  const { world, params, user } = request
  const match = eitherMatchOf(request)
  const { nodeType, optionType, isDraw, isPromotion } = params
  // The reader's own note and private ones never appear. The other tests apply only when their
  // parameter asks for them; "relation" without a signed-in user leaves nothing.
  const found = notesOn(world, match).filter(({ author, shared: { fee, promotion, hit, opinion } }) => {
    if (author === user || opinion.isPrivate) return false
    if (nodeType === 'verify' && !levelOf(author)) return false
    if (nodeType === 'fee' && !fee) return false
    if (nodeType === 'relation' && !user?.follows.has(author.id)) return false
    if (optionType === 'wdl' && !opinion.handicap.length) return false
    if (isPromotion === '1' && promotion !== 'discount') return false
    return isDraw !== '1' || hit === RED
  })
  // The votes cover everybody's belief, not just the notes that passed the filters.
  const [win, draw, lost] = votesOn(world, match).map(rate => ({ rate }))
  // There is at least one page, even with no notes; 21 notes make three. entries() numbers them
  // before paging, so the marks for places 0 and 2 appear once in the whole list and not on every
  // page.
  const info: AnswerOf<typeof getOpinions> = {
    notePages: Math.ceil(found.length / PAGE) || 1,
    votelist: { win, draw, lost },
    noteList: pageOf([...found.entries()], request, PAGE).map(([at, note]) => toRecord(request, note, at)),
  }
  const isOver =
    match.sport === 'football' ? standing(match, world.now).phase === 'over' : match.starts < world.now
  // A promotion request gets its own match_code, whether the match is over or not.
  return reply({
    code: 0,
    code_str: '',
    info,
    match_code: isPromotion === '1' ? 1005 : isOver ? 1001 : 1003,
  })
}

const ownNote = (request: Request) => noteOf(request.world, eitherMatchOf(request), needUser(request))

function own(request: Request): AnswerOf<typeof getOwnOpinion> {
  const note = ownNote(request)
  // An empty answer, not a refusal, says that there is no note or that it isn't a hit when only
  // hits are wanted.
  if (!note || (request.params.isDraw === '1' && note.shared.hit !== RED)) return {}
  const { opinion } = note.shared
  return {
    vote: beliefOf(opinion),
    option: [...opinion.plain, ...opinion.handicap],
    note: toRecord(request, note),
  }
}

function stated(request: Request): AnswerOf<typeof getStatedOpinion> {
  const note = ownNote(request)
  if (!note) throw refuse(3, '您还没有表态')
  // Several picks are joined with commas, such as 3,1, and an empty choice goes out as -1.
  const { text, plain, handicap, scores } = note.shared.opinion
  return {
    note: { content: text.replaceAll('\n', '<br />') },
    option: {
      nwdl: plain.join() || -1,
      wdl: handicap.join() || -1,
      score: scores || -1,
      handicap: eitherMatchOf(request).handicap,
    },
  }
}

function state(request: Request) {
  const { params, world } = request
  const user = needUser(request)
  const match = eitherMatchOf(request)
  // Opinions close once the start has passed; at the very moment of the start one is still
  // accepted.
  if (match.starts < world.now) throw refuse(4, '比赛已开始，不能再表态')
  const {
    content: text = '',
    privacy,
    fee,
    optionType,
    optionContent,
    scoreContent: scores = '',
    vote,
  } = params
  // optionContent goes before vote, and empty parts are dropped: "3,,1" gives 3 and 1.
  const codes = (optionContent ?? vote ?? '').split(',').filter(Boolean) as Code[]
  const isPrivate = privacy === 'hide'
  // A statement fills one list and empties the other, so stating again replaces earlier picks of
  // both kinds.
  const [plain, handicap] = optionType === '2' ? [[], codes] : [codes, []]
  const opinion = { text, plain, handicap, scores, isPrivate }
  const known = ownNote(request)
  // A restated note keeps the likes that it already has; a first one starts with an empty set.
  const { likes = new Set<string>(), fee: asked, former, promotion } = known?.shared ?? {}
  // A missing, zero or unreadable fee makes the note free. A former price and promotion survive
  // only if the fee is unchanged: asking 5.8 again keeps them, another price drops them.
  const shared = shareNote(world, match, user, {
    opinion,
    likes,
    fee: Number(fee) || undefined,
    // Other words don't end a discount.
    ...(Number(fee) === asked && { former, promotion }),
  })
  // Swapping only `shared` leaves the item in place with its comments and relayers; publishing
  // again would add a second item for the same note.
  if (known) Object.assign(known, { shared })
  else communityOf(world).publish(user, { shared })
}

function odds(request: Request) {
  const { eventid = '' } = request.params
  // The event id lacks the leading 1 of the match id, so 2045 means match 12045. An unknown one is
  // answered with an empty homeodds list rather than refused.
  const match = request.world.matches.byId(`1${eventid}`)
  const prices = (list: readonly string[] = []) => ({ home: list[0], draw: list[1], away: list[2] })
  const data: AnswerOf<typeof getPlays> = match
    ? {
        homeodds: prices(match.odds.SportteryNWDL),
        jingcaiodds: { ...prices(match.odds.SportteryWDL), handicap: match.handicap },
      }
    : { homeodds: [] }
  return reply({ code: 0, data })
}

/** Of ten matches; who hits so many is good. */
const GOOD = 7
function voters(request: Request): AnswerOf<typeof getVoters> {
  const all = [...beliefsOn(request.world, eitherMatchOf(request))]
  // The percentage of the given users who hold the requested belief; with no users it is 0, since
  // the divisor is at least 1.
  const share = (users: typeof all) => {
    const believers = users.filter(([, code]) => code === request.params.vote)
    return Math.round((believers.length / (users.length || 1)) * 100)
  }
  const believers = all.flatMap(([user, code]) => (code === request.params.vote ? user : []))
  // toprate looks only at experts with GOOD or more hits. `win` turns hits out of ten into a
  // percentage, so 8 gives 80, and stays blank for users who aren't experts.
  return {
    list: {
      num: believers.length,
      allrate: share(all),
      toprate: share(all.filter(([user]) => user.isExpert && hitsOf(user) >= GOOD)),
      list: believers.map(user => ({
        uname: user.name,
        userid: user.id,
        user_img: user.avatar,
        win: user.isExpert ? hitsOf(user) * 10 : '',
      })),
    },
  }
}

/**
 * has_fee_list follows from the match number alone: 9 gives true and 10 false.
 */
export const notes = {
  'mc.data.note.hasfeenote': (request): AnswerOf<typeof hasPaidOpinions> => ({
    has_fee_list: eitherMatchOf(request).number % 3 === 0,
  }),
  'mc.data.note.getlist': list,
  'mc.data.attitude.MyAttitude': own,
  'mc.data.attitude.getNote': stated,
  'mc.data.attitude.Vote': state,
  'vd.soccer.odds.GetOdds': odds,
  'mc.data.note.GetVoteListByMatchId': voters,
} satisfies Area
