import { reactive, shallowReactive } from 'vue'
import { timeUntil } from '@/shell/requests/times'
import { recall, store } from '@/shell/session/storage'
import type { Choice } from './choice'

const KEY = 'matchnote'

interface Kept {
  value: string
  /** When the match begins. */
  matchtime: string
}

function drafts(): Record<string, Kept> {
  const kept = recall(KEY)
  return typeof kept === 'object' ? (kept as Record<string, Kept>) : {}
}
const keep = (all: Record<string, Kept>) => store(KEY, JSON.stringify(all))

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

function dropDraft(name: string) {
  const { [name]: _, ...others } = drafts()
  keep(others)
}
/** Nobody can say any more what he thinks of a match that has begun. */
export function dropOldDrafts() {
  const open = Object.entries(drafts()).filter(([, { matchtime }]) => !(timeUntil(matchtime ?? '') < 0))
  keep(Object.fromEntries(open))
}

/** A draft is kept when the user has stopped typing for so long, and said to be a moment later. */
const PAUSE = 1000
const MOMENT = 500

/** What the user has chosen with his text. */
export interface Chosen {
  choice?: Choice
  code?: string
  isPrivate?: boolean
  fee?: string
}
/** The store holds nothing but texts: this lasts as long as the app runs. */
const chosen = shallowReactive(new Map<string, Chosen>())

/** What the user writes on a match. It is kept whenever he pauses, and when he leaves. */
export class Draft {
  state: '' | '正在保存...' | '已保存' = ''
  /** What has been typed since it was kept last. */
  private typed: string | undefined
  private timer: ReturnType<typeof setTimeout> | undefined

  constructor(
    private readonly name: string,
    private readonly matchTime: string,
  ) {
    return reactive(this) as this
  }

  get text() {
    return getDraft(this.name)
  }
  get chosen() {
    return chosen.get(this.name) ?? {}
  }
  choose(change: Chosen) {
    chosen.set(this.name, { ...this.chosen, ...change })
  }
  type(text: string) {
    this.typed = text
    clearTimeout(this.timer)
    this.timer = setTimeout(() => {
      this.state = '正在保存...'
      this.keep()
      this.timer = setTimeout(() => (this.state = '已保存'), MOMENT)
    }, PAUSE)
  }
  keep() {
    clearTimeout(this.timer)
    if (this.typed !== undefined) saveDraft(this.name, this.typed, this.matchTime)
    this.typed = undefined
  }
  /** It has been published. */
  drop() {
    clearTimeout(this.timer)
    this.typed = undefined
    dropDraft(this.name)
    chosen.delete(this.name)
  }
}
