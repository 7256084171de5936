import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { onSessionEnd, session } from '@/shell/session/session'
import { is } from '@/shell/requests/values'
import { viewport } from '@/shell/pages/viewport'
import { getMyGroups, mayCreate, SILENCE, type Group, type GroupPage } from './api'

const SIZE = 10

/** The groups that the user leads or has joined: the circle tab shows the first of them, a page of its own all. */
export const myGroups = new PagedList<Group, GroupPage>({
  size: SIZE,
  fetch: page => getMyGroups(page, SIZE),
  rows: info => info.list ?? [],
  refusal: 'none',
})
onSessionEnd(() => myGroups.reset())

/** Something about them has changed: whoever shows them shows it. */
export function refreshMyGroups() {
  if (session.isLogin && myGroups.state !== 'idle') void myGroups.reload(true)
}

export const isLedByUser = ({ owner_id }: Pick<Group, 'owner_id'>) =>
  session.isLogin && is(owner_id, session.userId)

/** Whether the user may create a group. */
export const asking = new Loader({ refusal: 'none' })

/** Opens the form for a new group if the user may have one more. */
export async function startGroup() {
  const { place } = viewport
  const reply = await asking.load(mayCreate())
  if (!reply || viewport.place !== place) return
  if (reply.ok && is(reply.info, 1)) void open(import('./GroupForm'), page => page.setData())
  else if (reply.code === undefined) tip(SILENCE)
  else tip(reply.code_str || '小组创建数量已达到上限')
}
