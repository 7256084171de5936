import type { Kind } from '../../src/posts/kinds'
import type { SharedKind, WireOfKind } from '../../src/posts/shared'
import type { readBounty } from '../../src/posts/words'
import type { WireOf } from '../../src/shell/requests/read'
import { perWorld } from '../answer'
import { addPast } from '../people/past'
import { makeTicket, type TicketPlan } from '../tickets/make'
import type { World } from '../world'
import type { Match } from '../world/matches'
import type { Random } from '../world/random'
import type { Ticket } from '../world/tickets'
import { MINUTE } from '../world/time'
import type { User } from '../world/users'
import { groupsOf, type Group } from './groups'
import { photos } from './pictures'
import { matchOfThing, shareArticle, shareNote, shareTicket } from './shared'
import { ANSWERS, COMMENTS, GROUP_POSTS, POSTS, RELAYS, TALKS, type Opinion } from './texts'

/** What is told of each kind of thing that users share. */
export type EntityData = { [K in SharedKind]: WireOfKind<K> } & {
  news: { title: string; img?: string }
  wager: { lottery_type: string }
  match_note: { match_time?: string; share?: { content?: string } }
}

export interface Remark {
  id: string
  author: User
  text: string
  at: Date
  likes: Set<string>
}

/** Something that users share: an article, a ticket, a match note, a group, a video. */
export interface Shared<K extends keyof EntityData = keyof EntityData> {
  id: string
  type: Kind
  owner: User
  readonly data: EntityData[K]
  /** What a shared ticket is. */
  ticket?: Ticket
  /** What a match note says. */
  opinion?: Opinion
  /** What its owner says to a ticket; something usual without it. */
  words?: string
  /** Yuan; free without it. */
  fee?: number
  /** Yuan, before the discount. */
  former?: number
  promotion?: string
  buyers?: number
  readonly hit?: number
  likes: Set<string>
}

type Bounty = WireOf<typeof readBounty>
/** One item of the timelines, the first post of a talk, or an answer to one. */
export interface Item {
  id: string
  author: User
  at: Date
  /** What the author wrote; nothing when he only shares. */
  text?: string
  pictures: readonly string[]
  shared?: Shared
  title?: string
  bounty?: { -readonly [K in keyof Bounty]: Bounty[K] } & { endsAt: Date }
  /** The id of the group that it was posted in. */
  group?: string
  /** The first post that this answers. */
  answers?: string
  /** What it got of the bounty. */
  prize?: number
  likes: Set<string>
  comments: Remark[]
  /** The newest first. */
  relayers: User[]
  tippers: User[]
  tips: number
  /** Who may comment, as the app numbers it. */
  permission: number
}

/** All that users have written, shared and said about it. */
export class Community {
  /** The newest first. */
  readonly items: Item[] = []
  /** What is known elsewhere in the app, and hasn't been shared here. */
  readonly aside: Item[] = []
  private readonly random: Random
  private lastId = 91000

  constructor(private readonly world: World) {
    this.random = world.random.part('circle')
    for (const [name, picture] of photos) world.pictures.set(name, picture)
    this.addTalks()
    this.addFeed()
    this.addGroupPosts()
    this.items.sort((a, b) => b.at.getTime() - a.at.getTime())
  }

  get all() {
    return [...this.items, ...this.aside]
  }
  get talks() {
    return this.items.filter(item => item.title !== undefined)
  }
  /** What stands in the followed timeline. */
  get feed() {
    return this.items.filter(item => item.answers === undefined)
  }
  answersOf(talk: string) {
    return this.items.filter(item => item.answers === talk)
  }
  /** All that a user has published, here or elsewhere, the newest first. */
  by(author: User) {
    return this.all
      .filter(item => item.author === author && item.answers === undefined)
      .toSorted((a, b) => b.at.getTime() - a.at.getTime())
  }
  byId(id: string | undefined) {
    return this.items.find(item => item.id === id)
  }
  /** The thing itself, with what has been said about it: no relay of it. */
  about(type: string, id: string | undefined) {
    return this.all.find(
      ({ shared, text }) => text === undefined && shared?.id === id && shared?.type === type,
    )
  }
  sharedById(id: string | undefined, type: string) {
    const shared = this.all.find(({ shared }) => shared?.id === id && shared?.type === type)?.shared
    const group = type === 'group' && !shared && groupsOf(this.world).byId(id)
    return group ? this.groupItem(group).shared : shared
  }
  /** A group as somebody shares it. */
  groupItem(group: Group): Item {
    const { id, owner } = group
    const shared: Shared = { id, type: 'group', owner, data: cardOf(group), likes: new Set() }
    return this.make(owner, this.world.now, { shared })
  }

  /** Adds what a user has just written; it is the newest. */
  publish(author: User, item: Partial<Item>): Item {
    const added = this.make(author, this.world.now, item)
    this.items.unshift(added)
    return added
  }
  /** Keeps something that hasn't been shared in the timelines; others have read it all the same since it was new. */
  putAside(shared: Shared): Item {
    const { ticket, owner, likes } = shared
    const random = this.world.random.part(`about/${shared.type}/${shared.id}`)
    const { starts = this.world.now } = matchOfThing(this.world, shared.id) ?? {}
    const last = Math.min(starts.getTime(), this.world.now.getTime())
    const at = ticket?.madeAt ?? new Date(last - random.whole(30, 230) * MINUTE)
    if (!likes.size) for (const id of this.someLikes(12, random)) likes.add(id)
    const tippers = random.some(this.othersThan(owner), random.whole(0, 3))
    const item = this.make(owner, at, { shared, ...this.discussed(at, owner, random), tippers })
    this.aside.push(item)
    return item
  }
  comment(item: Item, author: User, text: string): Remark {
    const remark = { id: this.nextId(), author, text, at: this.world.now, likes: new Set<string>() }
    item.comments.unshift(remark)
    return remark
  }

  private nextId = () => String(++this.lastId)
  private ago = (minutes: number) => new Date(this.world.now.getTime() - minutes * MINUTE)
  private make = (author: User, at: Date, item: Partial<Item>): Item => ({
    id: this.nextId(),
    author,
    at,
    pictures: [],
    likes: new Set(),
    comments: [],
    relayers: [],
    tippers: [],
    tips: 0,
    permission: 0,
    ...item,
  })

  /** An item that others have seen already. */
  private addOld(minutes: number, item: Partial<Item>) {
    const { author = this.someone(), at = this.ago(minutes) } = item
    const likes = this.someLikes(12)
    this.items.push(this.make(author, at, { likes, ...this.discussed(at, author), ...item }))
  }
  /** What others have made of something since `at`. */
  private discussed(at: Date, author: User, random = this.random): Pick<Item, 'comments' | 'relayers'> {
    const others = this.othersThan(author)
    const passed = this.world.now.getTime() - at.getTime()
    const count = random.whole(0, Math.min(4, Math.ceil(passed / MINUTE / 20)))
    const comments = random.some(COMMENTS, count).map((text, i): Remark => ({
      id: this.nextId(),
      author: random.pick(others),
      text,
      at: new Date(at.getTime() + ((i + 1) * passed) / 8),
      likes: this.someLikes(3, random),
    }))
    return { comments: comments.toReversed(), relayers: random.some(others, random.whole(0, 5)) }
  }
  private othersThan(author: User) {
    return this.world.users.experts.filter(user => user !== author)
  }
  private someLikes(most: number, random = this.random) {
    return new Set(random.some(this.world.users.experts, random.whole(0, most)).map(({ id }) => id))
  }

  private addTalks() {
    TALKS.forEach(([title, text, pictures = [], price], i) => {
      const id = String(90001 + i)
      const minutes = 25 + i * i * 31
      const endsAt = this.ago(-((i + 2) * 97))
      const bounty = price
        ? { status: 1, target: i === 6 ? 2 : 1, price, prize_status: 0, endsAt }
        : undefined
      const author = this.someone()
      this.addOld(minutes, { id, author, title, text, pictures, bounty, tips: i === 1 ? 18.8 : 0 })
      // Nobody answers twice, or himself.
      const others = this.random.some(this.othersThan(author))
      const said = ANSWERS[i] ?? []
      for (const [at, text] of said.entries())
        this.addOld(minutes * (1 - (at + 1) / (said.length + 2)), { answers: id, author: others[at], text })
    })
  }

  private addFeed() {
    const coming = this.world.matches.onSale(2).slice(0, 8)
    const shared = [...this.sharedThings(), ...coming.map((match, i) => this.note(match, i))]
    POSTS.forEach(([text, ...pictures], i) => this.addOld(4 + i * i * 19, { text, pictures }))
    shared.forEach((entity, i) => {
      const text = i % 4 === 1 ? RELAYS[i % RELAYS.length] : undefined
      const at = entity.ticket && !text ? { at: entity.ticket.madeAt } : undefined
      this.addOld(11 + i * i * 13, { shared: entity, text, ...(!text && { author: entity.owner }), ...at })
    })
  }

  /** Members write in their groups; the first ones are the liveliest. */
  private addGroupPosts() {
    groupsOf(this.world).all.forEach(({ id, members }, i) => {
      const count = Math.max(1, 13 - i * 2)
      for (let at = 0; at < count; at++) {
        const [text = '', ...pictures] = GROUP_POSTS[(at + i * 5) % GROUP_POSTS.length] ?? []
        const author = members[(at + 1) % members.length]
        this.addOld(35 + at * at * 47 + i * 9, { author, text, pictures, group: id })
      }
    })
  }

  private someone = () => this.random.pick(this.world.users.experts)
  private ticket(plan: TicketPlan, terms: Partial<Shared> = {}) {
    const ticket = makeTicket(this.world, this.someone(), plan)
    return shareTicket(this.world, ticket, { likes: this.someLikes(12), ...terms })
  }
  private note(match: Match, i: number) {
    const terms = i % 3 === 2 ? { fee: 8, promotion: 'rebate', buyers: 36 } : {}
    return shareNote(this.world, match, this.someone(), { likes: this.someLikes(12), ...terms })
  }

  private sharedThings(): Shared[] {
    const some = { owner: this.someone(), likes: this.someLikes(12) }
    const groups = groupsOf(this.world).all.slice(0, 1)
    return [
      this.ticket(
        { lotteryType: 'SportterySoccerMix', size: 3, isSpread: true },
        { fee: 8, promotion: 'fans_rebate', buyers: 52 },
      ),
      shareArticle(50001, this.someone(), {
        title: '大乐透走势：后区奇偶比连续四期 1:1，这期怎么看？',
        brief: '前区三区比保持均衡，后区两个号码一奇一偶的形态已经走出四期。',
        img: '/pictures/news-2.svg',
      }),
      this.ticket({ lotteryType: 'SportterySoccerMix', size: 2, from: 4, wins: true }),
      ...groups.map(group => ({ ...some, id: group.id, type: 'group' as const, data: cardOf(group) })),
      {
        ...some,
        id: '31001',
        type: 'link',
        data: {
          url: 'https://video.example/goals/1',
          image: '/pictures/stadium.svg',
          title: '本轮五佳进球：第一个你一定没见过',
          content: '三分钟看完周末最精彩的进球',
        },
      },
      shareArticle(50002, this.someone(), {
        title: '周末焦点战前瞻：榜首之争，谁的防线先松动',
        brief: '两队最近五场一共只丢了四个球，先犯错的一方会很难受。',
        img: '/pictures/news-1.svg',
      }),
      this.ticket({ lotteryType: 'NineToTo', size: 9, doubles: 4 }),
      this.ticket({ lotteryType: 'SportteryNWDL', size: 3, from: 6, passType: '2_1,3_1' }),
    ]
  }
}

const cardOf = ({ name, digest, logo, members }: Group) => ({ name, digest, logo, total: members.length })

export const communityOf = perWorld(world => {
  const community = new Community(world)
  addPast(community, world)
  return community
})
