import { reactive } from 'vue'

const PAUSE = 500

/** A code that is tested with the server while the user types it. */
export class TypedCode {
  text = ''
  mark: 'right' | 'wrong' | undefined
  private timer: ReturnType<typeof setTimeout> | undefined

  constructor(
    readonly length: number,
    /** Asks the server; nothing when it didn't answer. */
    private readonly test: (code: string) => Promise<boolean | undefined>,
    private readonly onTested: (isRight: boolean) => void = () => {},
  ) {
    return reactive(this) as this
  }

  get isComplete() {
    return this.text.length === this.length
  }

  type(text: string) {
    this.reset()
    this.text = text
    if (this.isComplete) this.timer = setTimeout(() => void this.check(), PAUSE)
  }

  /** Tests the code now; an answer for a code that has been changed meanwhile is dropped. */
  async check(): Promise<boolean> {
    clearTimeout(this.timer)
    const { text } = this
    const isRight = await this.test(text)
    if (text !== this.text || isRight === undefined) return false
    // The same code may have been tested twice: by itself, and by a tap.
    if (this.mark) return isRight
    this.mark = isRight ? 'right' : 'wrong'
    this.onTested(isRight)
    return isRight
  }

  reset() {
    clearTimeout(this.timer)
    this.text = ''
    this.mark = undefined
  }
}
