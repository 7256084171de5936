import { confirm_OKCANCEL } from '@/shell/dialogs/dialogs'
import type { Reply } from '@/shell/requests/request'
import { onSessionEnd } from '@/shell/session/session'

/** What moves money and may have been done, though the user hasn't seen how it ended. It outlives its page. */
const unsettled = new Set<string>()
onSessionEnd(() => unsettled.clear())

/** Remembers what is sent until its page has the answer: none has come if it got lost or the page was left. */
export async function track<T>(key: string, loading: Promise<Reply<T> | undefined>) {
  unsettled.add(key)
  const reply = await loading
  if (reply?.code !== undefined) unsettled.delete(key)
  return reply
}

/** Whether it may be sent: what may have been done already is repeated only if the user says so. */
export const maySend = async (key: string) =>
  !unsettled.has(key) ||
  (await confirm_OKCANCEL('上一次提交还没有收到结果，可能已经成功。再次提交可能重复扣款，仍要继续吗？'))
