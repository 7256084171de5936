import { TypedNumber } from '@/ui/fields/keypadRules'

/** The prize that the user wants of a line, in yuan. Every key is heard at once. */
export class WantedPrize extends TypedNumber {
  constructor(private readonly hear: (amount: number) => void) {
    super({ start: 0, min: 0, max: Number.MAX_SAFE_INTEGER, refusal: '' })
  }

  /** Begins with what the line pays now. */
  show(amount: number) {
    super.set(amount)
    this.mark()
  }
  override set(value: number) {
    super.set(value)
    this.hear(value)
  }
}
