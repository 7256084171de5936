import { reactive } from 'vue'

export interface NumberRules {
  /** What it is after a reset; 1 if not given. */
  start?: number
  /** The least it may be when the keypad closes; 1 if not given. Zero can always be typed. */
  min?: number
  /** Typing stops here. */
  max: number
  /** What the user is told when the number is too small to keep. */
  refusal: string
}

/** A whole number that is typed on the keypad: periods, a multiple, a sum. */
export class TypedNumber {
  value: number
  /** Shown as chosen: the next key replaces the whole number. */
  isMarked = true

  constructor(private readonly rules: NumberRules) {
    this.value = rules.start ?? 1
    return reactive(this) as this
  }

  get text() {
    return this.value === 0 ? '' : String(this.value)
  }
  /** Why it can't stay as it is; empty when it can. */
  get refusal() {
    const { min = 1, max, refusal } = this.rules
    return this.value < min || this.value > max ? refusal : ''
  }

  set(value: number) {
    this.value = Math.min(value, this.rules.max)
    this.isMarked = false
  }
  type(digit: number) {
    this.set(this.isMarked ? digit : this.value * 10 + digit)
  }
  erase() {
    this.set(this.isMarked ? 0 : Math.floor(this.value / 10))
  }
  /** Whenever the keypad opens on it. */
  mark() {
    this.isMarked = true
  }
  /** For a keypad that closes without a check: an emptied number becomes the least one. */
  settle() {
    this.value = Math.max(this.value, this.rules.min ?? 1)
  }
  reset() {
    this.value = this.rules.start ?? 1
    this.isMarked = true
  }
}
