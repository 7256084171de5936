/*
 * Asks for a page of articles on a match and turns each raw entry into a reactive object. Texts
 * and counts are made uniform on the way, and the payment flags are settled into what the user may
 * do.
 */
import { reactive } from 'vue'
import type { Written } from '@/posts/PostsTab'
import { kindOf } from '@/posts/kinds'
import { readAuthor } from '@/readers/author'
import { sportIds, type Sport } from '@/rules/options'
import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { askPath, user } from '@/shell/requests/request'

type OfArticle =
  | 'id'
  | 'type'
  | 'buy_info'
  | 'title'
  | 'brief'
  | 'create_time'
  | 'close_comment'
  | `is_${'buy' | 'like' | 'open'}`
  | `${'like' | 'comment' | 'forward'}_num`
export type ArticleWire = WireOf<typeof readAuthor> & Wire<OfArticle> & { img?: Many<Raw> }

/**
 * A longer list is cut to its first three: 5 pictures give 3, 2 give 2, but 1 gives none.
 */
const MOST_PICTURES = 3

/** What somebody has written on a match or a league; watched, since it is liked. */
function readArticle(it: ArticleWire) {
  /** What is paid for. */
  const offer = text(it.buy_info)
  const pictures = list(it.img, text)
  // These flags count only as numbers.
  const isBought = it.is_buy === 1
  // An article with an offer can be liked only once bought. Comments need `is_open` 1, or
  // `close_comment` 0 together with a purchase; a string '1' in `is_open` fails the strict test.
  return reactive({
    subject: { id: text(it.id), kind: kindOf(it.type) } satisfies Written['subject'],
    author: readAuthor(it),
    time: text(it.create_time),
    offer,
    title: text(it.title),
    brief: text(it.brief),
    /** One alone says nothing. */
    pictures: pictures.length > 1 ? pictures.slice(0, MOST_PICTURES) : [],
    mayLike: !offer || isBought,
    mayComment: it.is_open === 1 || (it.close_comment === 0 && isBought),
    isLiked: number(it.is_like) === 1,
    likes: number(it.like_num) ?? 0,
    comments: number(it.comment_num) ?? 0,
    relays: number(it.forward_num) ?? 0,
  })
}
export type Article = ReturnType<typeof readArticle>
export const readArticles = (it: Many<ArticleWire>) => list(it, readArticle)

const NAMES = { football: 'soccer', basketball: 'basketball' }
/**
 * `user()` is spread last, so its fields would win over equal names.
 */
export const getArticles = (sport: Sport, match_id: string, p: number, n: number) =>
  askPath(
    `/${NAMES[sport]}/news/getlist`,
    { sport_id: sportIds[sport], match_id, p, n, ...user() },
    readArticles,
  )
