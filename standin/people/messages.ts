import type { MessageKind } from '../../src/messages/api'
import { perWorld } from '../answer'
import { communityOf } from '../posts/community'
import type { World } from '../world'
import { HOUR, timeText } from '../world/time'
import type { User } from '../world/users'
import { pastOf } from './past'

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
type Sample = Omit<Message, 'id' | 'create_time' | 'is_read' | 'type'> & { by?: number }

const COMMENT = '说得有道理，学习了'
const service = [{ id: '', name: 'Pimbo' }]

/** What others have done that concerns the demo user. */
function samples(world: World, demo: User, others: readonly User[]): Record<MessageKind, Sample[]> {
  pastOf(world)
  const community = communityOf(world)
  const own = community.by(demo)
  const post = own.find(({ shared, title, group }) => !shared && !group && title === undefined)
  const note = own.find(({ shared }) => shared?.type === 'match_note')?.shared
  const [match] = world.matches.onSale()
  const about = { entity_id: post?.id ?? '', type: 'weibo' }
  const [first] = others
  if (post && first) {
    community.comment(post, first, COMMENT)
    for (const { id } of others.slice(2, 6)) post.likes.add(id)
  }
  const fans = world.users.fansOf(demo)
  return {
    base: [
      { sub_type: 'weibo', msg: `评论了您的动态：“${COMMENT}”`, msg_data: about },
      {
        sub_type: 'invited',
        msg: `邀请您对 ${match?.home.name} VS ${match?.away.name} 发表态度`,
        msg_data: { entity_type: 'soccer_match', entity_id: match?.id },
      },
      {
        sub_type: 'match_note',
        msg: '转发了您的比赛态度',
        by: 3,
        msg_data: { entity_id: note?.id, type: 'match_note' },
      },
      {
        sub_type: 'group',
        msg: '申请加入您的小组“双色球研究所”',
        msg_data: { type: 'Apply', entity_id: '41002' },
      },
      {
        sub_type: 'group',
        msg: '您加入“滨城球迷会”的申请已通过',
        msg_data: { type: 'Agree', entity_id: '41001' },
      },
      { sub_type: 'group', msg: '您创建小组的申请未通过审核', msg_data: { type: 'NoPass' } },
      {
        sub_type: 'letter',
        operator: service,
        msg: '给您发来一封私信',
        title: '欢迎来到彩友圈，理性购彩，量力而行。',
      },
      { sub_type: 'wallet', operator: service, msg: '您的报酬已转入余额，点击查看' },
    ],
    sns: fans.map(({ id, name, avatar }) => ({ sub_type: 'space', operator: [{ id, name, avatar }] })),
    like: [{ sub_type: 'weibo', msg: '赞了您的动态', by: 4, msg_data: about }],
  }
}

/** The users' messages. What has been read was listed before. */
export class Messages {
  private readonly all = new Map<string, Message[]>()

  constructor(world: World) {
    const { demo, experts: others } = world.users
    const list = Object.entries(samples(world, demo, others)).flatMap(([type, messages], group) =>
      messages.map(({ by = 1, ...message }, at) => ({
        operator: others
          .slice(at + group, at + group + by)
          .map(({ id, name, avatar }) => ({ id, name, avatar })),
        ...message,
        type: type as MessageKind,
        id: String(8001 + group * 100 + at),
        create_time: timeText(new Date(world.now.getTime() - (at * at * 5 + at + 0.2) * HOUR)),
        is_read: at === 0 ? 0 : 1,
      })),
    )
    this.all.set(demo.id, list)
  }

  of({ id }: User, type?: string) {
    const own = this.all.get(id) ?? []
    return type ? own.filter(message => message.type === type) : own
  }
  /** How many are unread, of a kind or of all. */
  unread(user: User, type?: MessageKind) {
    return this.of(user, type).filter(({ is_read }) => !is_read).length
  }
}

export const messagesOf = perWorld(world => new Messages(world))
