/*
 * Makes up sixty posts with likes and comments out of fixed texts and the given users. Choices
 * come from one `Random` in sequence, so an added or moved draw changes those after it. Without
 * users, picking an author throws.
 */
import type { Random } from './random'
import { MINUTE } from './time'
import type { User } from './users'

export interface Comment {
  id: string
  author: User
  text: string
  at: Date
}
export interface Post {
  id: string
  author: User
  text: string
  at: Date
  /**
   * Paths whose banner number runs from 1 to 3, matching the pictures that exist.
   */
  pictures: string[]
  topic: string
  /** The ids of the users who like it. */
  likes: Set<string>
  comments: Comment[]
  reads: number
}

const TOPICS = ['今晚看哪场', '双色球心得', '晒单', '新手求助']
const TEXTS = [
  '今晚这场主队状态正热，主胜可以当胆，就是赔率低了点。',
  '连续三期守同一组号，终于中了个五等奖，小奖也是奖！',
  '客队主力前锋停赛，大家还敢追客胜吗？',
  '刚从彩店回来，老板说昨晚店里出了个一千八的比分单。',
  '串关别贪多，两三场足够，控制投入最要紧。',
  '排列3这期和值看好13到16，大家怎么看？',
  '半场零比零，下半场换人之后完全变了个样，这球看得过瘾。',
  '新手请教：让球胜平负的“平”到底是什么意思？',
  '周末比赛多，先把想看的都加关注，免得错过进球。',
  '篮彩大小分今天准备小试一手，两边防守都不错。',
]
const COMMENTS = ['说得有道理', '跟一单试试', '我看平局', '恭喜恭喜！', '学习了，谢谢', '理性购彩，量力而行']

export function posts(random: Random, users: readonly User[], now: Date): Post[] {
  const ago = (minutes: number) => new Date(now.getTime() - minutes * MINUTE)
  // Age grows with the square of the place: post 10 is 301 to 320 minutes old, its comments 300,
  // 240, 180 and 120, so replies follow their post and never lie in the future.
  return Array.from({ length: 60 }, (_, i) => ({
    id: String(90060 - i),
    author: random.pick(users),
    text: TEXTS[i % TEXTS.length] ?? '',
    at: ago(i * i * 3 + random.whole(1, 20)),
    pictures: i % 4 === 1 ? [`/pictures/banner-${(i % 3) + 1}.svg`] : [],
    topic: random.pick(TOPICS),
    likes: new Set(random.some(users, random.whole(0, users.length)).map(user => user.id)),
    comments: random.some(COMMENTS, random.whole(0, 4)).map((text, n) => ({
      id: `${90060 - i}${n}`,
      author: random.pick(users),
      text,
      at: ago(i * i * 3 * (1 - n / 5)),
    })),
    reads: random.whole(20, 3000),
  }))
}
