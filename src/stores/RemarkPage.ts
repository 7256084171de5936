import { cnLength } from '@/rules/credentials'
import { alert } from '@/shell/dialogs/dialogs'
import { Page } from '@/shell/pages/Page'

type Then = (text: string) => void

/** Counted as `cnLength` does: 50 Chinese characters. */
const LONGEST = 100

/** Lets the user write a line to a store. */
export class RemarkPage extends Page {
  override readonly visit = 'beizhushuoming'
  text = ''
  private goOn: Then = () => {}

  constructor(readonly pageId: string) {
    super()
  }

  /** `then` gets the text when the user is done; it is empty when he wants none. */
  setData(text: string, then: Then) {
    Object.assign(this, { text, goOn: then })
    this.show()
  }

  finishFn() {
    const { text, goOn } = this
    if (cnLength(text) > LONGEST) return alert('最多请输入50个汉字')
    this.goBack()
    goOn(text)
  }
}
