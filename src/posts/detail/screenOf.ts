import { tip } from '@/shell/dialogs/dialogs'
import type { PostPage } from '../PostPage'
import { getPostType, getTicketType } from './api'

type Screen = () => Promise<{ default: PostPage | undefined }>

const usual: Screen = () => import('./PostDetails')
const pools: Screen = () => import('./PoolsTicketDetails')
const answer: Screen = () => import('../talk/AnswerPage')

/** Kinds that the servers know more of, and what of them has a page of its own. */
const special = {
  weibo: { ask: getPostType, screens: { 1: () => import('../talk/FirstPostPage'), 2: answer, 3: answer } },
  wager: { ask: getTicketType, screens: { ToTo: pools, NineToTo: pools } },
}

/** The page that shows a post; none when the servers refuse to tell, which the user has been told then. */
export async function screenOf(kind: string, id: string): ReturnType<Screen> {
  const { ask, screens } = special[kind as keyof typeof special] ?? {}
  if (!ask) return usual()
  const reply = await ask(id)
  if (reply.ok) return ((screens as Partial<Record<string, Screen>>)[String(reply.info)] ?? usual)()
  if (reply.code === undefined) throw new Error('No answer')
  tip(reply.code_str)
  return { default: undefined }
}
