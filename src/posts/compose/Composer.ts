import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { conclude } from '@/shell/pages/open'
import { Page } from '@/shell/pages/Page'
import type { Reply } from '@/shell/requests/request'

/** How long the servers' lists need until a new post is in them. */
const LIST_DELAY = 1500
const UNKNOWN = '没有收到答复，内容可能已经发表，请先查看，不要重复发表'

/** A page on which the user writes something for others. */
export abstract class Composer extends Page {
  text = ''
  readonly sending = new Loader({ busy: 'mask', refusal: 'none' })

  abstract readonly title: string
  abstract readonly hint: string
  /** Letters. */
  readonly longest: number = 140
  /** Words of others at the end of the text: those of the user push them out where there is no room for all. */
  get tail() {
    return ''
  }
  /** Sends what was written. */
  abstract postThreadData(): Promise<unknown>

  get counter() {
    const { length } = this.text.trim()
    return length ? `${length}/${this.longest}` : `${this.longest}字`
  }

  protected get isTooLong() {
    if (this.text.trim().length <= this.longest) return false
    tip(`内容请保持在${this.longest}字以内`)
    return true
  }

  /** What the user has put here himself. */
  protected get hasContent() {
    return this.text.trim() !== ''
  }
  /** It can be sent as it stands; until then the button that does so is pale. */
  get isReady() {
    return this.hasContent
  }
  override get unsaved() {
    return this.hasContent ? '离开后，写好的内容不会保留' : ''
  }

  /**
   * Sends `what` the user has written, and for what; done, he is back where he came from. `sent` gets the answer, and
   * `listed` runs when it is in the servers' lists, too: both wherever he is by then. `listed` is told whether he has
   * waited; who hasn't is led nowhere.
   */
  protected async send<T>(
    what: readonly unknown[],
    send: () => Promise<Reply<T>>,
    sent: (info: T) => void,
    listed: (hasWaited: boolean) => unknown = () => {},
  ) {
    const list = (hasWaited: boolean) => setTimeout(listed, LIST_DELAY, hasWaited)
    const reply = await settle(this.sending, {
      key: `post ${JSON.stringify(what)}`,
      title: '提示',
      send,
      unknown: UNKNOWN,
      unanswered: () => list(false),
      done: '已发表',
      elsewhere(info) {
        sent(info)
        list(false)
      },
      risk: '重复发表',
    })
    if (!reply?.ok) return false
    conclude(this)
    sent(reply.info)
    list(true)
    return true
  }
}
