/*
 * Makes up the news articles on a football or basketball match and answers both sports' list
 * requests with one handler. For each drawn title it puts an article on the world's shelf, then
 * asks the community for the item with that id, which supplies the time, comments and relayers.
 * entityRecord adds what depends on the user who asks, such as likes and purchases. The whole list
 * is built and sorted before pageOf cuts a page from it.
 */
import type { ArticleWire, getArticles } from '../../src/matches/news/api'
import { pageOf, type Area, type AnswerOf, type Request } from '../answer'
import { communityOf } from '../posts/community'
import { entityRecord, sinceText } from '../posts/records'
import { thingOn } from '../posts/shared'
import { shelfOf } from '../posts/shelf'
import { two } from '../world/draws'
import type { EitherMatch } from '../world/matches'
import { authorOf } from '../world/users'
import { eitherMatchOf } from './common'

// What users write about a match.

const TITLES: Readonly<Record<EitherMatch['sport'], readonly ((match: EitherMatch) => string)[]>> = {
  football: [
    ({ home, away }) => `${home.name}对${away.name}：伤停名单决定比赛走向`,
    ({ home }) => `${home.name}主场不好惹，盘口却浅了一档`,
    ({ away }) => `${away.name}客战能力被低估，防冷为上`,
    ({ league }) => `${league.name}焦点战：三组数据看懂本场`,
    ({ home }) => `${home.name}的边路能不能打开局面`,
    ({ away }) => `${away.name}会不会先守后攻`,
    ({ home, away }) => `${home.name}和${away.name}，谁更输不起`,
    ({ home }) => `赔率怎么看${home.name}：别急着跟热`,
    ({ league }) => `${league.name}这一场，进球数比胜负好猜`,
  ],
  basketball: [
    ({ home }) => `${home.name}主场得分火力足，让分盘怎么看？`,
    ({ away }) => `${away.name}的体能是最大疑问`,
    ({ home, away }) => `${away.name}客战${home.name}：内线对位决定走势`,
    ({ home }) => `${home.name}的替补能撑多久`,
    ({ away }) => `${away.name}的三分是把双刃剑`,
    ({ home, away }) => `${home.name}对${away.name}：先看节奏，再看总分`,
  ],
}
const BRIEFS = [
  '伤停、赛程和盘口，三件事放在一起看，答案会清楚很多。',
  '先看两队怎么得分，再看怎么防守。',
  '首发公布之前，先把两队最近的轮换理一遍。',
]
/** How many pictures there are with each. */
const PICTURES = [0, 3, 1, 5]

/** The newest first. */
export function articlesOn({ world, user }: Request, match: EitherMatch): ArticleWire[] {
  const random = world.random.part(`articles/${match.id}`)
  // Some matches have no articles at all: those whose number leaves 3 when divided by 7, such as
  // 10 or 17.
  const titles = random.some(TITLES[match.sport], match.number % 7 === 3 ? 0 : random.whole(4, 9))
  return titles
    .flatMap((title, at) => {
      // The counts repeat after four articles, and the picture files after four pictures, so the
      // fifth picture of an article is news-1 again.
      const count = PICTURES[at % PICTURES.length] ?? 0
      const img = Array.from({ length: count }, (_, i) => `/pictures/news-${(i % 4) + 1}.svg`)
      const words = { title: title(match), brief: random.pick(BRIEFS) }
      // The third article of every four costs 6 and the others have no fee. The fee also decides
      // buy_info and is_open below.
      const terms = { fee: at % 4 === 2 ? 6 : undefined }
      // The brief and the writer are drawn before an article can be dropped below, so a dropped
      // one doesn't shift the draws of those after it.
      const writer = random.pick(world.users.experts)
      // The id holds the position in drawing order, not in the sorted list, so sorting never
      // changes which article an id means.
      const id = thingOn(match, two(at))
      const shared = shelfOf(world).article(id, writer, { ...words, img: img[0] }, terms)
      const item = communityOf(world).about('news', id)
      // An article that the community has no item for is left out, since its time and comments
      // would be missing.
      if (!item) return []
      const { type, is_buy, is_like } = entityRecord(world, shared, user)
      const record: ArticleWire = {
        id,
        type,
        ...authorOf(writer),
        ...words,
        img,
        buy_info: terms.fee ? `¥${terms.fee.toFixed(2)} 购买后查看完整预测` : '',
        create_time: sinceText(world, item.at),
        is_buy: is_buy === 'Y' ? 1 : 0,
        is_like,
        like_num: shared.likes.size,
        is_open: terms.fee ? 0 : 1,
        close_comment: 0,
        comment_num: item.comments.length,
        forward_num: item.relayers.length,
      }
      // The date travels beside the record until the sort is done, because create_time is already
      // display text and can't be ordered.
      return [{ at: item.at, record }]
    })
    .toSorted((one, other) => other.at.getTime() - one.at.getTime())
    .map(({ record }) => record)
}

const list = (request: Request): AnswerOf<typeof getArticles> =>
  pageOf(articlesOn(request, eitherMatchOf(request)), request)

export const articles = { '/soccer/news/getlist': list, '/basketball/news/getlist': list } satisfies Area
