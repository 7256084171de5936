import type { Numeric } from '../numeric'
import { reactive } from 'vue'

/** What the keypad types into. */
export interface Typed {
  readonly text: string
  /** Shown as chosen: the next key replaces all of it. */
  readonly isMarked: boolean
  /** Why it can't stay as it is; empty when it can. */
  readonly refusal: string
  /** The keypad has a key for the decimal point. */
  readonly hasPoint?: true
  /** Gives why the key was not taken, where the user should know. */
  type(key: number | '.'): string | void
  erase(): void
  /** Whenever the keypad opens on it. */
  mark(): void
  set(value: number): void
}

export interface NumberRules {
  /** What it is after a reset; 1 if not given. */
  start?: number
  /** The least it may be when the keypad closes; 1 if not given. Zero can always be typed. */
  min?: number
  /** What an emptied number becomes when the keypad closes without a check; the least one if not given. */
  emptied?: number
  /** Typing stops here. */
  max: number
  /** A number that has so many takes no more, instead of becoming the greatest one. */
  digits?: number
  /** What the user is told when the number is too small to keep. */
  refusal: string
}

/** A whole number that is typed on the keypad: periods, a multiple, a sum. */
export class TypedNumber implements Typed {
  value: number
  isMarked = true

  constructor(private readonly rules: NumberRules) {
    this.value = rules.start ?? 1
    return reactive(this) as this
  }

  get text() {
    return this.value === 0 ? '' : String(this.value)
  }
  get refusal() {
    const { min = 1, max, refusal } = this.rules
    return this.value < min || this.value > max ? refusal : ''
  }

  set(value: number) {
    this.value = Math.min(value, this.rules.max)
    this.isMarked = false
  }
  type(digit: number) {
    if (!this.isMarked && this.text.length === this.rules.digits) return
    this.set(this.isMarked ? digit : this.value * 10 + digit)
  }
  erase() {
    this.set(this.isMarked ? 0 : Math.floor(this.value / 10))
  }
  mark() {
    this.isMarked = true
  }
  /** For a keypad that closes without a check. */
  complete() {
    const { min = 1, emptied = min } = this.rules
    if (this.value === 0) this.value = emptied
  }
  reset() {
    this.value = this.rules.start ?? 1
    this.isMarked = true
  }
}

export interface AmountRules {
  min?: number
  max?: number
  /** What the user is told of a sum outside these limits. */
  refusal?: string
  /** It may begin with a zero; otherwise that key does nothing in an empty field. */
  startsWithZero?: boolean
}

/** Money with at most two decimals, as it is typed: "5.50" stays "5.50". */
export class TypedAmount implements Typed {
  readonly hasPoint = true
  text = ''
  isMarked = true

  constructor(private readonly rules: AmountRules = {}) {
    return reactive(this) as this
  }

  /** Nothing that could be paid. */
  get isEmpty() {
    return !Number(this.text)
  }
  get refusal() {
    return this.isEmpty || this.isWithin(this.text) ? '' : (this.rules.refusal ?? '')
  }

  set(value: Numeric) {
    this.text = String(value)
    this.isMarked = false
  }
  type(key: number | '.') {
    const text = this.with(String(key))
    // A sum below the least one may be on its way to a greater one until it has all its decimals.
    const isUnfinished = Number(text) < 1 && !hasAllDecimals(text)
    if (!isUnfinished && !this.isWithin(text)) return this.rules.refusal
    this.set(text)
  }
  erase() {
    this.set(this.isMarked ? '' : this.text.slice(0, -1))
  }
  mark() {
    this.isMarked = true
  }
  reset() {
    this.text = ''
    this.isMarked = true
  }

  private with(key: string) {
    const text = this.isMarked ? '' : this.text
    if (!text && !Number(key)) return this.rules.startsWithZero ? key.replace('.', '0.') : ''
    if (text === '0' && key !== '.') return key
    if (hasAllDecimals(text) || (key === '.' && text.includes('.'))) return text
    return text + key
  }
  private isWithin(text: string) {
    const { min = 0, max = Infinity } = this.rules
    return Number(text) >= min && Number(text) <= max
  }
}

const hasAllDecimals = (text: string) => /\.\d\d$/.test(text)
