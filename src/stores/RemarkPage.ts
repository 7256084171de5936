import { alert } from '@/shell/dialogs/dialogs'
import { Page } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'

type Then = (text: string) => void

/** In Chinese characters; two of the narrow ones take the room of one. */
const LONGEST = 50
const lengthOf = (text: string) => (text.length + text.replace(/[\0-\x80]/g, '').length) / 2

/** Lets the user write a line to a store. */
export class RemarkPage extends Page {
  override readonly visit = 'beizhushuoming'
  readonly most = LONGEST
  /** The ticket or the store that it is about. */
  private about = ''
  text = ''
  private before = ''
  private goOn: Then = () => {}

  constructor(readonly pageId: string) {
    super()
  }

  /** `then` gets the text when the user is done; it is empty when he wants none. */
  setData(text: string, then: Then, about: string) {
    this.text = text
    this.before = text
    this.goOn = then
    this.about = about
    fillIn(this)
    this.show()
  }

  get used() {
    return Math.ceil(lengthOf(this.text))
  }
  override get unsaved() {
    return this.text === this.before ? '' : '备注还没有保存，离开后不会保留'
  }
  override get written() {
    const { about, text } = this
    return { purpose: about, bringBack: () => (this.text = text) }
  }

  finishFn() {
    const { text, goOn } = this
    if (lengthOf(text) > LONGEST) return alert('最多请输入50个汉字')
    this.goBack()
    goOn(text)
  }
}
