import { recall, store } from '@/shell/session/storage'
import { timeOf } from '@/shell/requests/times'

const KEY = 'matchnote'

interface Draft {
  value: string
  /** When the match begins. */
  matchtime: string
}

function drafts(): Record<string, Draft> {
  const kept = recall(KEY)
  return typeof kept === 'object' ? (kept as Record<string, Draft>) : {}
}
const keep = (all: Record<string, Draft>) => store(KEY, JSON.stringify(all))

/** What was written on matches but not published. `name` stands for a match and who wrote. */
export function getDraft(name: string): string {
  try {
    return decodeURIComponent(drafts()[name]?.value ?? '')
  } catch {
    return ''
  }
}
export const saveDraft = (name: string, text: string, matchtime: string) =>
  keep({ ...drafts(), [name]: { value: encodeURIComponent(text), matchtime } })

export function dropDraft(name: string) {
  const { [name]: _, ...others } = drafts()
  keep(others)
}
/** Nobody can say any more what he thinks of a match that has begun. */
export function dropOldDrafts(now = Date.now()) {
  const open = Object.entries(drafts()).filter(([, { matchtime }]) => !(timeOf(matchtime ?? '') < now))
  keep(Object.fromEntries(open))
}
