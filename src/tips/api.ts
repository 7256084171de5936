/*
 * Asks the servers for experts, the front page, articles with their tags, and the whole lists of
 * tips. Each request hands askPath a path, its parameters and a reader that turns the raw answer
 * into the app's own form. The exported types are derived from the readers, so changing a reader
 * changes what its users see.
 */
import { readAuthor } from '@/readers/author'
import { askPath, user, type Params } from '@/shell/requests/request'
import { flag, list, number, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { readHead, type HeadWire } from './heads'
import { readSection, type SectionWire } from './sections'
import { readExpert } from './tip'

/**
 * Sends no parameters, neither a page nor the user.
 */
export const getExperts = () =>
  askPath('/czhd/expert/getlist', {}, (it: Many<WireOf<typeof readExpert>>) => list(it, readExpert))

/**
 * Both parts come in one answer: FrontTab takes the sections as its rows and finds the heads
 * beside them.
 */
const readFrontPage = (it: { readonly head?: Many<HeadWire>; readonly list?: Many<SectionWire> }) => ({
  heads: list(it.head, readHead),
  sections: list(it.list, readSection),
})
export type FrontPage = ReturnType<typeof readFrontPage>
export const getFrontPage = () => askPath('/czhd/home/index', {}, readFrontPage)

// ---- articles ----

const readArticle = (
  it: WireOf<typeof readAuthor> &
    Wire<'entity_id' | 'title' | 'thumbnail' | 'count_read' | 'price' | 'is_paid'>,
) => ({
  id: text(it.entity_id),
  title: text(it.title),
  picture: text(it.thumbnail),
  author: readAuthor(it),
  readers: number(it.count_read) ?? 0,
  /** Yuan. */
  price: number(it.price) ?? 0,
  /** By the user. */
  isBought: flag(it.is_paid),
})
export type Article = ReturnType<typeof readArticle>
/**
 * The user goes along because `is_paid` is told for him; after a login, a logout or a payment the
 * articles have to be marked or loaded anew.
 */
export const getArticles = (type: string, page: number, limit: number) =>
  askPath('/czhd/news/getlist', { type, page, limit, ...user() }, (it: Many<WireOf<typeof readArticle>>) =>
    list(it, readArticle),
  )

/**
 * `type` goes back to the servers unchanged as the `type` of getArticles, so it must not be
 * translated or trimmed here.
 */
const readTag = (it: Wire<'type' | 'title'>) => ({ type: text(it.type), title: text(it.title) })
export type Tag = ReturnType<typeof readTag>
/**
 * Tags differ by reader, hence the user is sent here too.
 */
export const getTags = () =>
  askPath('/czhd/news/gettaglist', user(), (it: Many<WireOf<typeof readTag>>) => list(it, readTag))

// ---- the whole lists ----

const PATHS = {
  notes: '/czhd/note/getlist',
  tickets: '/czhd/wager/getlist',
  sure: '/czhd/confidence/getlist',
}
/** Who or what recommends something, with all that is recommended. Each list reads its own. */
export const getTips = <W, T>(of: keyof typeof PATHS, params: Params, read: (wire: W) => T) =>
  askPath(PATHS[of], params, (it: Many<W>) => list(it, read))
