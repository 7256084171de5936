import { luhmCheck } from '@/rules/credentials'
import { Loader } from '@/shell/requests/Loader'
import { getBanks, type Bank, type Card } from './api'
import { FormPage, type Check } from '@/shell/pages/FormPage'

/** Banks that need the name of the branch, too. */
const WITH_BRANCH = ['BOCB', 'HXB']

/** A page on which the user tells a bank card that money can be drawn to. */
export abstract class CardPage extends FormPage {
  banks: readonly Bank[] = []
  readonly bankLoader = new Loader({ busy: 'none' })
  showsBanks = false
  bank: Bank | undefined
  /** The card's number, without blanks. */
  number = ''
  /** Province and city of the branch; empty until they are chosen. */
  place: readonly string[] = []
  branch = ''

  protected abstract get bankType(): Parameters<typeof getBanks>[0]

  protected async loadBanks() {
    const reply = await this.bankLoader.load(getBanks(this.bankType))
    if (reply?.ok) this.banks = reply.info
  }

  /** Shows the banks; what didn't come at first is asked for again. */
  async openBanks() {
    if (!this.banks.length) await this.loadBanks()
    this.showsBanks = this.banks.length > 0
  }

  choose(bank: Bank) {
    this.bank = bank
    this.error = ''
    this.showsBanks = false
    if (!this.needsBranch) this.branch = ''
  }
  get needsBranch() {
    return WITH_BRANCH.includes(this.bank?.code ?? '')
  }

  locate(place: readonly string[]) {
    this.place = place
    this.error = ''
  }

  checkNumber() {
    return this.passes([!luhmCheck(this.number), '银行卡号有误,请再次核对'])
  }
  protected get checks(): readonly Check[] {
    const [province, city] = this.place
    return [
      [!this.bank, '请选择银行'],
      [!luhmCheck(this.number), '请填写正确的储蓄卡卡号'],
      [!province, '请选择开户省份'],
      [!city, '请选择开户城市'],
      [this.needsBranch && !this.branch, '请输入开户行名称'],
    ]
  }

  protected get card(): Card {
    const [province = '', city = ''] = this.place
    return {
      bankshortname: this.bank?.code ?? '',
      accountno: this.number,
      province,
      city,
      accountbankname: this.branch,
    }
  }
}
