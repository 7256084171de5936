import { markRaw, reactive } from 'vue'
import { failures } from '@/ui/failures'
import { alert, said, tip } from '../dialogs/dialogs'
import { NO_ANSWER, NOT_DONE } from './connection'
import { viewport } from '../pages/viewport'
import { callOff, isDeed, isRead, type Answer, type Reply } from './request'

export interface LoadOptions {
  /** How the screen shows that it waits: a line under the title, or a mask that takes every tap. */
  busy?: 'bar' | 'mask' | 'none'
  /** How a refusal of the server is told, unless the screen shows its words. */
  refusal?: 'alert' | 'tip' | 'none'
  /** What is told when no answer came at all, unless the screen says so itself; nothing for ''. */
  silence?: string
  /** Fails in silence where the screen shows the failure of another load since it began. */
  onlyReads?: boolean
}

/** For what the user needn't know of: it loads beside the screen, or by itself. */
export const quiet = { busy: 'none', refusal: 'none', silence: '' } as const satisfies LoadOptions
/** A list that was pulled down shows by itself that it waits. */
export const busy = (isPulled = false) => ({ busy: isPulled ? 'none' : 'bar' }) as const

/** Tells later whether the user is where he is now, or where the page takes him that is just being opened. */
function staysHere() {
  let { place } = viewport
  queueMicrotask(() => ({ place } = viewport))
  return () => place === viewport.place
}

/**
 * One thing that a screen loads. Only the newest request counts, and an answer that comes after the screen
 * was left or reset is dropped: `load` then gives nothing, and what was only to be read is called off.
 */
export class Loader {
  busy: 'bar' | 'mask' | 'none' = 'none'
  /** The newest request got no answer or was refused. */
  hasFailed = false
  /** Why the servers refused it, in their words. */
  refusal = ''
  /** Something has been loaded since the start. */
  hasLoaded = false
  isLoading = false
  private turn = 0
  private request: Answer<unknown> | undefined

  constructor(private readonly defaults: LoadOptions = {}) {
    return reactive(this) as this
  }

  async load<T>(request: Answer<T>, options: LoadOptions = {}): Promise<Reply<T> | undefined> {
    const { busy = 'bar', refusal = 'alert', silence = NO_ANSWER } = { ...this.defaults, ...options }
    const turn = this.begin(request)
    const before = failures.drawn
    this.busy = busy
    this.isLoading = true
    const isWanted = isRead(request) ? staysHere() : () => true
    const reply = await request
    if (turn !== this.turn) return undefined
    this.request = undefined
    this.busy = 'none'
    this.isLoading = false
    this.hasFailed = !reply.ok
    this.refusal = reply.ok ? '' : reply.code_str
    if (reply.ok) {
      this.hasLoaded = true
      return reply
    }
    failures.met++
    if (!isWanted()) return reply
    // Whatever a page loads at once mostly fails for one reason, which is told once. But each deed that fails is told.
    const drawn = this.defaults.onlyReads ? before : failures.drawn
    if (reply.code === undefined)
      this.tell(silence, drawn, silence === NO_ANSWER || refusal === 'tip' ? tip : alert)
    else if (refusal !== 'none') {
      const text = reply.code_str || (isDeed(request) ? NOT_DONE : '')
      this.tell(text, drawn, refusal === 'tip' ? tip : alert)
    }
    return reply
  }

  /** Waits until the screen has taken the failure in: what it draws or says itself isn't told once more. */
  private tell(text: string, drawn: number, tell: (text: string) => unknown) {
    if (!text) return
    const { turn, refusal } = this
    const before = said()
    setTimeout(() => {
      const isDrawn = failures.drawn > drawn && (!refusal || failures.words === refusal)
      const now = said()
      if (isDrawn || (now && (now !== before || text === NO_ANSWER))) return
      // A page that closes for it leaves the reason to the user.
      if (refusal || turn === this.turn) void tell(text)
    })
  }

  private begin(request?: Answer<unknown>) {
    if (this.request && this.request !== request) callOff(this.request)
    this.request = request && markRaw(request)
    return ++this.turn
  }

  reset() {
    this.begin()
    this.busy = 'none'
    this.isLoading = false
    this.hasFailed = false
    this.refusal = ''
    this.hasLoaded = false
  }
}
