import { TypedNumber } from '@/ui/fields/keypadRules'

/** What a plan may cost: an even sum, and no less than the ticket that it was made from. */
export class PlanMoney extends TypedNumber {
  least = 0

  constructor() {
    super({ start: 0, max: 100000, refusal: '' })
  }

  /** What is wrong with it while it is typed. */
  get hint() {
    if (this.value % 2) return '必须输入偶数金额'
    return this.value < this.least ? `请输入至少大于${this.least}元偶数金额` : ''
  }
  override get refusal() {
    if (this.value === 0) return '金额不能为0'
    return this.value % 2 ? '金额不能为奇数' : this.hint
  }
}
