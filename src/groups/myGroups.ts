import { NO_ANSWER } from '@/shell/requests/connection'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { onSessionEnd, session } from '@/shell/session/session'
import { viewport } from '@/shell/pages/viewport'
import { getMyGroups, mayCreate, type Group, type OwnGroups } from './api'

const listOf = (size: number) =>
  new PagedList<Group, OwnGroups>({
    size,
    fetch: page => getMyGroups(page, size),
    rows: ({ groups }) => groups,
    refusal: 'none',
  })
/** The groups that the user leads or has joined: the circle tab shows the first of them, a page of its own all. */
export const firstGroups = listOf(5)
export const myGroups = listOf(10)
const lists = [firstGroups, myGroups]
onSessionEnd(() => lists.forEach(list => list.reset()))

/** Something about them has changed: whoever shows them shows it. */
export function refreshMyGroups() {
  if (session.isLogin) for (const list of lists) if (list.state !== 'idle') void list.reload(true)
}

export const isLedByUser = ({ leader }: Pick<Group, 'leader'>) =>
  session.isLogin && leader.id === session.userId

/** Whether the user may create a group. */
export const asking = new Loader({ refusal: 'none' })

/** Opens the form for a new group if the user may have one more. */
export async function startGroup() {
  const { place } = viewport
  const reply = await asking.load(mayCreate())
  if (!reply || viewport.place !== place) return
  if (reply.ok && reply.info) void open(import('./GroupForm'), page => page.setData())
  else if (reply.code === undefined) tip(NO_ANSWER)
  else tip(reply.code_str || '小组创建数量已达到上限')
}
