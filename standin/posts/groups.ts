import { perWorld } from '../answer'
import type { World } from '../world'
import { MINUTE } from '../world/time'
import type { User } from '../world/users'

/** How long the operators need to approve a new group. */
const REVIEW = 2 * MINUTE
const MOST_LED = 5

export interface Group {
  id: string
  name: string
  digest: string
  logo: string
  owner: User
  /** Its owner is one of them. */
  members: User[]
  applicants: User[]
  approvedAt: Date
  /** -1 or -2 once the operators have closed it. */
  closed?: number
}

/** Name, digest, and who belongs to it by his place among the users: the first one leads, 0 is the demo user. */
const GROUPS: readonly (readonly [name: string, digest: string, members: readonly number[]])[] = [
  ['滨城球迷会', '周末一起看球，聊比赛也聊号码。', [1, 0, 2, 3, 5, 6, 8, 9, 11]],
  ['双色球研究所', '只看数据不吹牛，每期开奖前一起复盘，量力而行。', [0, 4, 5, 7, 10]],
  ['篮彩夜猫子', '凌晨的比赛不孤单：首发、伤停、大小分第一时间说。', [11, 1, 2, 7, 9, 12]],
  ['竞彩二串一', '每天两场，写清理由再晒单。', [3, 2, 4, 5, 6, 8, 10, 11, 12, 1]],
  ['大乐透守号团', '守得住，也停得下。每人每期不超过二十元。', [4, 7, 10, 12]],
  ['冷门挖掘机', '专找被低估的客队，命中率低，惊喜多。', [6, 3, 8, 11, 12]],
  ['彩店老板茶话会', '出票、派奖、装修都能聊，欢迎来坐坐。', [8, 5, 9]],
]

const COLOURS = ['#2b6cff', '#e5484d', '#12a594', '#f76b15', '#8e4ec6', '#3e63dd', '#d6409f', '#30a46c']
/** What stands on the pictures that groups can take, by kind. */
const SIGNS = ['彩友乐聚赢红单喜福星', '胜平负率盘球号码', '哈酷皮萌奶茶锦鲤猫虎', '足篮排网乒羽冠军']

const logo = (sign: string, colour: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96" width="96" height="96"><rect width="96" height="96" fill="${colour}"/>
  <circle cx="78" cy="14" r="34" fill="#fff" opacity=".14"/><circle cx="12" cy="88" r="26" fill="#fff" opacity=".1"/>
  <text x="48" y="65" font-family="sans-serif" font-size="46" font-weight="700" text-anchor="middle" fill="#fff">${sign}</text></svg>`

/** The groups of the community, and the pictures that they can take. */
class Groups {
  readonly all: Group[]
  /** By kind. */
  readonly logos: readonly (readonly string[])[]

  constructor(private readonly world: World) {
    this.logos = SIGNS.map((signs, kind) =>
      [...signs].map((sign, i) => {
        const name = `group-${kind + 1}-${i + 1}.svg`
        world.pictures.set(name, logo(sign, COLOURS[(i + kind * 3) % COLOURS.length] ?? ''))
        return `/pictures/${name}`
      }),
    )
    const users = world.users.all
    this.all = GROUPS.map(([name, digest, places], i) => {
      const members = places.flatMap(place => users[place] ?? [])
      const [owner] = members
      if (!owner) throw new Error('Nobody leads the group')
      const picture = `group-${i}.svg`
      world.pictures.set(picture, logo(name[0] ?? '', COLOURS[i % COLOURS.length] ?? ''))
      return {
        id: String(41001 + i),
        name,
        digest,
        members,
        owner,
        logo: `/pictures/${picture}`,
        applicants: i === 1 ? [3, 8].flatMap(place => users[place] ?? []) : [],
        approvedAt: new Date(0),
      }
    })
  }

  byId(id: string | undefined) {
    return this.all.find(group => group.id === id)
  }
  of(user: User) {
    return this.all.filter(({ members }) => members.includes(user))
  }
  mayCreate(user: User) {
    return this.all.filter(({ owner }) => owner === user).length < MOST_LED
  }

  create(owner: User, words: Pick<Group, 'name' | 'digest' | 'logo'>) {
    this.all.push({
      id: String(41001 + this.all.length),
      ...words,
      owner,
      members: [owner],
      applicants: [],
      approvedAt: new Date(this.world.now.getTime() + REVIEW),
    })
  }

  statusOf({ closed, approvedAt }: Group) {
    return closed ?? (approvedAt <= this.world.now ? 1 : 0)
  }
}

export const groupsOf = perWorld(world => new Groups(world))
