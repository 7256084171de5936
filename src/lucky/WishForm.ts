import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { publishPost } from './api'
import WishFormView from './WishForm.vue'

/** Lets a user tell what he would do if his numbers won. */
export class WishForm extends Page {
  readonly pageId = 'bet_createifhit'
  override readonly visit = 'fabuwoderuguo'
  readonly sending = new Loader({ busy: 'mask' })
  readonly longest = 120
  text = ''
  showsNumbers = true
  private sent: Action = () => {}

  override get unsaved() {
    return this.text ? '放弃已写的内容？' : ''
  }

  /** `sent` runs when the post is out, and the user is back where he was. */
  start(sent: Action) {
    this.sent = sent
    this.show()
  }

  async postDataFun() {
    const { text, longest, showsNumbers, sent } = this
    if (!text) return tip('内容不能为空')
    if (text.length > longest) return tip(`内容请保持在${longest}字以内`)
    const subject = `${Date.now()}${showsNumbers ? '#1' : ''}`
    const reply = await this.sending.load(publishPost(subject, text))
    if (!reply?.ok) return
    this.goBack()
    sent()
  }
}

export default publishPage('CreateIfHitController', new WishForm(), WishFormView)
