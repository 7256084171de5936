import { tip } from '@/shell/dialogs/dialogs'
import { NO_ANSWER } from '@/shell/requests/connection'
import type { PostPage } from '../PostPage'
import { getPostType, getTicketType } from '../asked'

type Screen = () => Promise<{ default: PostPage | undefined }>

const usual: Screen = () => import('./PostDetails')
const pools: Screen = () => import('./PoolsTicketDetails')
const answer: Screen = () => import('../talk/AnswerPage')

/** Kinds that the servers know more of, and what of them has a page of its own. */
const special = {
  weibo: { ask: getPostType, screens: { 1: () => import('../talk/FirstPostPage'), 2: answer, 3: answer } },
  wager: { ask: getTicketType, screens: { ToTo: pools, NineToTo: pools } },
}

/** The page that shows a post; none when the servers don't tell, and the user has been told why. */
export async function screenOf(kind: string, id: string): ReturnType<Screen> {
  const { ask, screens } = special[kind as keyof typeof special] ?? {}
  if (!ask) return usual()
  const reply = await ask(id)
  if (reply.ok) return ((screens as Partial<Record<string, Screen>>)[String(reply.info)] ?? usual)()
  tip(reply.code_str || NO_ANSWER)
  return { default: undefined }
}
