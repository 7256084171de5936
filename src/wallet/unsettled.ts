import { confirm_OKCANCEL } from '@/shell/msg'
import type { Reply } from '@/shell/request'
import { onSessionEnd } from '@/shell/session'

/** What was sent, got no answer so far, and so may have been done. It outlives the page that sent it. */
const unsettled = new Set<string>()
onSessionEnd(() => unsettled.clear())

/** Remembers a request that moves money until its answer has come. */
export async function track<T>(key: string, request: Promise<Reply<T>>): Promise<Reply<T>> {
  unsettled.add(key)
  const reply = await request
  if (reply.code !== undefined) unsettled.delete(key)
  return reply
}

/** Whether it may be sent: what may have been done already is repeated only if the user says so. */
export const maySend = async (key: string) =>
  !unsettled.has(key) ||
  (await confirm_OKCANCEL('上一次提交还没有收到结果，可能已经成功。再次提交可能重复扣款，仍要继续吗？'))
