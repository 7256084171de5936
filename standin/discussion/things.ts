/*
 * Finds a published thing by type and id, and makes one up when the id is not known yet. itemAbout
 * asks the community first, then lets the home page's sections run and asks again, and only then
 * turns to make. What make returns is handed to the community through putAside.
 */
import { kindOf, type Kind } from '../../src/posts/kinds'
import type { Request } from '../answer'
import { sections } from '../home'
import { articlesOn } from '../matches/articles'
import { communityOf, type EntityData, type Item, type Shared } from '../posts/community'
import { matchOfThing, noteId } from '../posts/shared'
import { shelfOf } from '../posts/shelf'
import { EXPLAINED } from './texts'

/** What anybody might have published under such an id. */
const samples = {
  news: (id: string) => {
    // Ids without an entry in EXPLAINED share one general title.
    const title = EXPLAINED[id] ?? '焦点战前瞻：榜首之争，谁的防线先松动'
    return { title, brief: title }
  },
  image: () => ({
    content: '今晚的球场，灯光一亮就热血沸腾。',
    img_list: ['/pictures/stadium.svg?v=1', '/pictures/sofa.svg?v=1'],
  }),
  recent: () => ({ content: '今晚只看一场，选好了就不改。@竞彩老张 一起来？' }),
} satisfies { readonly [K in keyof EntityData]?: (id: string) => EntityData[K] }

function make(request: Request, type: Kind, id: string): Shared | undefined {
  const { world } = request
  const { experts } = world.users
  const match = matchOfThing(world, id)
  if (match && type === 'match_note') {
    // Works backwards from the id: the writer is the expert whose note id for this match equals
    // it. If none fits, nothing is made.
    const writer = experts.find(user => noteId(match, user) === id)
    return writer && shelfOf(world).note(match, writer)
  }
  if (match && type === 'news') {
    // Called for its effect, as the result is dropped; the article is then looked up in the
    // community.
    articlesOn(request, match)
    return communityOf(world).sharedById(id, type)
  }
  // The remainder picks an owner, so with 5 experts id 12 falls to index 2. An id that is not a
  // number gives NaN, finds nobody and falls back to the demo user.
  const owner = experts[Number(id) % experts.length] ?? world.users.demo
  // A type without a sample gives undefined, which find later turns into a refusal.
  const data = type in samples ? samples[type as keyof typeof samples](id) : undefined
  return data && { id, type, owner, data, likes: new Set() }
}

/** Anything that was shared, with what has been said about it. */
export function itemAbout(request: Request, type: string, id = ''): Item | undefined {
  const kind = kindOf(type)
  const community = communityOf(request.world)
  const known = community.about(kind, id)
  if (known || !kind) return known
  // A link may come before the home page has told of what it leads to.
  sections(request)
  const shared = community.sharedById(id, kind) ?? make(request, kind, id)
  // Asks once more before putting anything aside, because sections or make may have brought the
  // item in meanwhile.
  return community.about(kind, id) ?? (shared && community.putAside(shared))
}
