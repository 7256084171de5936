import { Composer } from '@/posts/compose/Composer'
import { tip } from '@/shell/dialogs/dialogs'
import { publishPage, type Action } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { publishPost } from './api'
import WishFormView from './WishForm.vue'

/** Lets a user tell what he would do if his numbers won. */
export class WishForm extends Composer {
  readonly pageId = 'bet_createifhit'
  override readonly visit = 'fabuwoderuguo'
  readonly title = '发布我的如果'
  readonly hint = '如果我中了1000万:'
  override readonly longest = 120
  showsNumbers = true
  private sent: Action = () => {}

  override get counter() {
    const { length } = this.text.trim()
    return length ? `还可以写${this.longest - length}字` : `${this.longest}字`
  }

  override get written() {
    const { text, showsNumbers } = this
    return { purpose: '', bringBack: () => Object.assign(this, { text, showsNumbers }) }
  }

  /** `sent` runs when the post is out, and the user is back where he was. */
  start(sent: Action) {
    this.sent = sent
    fillIn(this)
    this.show()
  }

  async postThreadData() {
    const { text, showsNumbers, sent } = this
    if (!text) return tip('内容不能为空')
    if (this.isTooLong) return
    const subject = `${Date.now()}${showsNumbers ? '#1' : ''}`
    await this.send([text, showsNumbers], () => publishPost(subject, text), sent)
  }
}

export default publishPage('CreateIfHitController', new WishForm(), WishFormView)
