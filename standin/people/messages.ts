/*
 * Keeps the messages of each user in memory, newest first, for as long as the world lasts. The
 * constructor fills the demo user's list with samples drawn from the community, the groups and the
 * matches on sale; `tell` puts new ones in front for anyone. `of` hands out the stored message
 * objects themselves, and callers mark them as read by setting `is_read` on them, which `unread`
 * then counts.
 */
import type { MessageKind } from '../../src/messages/api'
import { perWorld } from '../answer'
import { communityOf, type Shared } from '../posts/community'
import { groupsOf } from '../posts/groups'
import type { World } from '../world'
import { HOUR, timeText } from '../world/time'
import type { User } from '../world/users'

interface Message {
  id: string
  type: MessageKind
  sub_type: string
  operator?: readonly { id: string; name: string; avatar?: string }[]
  msg?: string
  title?: string
  create_time: string
  is_read: number
  msg_data?: { type?: string; entity_id?: string; entity_type?: string; url_key?: string }
}
/**
 * What a sample leaves open is filled in by the constructor: `by` turns into `operator`, `at`
 * overrides the time worked out from its place, and the type is the key it is listed under.
 */
type Sample = Omit<Message, 'id' | 'create_time' | 'is_read' | 'type' | 'operator'> & {
  by?: readonly User[]
  at?: Date
}

/**
 * Stands in as the sender where a sample has no `by`. An empty `by` stays empty.
 */
const SERVICE = [{ id: '', name: 'Pimbo' }]

/** When the one in a place of its list came. */
const timeAt = ({ now }: World, at: number) => new Date(now.getTime() - (at * at * 5 + at + 0.2) * HOUR)

/** What others have done that concerns the demo user. */
function samples(world: World): Record<MessageKind, Sample[]> {
  const { demo, experts } = world.users
  const own = communityOf(world).by(demo)
  // Looks for a post of the user's own with at least one comment, outside groups and sharing
  // nothing, since the first sample quotes its first comment.
  const post = own.find(({ shared, group, comments }) => !shared && !group && comments.length)
  const note = own.find(({ shared, relayers }) => shared?.type === 'match_note' && relayers.length)
  const [comment] = post?.comments ?? []
  const [match] = world.matches.onSale()
  const about = { entity_id: post?.id ?? '', type: 'weibo' }
  // Goes by position: the first group supplies the owner who accepted the user, the second the
  // applicant who wants to join.
  const [joined, led] = groupsOf(world).of(demo)
  return {
    base: [
      {
        sub_type: 'weibo',
        msg: `评论了您的动态：“${comment?.text}”`,
        by: comment && [comment.author],
        at: comment?.at,
        msg_data: about,
      },
      {
        sub_type: 'invited',
        msg: `邀请您对 ${match?.home.name} VS ${match?.away.name} 发表态度`,
        by: experts.slice(1, 2),
        msg_data: { entity_type: 'soccer_match', entity_id: match?.id },
      },
      {
        sub_type: 'match_note',
        msg: '转发了您的比赛态度',
        by: note?.relayers,
        msg_data: { entity_id: note?.shared?.id, type: 'match_note' },
      },
      {
        sub_type: 'group',
        msg: `申请加入您的小组“${led?.name}”`,
        by: led?.applicants.slice(0, 1),
        msg_data: { type: 'Apply', entity_id: led?.id },
      },
      {
        sub_type: 'group',
        msg: `您加入“${joined?.name}”的申请已通过`,
        by: joined && [joined.owner],
        msg_data: { type: 'Agree', entity_id: joined?.id },
      },
      { sub_type: 'group', msg: '您创建小组的申请未通过审核', msg_data: { type: 'NoPass' } },
      { sub_type: 'letter', msg: '给您发来一封私信', title: '欢迎来到彩友圈，理性购彩，量力而行。' },
      { sub_type: 'wallet', msg: '您的报酬已转入余额，点击查看' },
    ],
    sns: world.users.fansOf(demo).map(fan => ({ sub_type: 'space', by: [fan] })),
    like: [
      {
        sub_type: 'weibo',
        msg: '赞了您的动态',
        by: experts.filter(({ id }) => post?.likes.has(id)),
        msg_data: about,
      },
    ],
  }
}

const operator = ({ id, name, avatar }: User) => ({ id, name, avatar })

/** The users' messages. What has been read was listed before. */
export class Messages {
  private readonly all = new Map<string, Message[]>()

  constructor(private readonly world: World) {
    const { demo } = world.users
    // Ids go by kind and place: 8001 for the first `base`, 8101 for the first `sns`, 8201 for the
    // first `like`. Only the first of each kind starts unread. Without a time of its own, the
    // first came 12 minutes ago, the second 6.2 hours and the third 22.2.
    const list = Object.entries(samples(world)).flatMap(([type, messages], group) =>
      messages.map(({ by, at: time, ...message }, at) => ({
        ...message,
        operator: by?.map(operator) ?? SERVICE,
        type: type as MessageKind,
        id: String(8001 + group * 100 + at),
        create_time: timeText(time ?? timeAt(world, at)),
        is_read: at === 0 ? 0 : 1,
      })),
    )
    this.all.set(demo.id, list)
  }

  /** Tells a user what another one has just said of something of his. */
  tell(user: User, by: User, msg: string, { id: entity_id, type }: Pick<Shared, 'id' | 'type'>) {
    const own = this.of(user)
    // The shared item's type becomes the `sub_type`; the message itself is filed under `base`.
    const message = { sub_type: type, msg, msg_data: { entity_id, type }, operator: [operator(by)] }
    const create_time = timeText(this.world.now)
    // The list only ever grows, so its length gives the user a new id each time: 9012 after eleven
    // messages. Older messages are carried over as the same objects and keep their read marks.
    this.all.set(user.id, [
      { ...message, id: String(9001 + own.length), type: 'base', create_time, is_read: 0 },
      ...own,
    ])
    // Has to follow the `set` above, since the count reads the stored list.
    user.unread = this.unread(user)
  }
  of({ id }: User, type?: string) {
    // A user without messages gets an empty list that isn't stored. Filtering makes a new array,
    // but the messages in it are still the stored ones.
    const own = this.all.get(id) ?? []
    return type ? own.filter(message => message.type === type) : own
  }
  /** How many are unread, of a kind or of all. */
  unread(user: User, type?: MessageKind) {
    return this.of(user, type).filter(({ is_read }) => !is_read).length
  }
}

export const messagesOf = perWorld(world => new Messages(world))
