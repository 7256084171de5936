/*
 * Answers what the app asks about a single published thing: its type, its full record, the lines
 * of a shared ticket, its author's scores, who passed it on, and the discount on a paid note.
 * Handlers reach the thing through find or itemAbout, or through communityOf for plain posts.
 * setDiscount writes fee and former into the shared note itself, and checkDiscountStatus derives
 * the rate from those two.
 */
import type { getPostType, getTicketType } from '../src/posts/asked'
import type * as api from '../src/posts/detail/api'
import { kindOf } from '../src/posts/kinds'
import type { getSharedLines } from '../src/tickets/api'
import { needUser, pageOf, pass, refuse, type Area, type AnswerOf, type Request } from './answer'
import { communityOf } from './posts/community'
import { itemAbout } from './discussion/things'
import { wholeRecord } from './discussion/records'
import { tipsterOf } from './people/results'
import { savedLines } from './spread'
import { authorOf, levelOf } from './world/users'

/**
 * The type comes from the request unless the caller fixes it, as ownNote does with match_note.
 */
function find(request: Request, type = request.params.type ?? '') {
  const item = itemAbout(request, type, request.params.id)
  if (!item) throw refuse(2, '该内容已被删除')
  return item
}

/** A note that the user may sell for less. */
function ownNote(request: Request) {
  const { shared } = find(request, 'match_note')
  // The fee is checked first, so needUser is reached only for a note that costs something.
  if (!shared?.fee || shared.owner !== needUser(request)) throw refuse(3, '只能给自己的收费笔记打折')
  return shared
}

export default {
  '/sns/entity/getweibotype': ({ world, params }): AnswerOf<typeof getPostType> => {
    const item = communityOf(world).byId(params.id)
    if (!item) throw refuse(2, '该内容已被删除')
    // Only a title that is absent makes it 2; an empty one still counts as 1.
    return item.title === undefined ? 2 : 1
  },
  '/sns/entity/getwagertype': (request): AnswerOf<typeof getTicketType> => {
    const { shared } = find(request, 'wager')
    return shared && 'lottery_type' in shared.data ? shared.data.lottery_type : ''
  },
  '/sns/entity/detail/': request =>
    ['weibo', 'group'].includes(kindOf(request.params.type)) ? pass : wholeRecord(request, find(request)),

  'mc.lottery.schedule.getwagerlinelist': (request): AnswerOf<typeof getSharedLines> => {
    // Calls itemAbout directly instead of find because the refusal here has its own words. The
    // empty object lets a missing item and one without a ticket end in the same refusal.
    const { ticket } = itemAbout(request, 'wager', request.params.wagerId)?.shared ?? {}
    if (!ticket) throw refuse(2, '选单不存在')
    return savedLines(ticket, request.world)
  },

  '/user/entity/getwagerscore': ({ world, params }): AnswerOf<typeof api.getTipster> => {
    const user = world.users.byId(params.user_id)
    if (!user) throw refuse(1, '用户不存在')
    const { last, pairs, singles, longshots, highest, spread, explained, answered } = tipsterOf(user, world)
    // Gives a share between 0 and 1, so 6 won of 10 is 0.6. With nothing to count it gives a dash,
    // where dividing would give NaN.
    const part = ({ of, won }: typeof last) => (of ? won / of : '-')
    return {
      stable_ability: part(last),
      stable_num: last.of,
      '2_1_ability': part(pairs),
      '2_1_num': pairs.of,
      single_ability: part(singles),
      single_num: singles.of,
      hight_ability: { num: longshots || '-', highest_return: highest.toFixed(1) },
      optimize_ability: spread / 100,
      serious_ability: explained / 100,
      friendly_ability: answered / 100,
    }
  },
  '/user/entity/relaypeople/': (request): AnswerOf<typeof api.getRelayers> => {
    // An unknown post ends as an empty list, whereas find refuses an unknown thing of another
    // type.
    const item =
      request.params.type === 'weibo' ? communityOf(request.world).byId(request.params.id) : find(request)
    return pageOf(item?.relayers ?? [], request).map(user => ({
      ...authorOf(user),
      user_level: levelOf(user),
    }))
  },

  '/soccer/note/checkDiscountStatus': (request): AnswerOf<typeof api.getDiscount> => {
    const { fee = 0, former } = ownNote(request)
    // The rate is in tenths of the former price: 14 instead of 20 gives 7. A note never discounted
    // has no former, and its rate stays undefined.
    return { rate: former && Math.round((10 * fee) / former) }
  },
  '/soccer/note/setDiscount': request => {
    const note = ownNote(request)
    // The first discount takes the present fee as former, and later ones start from that same
    // price. A note of 20 at rate 8 costs 16, and then at rate 5 it costs 10, not 8.
    const { former = note.fee ?? 0 } = note
    const fee = Number(((former * Number(request.params.rate)) / 10).toFixed(2))
    Object.assign(note, { fee, former, promotion: 'discount' })
  },
} satisfies Area
