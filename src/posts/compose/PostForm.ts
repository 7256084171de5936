import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { clickEvent } from '@/shell/statistics'
import { plainText } from '@/ui/text/plainText'
import PostFormView from './PostForm.vue'
import { getDetail } from '../api'
import { mayComment } from '../asked'
import { Audience } from './Audience'
import { Composer } from './Composer'
import { modes, type Composing } from './modes'
import { sendWords } from './sendWords'
import { isRelay, type Post } from '../post'

/** Comments on something, relays or shares it, or answers a comment. */
export class PostForm extends Composer {
  readonly pageId = 'circle_addsharedynamic'
  override readonly visit = 'zhuanping'

  writing: Composing | undefined
  /** What is relayed, once it has been loaded. */
  post: Post | undefined
  /** The words of whoever has relayed it; the user's own go before them. */
  passedOn = ''
  /** The other thing is done with the text, too, and may be. */
  isTogether = false
  mayTogether = false
  readonly audience = new Audience()
  private readonly loading = new Loader(quiet)

  get mode() {
    return modes[this.writing?.mode ?? 'comment']
  }
  get title() {
    const { answered } = this.writing ?? {}
    return answered ? `${this.mode.title} ${answered.userName}` : this.mode.title
  }
  get hint() {
    return this.mode.hint
  }
  /** A relay passes on what it has relayed itself. */
  get relayed() {
    const { words, shared } = this.post ?? {}
    return words?.part ? undefined : shared
  }
  /** Anything else is passed on as its author wrote it. */
  get quoted() {
    const { words, isOpen } = this.post ?? {}
    if (!words || this.relayed) return undefined
    return { ...words, text: isOpen ? words.text || plainText(words.markup) : '该内容已隐藏' }
  }
  /** The name of where it goes; nothing while there is no choice. */
  get targetName() {
    const { groups, name } = this.audience
    return groups.some(({ id }) => id !== this.writing?.groupId) ? name : undefined
  }

  setData(writing: Composing) {
    this.resetDefault()
    const { asksFirst = false, together } = modes[writing.mode]
    this.writing = writing
    this.isTogether = together?.isOn ?? false
    this.mayTogether = asksFirst
    fillIn(this)
    this.show()
    if (!asksFirst) void this.load(writing)
  }

  /** What is relayed, where it can go, and whether it may be commented on at the same time. */
  private async load({ mode, subject }: Composing) {
    void this.audience.load()
    const reply = await this.loading.load(getDetail(subject))
    if (!reply?.ok) return
    this.post = reply.info
    this.passedOn = relayedWords(reply.info).slice(0, this.longest)
    if (mode !== 'relay') return
    const permission = await this.loading.load(mayComment(subject))
    if (permission) this.mayTogether = permission.ok
  }

  override get tail() {
    const { text, passedOn } = this
    let { length } = passedOn
    while (!text.endsWith(passedOn.slice(0, length))) length--
    return passedOn.slice(0, length)
  }
  /** The user's own words. */
  private get own() {
    const { text, tail } = this
    return text.slice(0, text.length - tail.length)
  }
  protected override get hasContent() {
    return this.own.trim() !== ''
  }
  override get written() {
    const { writing, own, isTogether, audience } = this
    const { mode, subject, answered } = writing ?? {}
    const { target } = audience
    const bringBack = () => {
      Object.assign(this, { text: own, isTogether })
      audience.target = target
    }
    return { purpose: JSON.stringify([mode, subject, answered]), bringBack }
  }

  /** Who passes something on needn't say anything. */
  override get isReady() {
    return !this.mode.asksFirst || this.text.trim() !== ''
  }

  showFiterPanel() {
    return this.audience.choose(this.writing?.groupId)
  }

  async postThreadData() {
    const { writing, mode } = this
    const text = this.text.trim()
    if (!writing || this.isTooLong) return
    if (!this.isReady) return tip('请先输入内容')
    const isTogether = this.isTogether && this.mayTogether
    if (mode.together) clickEvent(...(isTogether ? mode.together.on : mode.together.off))
    const { target } = this.audience
    const send = () => sendWords(writing, text, target, isTogether)
    const isDone = await this.send(
      [writing.mode, writing.subject, text],
      send,
      id => writing.sent?.(id, text),
      hasWaited => hasWaited && writing.listed?.(),
    )
    if (isDone) writing.reveal?.()
  }
}

/** Whoever relays a relay passes on its words, too. */
function relayedWords(post: Post): string {
  if (!isRelay(post) || post.words?.part || !post.isOpen) return ''
  return `//@${post.author.name}:${post.words?.text ?? ''}`
}

export default publishPage('AddShareDynamicController', new PostForm(), PostFormView)
