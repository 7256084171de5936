/*
 * Takes an amount, a way of payout and a remark, and asks the store to give back that much of the
 * deposit. The store's record sets the upper limit, and the accounts tell where the money can go.
 * Submitting checks the input, has the user confirm it, sends it through settle and, on success,
 * opens the new ledger entry.
 */
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { open, openDone } from '@/shell/pages/open'
import { publishPage, toMain } from '@/shell/pages/Page'
import { PAYOUT_CHANGE } from '@/account/settings/api'
import { deposits, getAccounts, withdrawDeposit, type Accounts } from './api'
import WithdrawDepositView from './WithdrawDeposit.vue'
import { StorePage } from '../StorePage'

const DONE = '提取申请已提交'

/** The ways in which a store gives money back. */
const ways = {
  shop: { name: '到店提取', missing: '', to: '' },
  alipay: { name: '提取到您的支付宝', missing: '您需先添加支付宝账号', to: '到您的支付宝：' },
  weixin: { name: '提取到您的微信', missing: '您需先添加微信账号', to: '到您的微信：' },
}
type Way = keyof typeof ways

/** Lets the user ask a store for what is left of his deposit. */
export class WithdrawDeposit extends StorePage {
  readonly pageId = 'store_lotterystorepredepositdraw'
  override readonly visit = 'tiquyucunkuang'
  readonly accounts = new Loader({ onlyReads: true })
  readonly sending = new Loader({ busy: 'mask' })
  userData: Accounts | undefined
  money = ''
  duijiang: Way | '' = ''
  remark = ''

  override setDataObj(...params: Parameters<StorePage['setDataObj']>) {
    super.setDataObj(...params)
    // The store's record is already at hand, so just the accounts are fetched here.
    void this.loadAccounts()
  }
  override async load() {
    await Promise.all([super.load(), this.loadAccounts()])
  }
  override onDeed(deed: string) {
    super.onDeed(deed)
    // A changed payout setting touches the accounts but not the store, so the store isn't asked
    // for again.
    if (deed === PAYOUT_CHANGE) void this.loadAccounts()
  }
  private async loadAccounts() {
    const reply = await this.accounts.load(getAccounts())
    if (reply?.ok) this.userData = reply.info
  }

  get ways() {
    return Object.entries(ways).map(([key, { name, missing }]) => {
      const way = key as Way
      const account = this.accountOf(way)
      // A known account is appended to the name; otherwise the note tells what has to be added
      // first. For 'shop' both stay out.
      return { way, name: account ? `${name}:${account}` : name, note: account ? '' : missing }
    })
  }
  private accountOf(way: Way | '') {
    return way && way !== 'shop' ? (this.userData?.[way] ?? '') : ''
  }

  /** What was typed, in yuan; 0 when it is no amount. */
  get jine() {
    const text = this.money.trim()
    // Digits with up to two decimals pass: "12." gives 12 and "0.50" gives 0.5, while ".5", "-3"
    // and "1.234" give 0, which isGoing turns down.
    return /^\d+(\.\d{0,2})?$/.test(text) ? Number(text) : 0
  }
  get isGoing() {
    // Until the store's record is there the limit counts as 0, so no amount passes.
    return this.duijiang !== '' && this.jine > 0 && this.jine <= (this.store?.deposit ?? 0)
  }

  /** An account that the user hasn't named yet is asked for first. */
  choose(way: Way) {
    if (way === 'shop' || this.accountOf(way)) {
      this.duijiang = way
      return
    }
    void open(import('@/account/settings/PayoutAccount'), page =>
      page.setData(way, '', account => {
        if (this.userData) this.userData = { ...this.userData, [way]: account }
        this.duijiang = way
      }),
    )
  }

  gotoComment() {
    const { storeId, remark } = this
    void open(import('./DepositRemark'), page => page.setData(remark, text => (this.remark = text), storeId))
  }

  async submit() {
    // Copied before the dialog opens, so that what the user confirms is what gets sent, even if a
    // field changes meanwhile.
    const { store, duijiang: way, jine: money, remark } = this
    if (!store || !way || !this.isGoing) return
    const account = this.accountOf(way)
    // Without an account, as for 'shop', this is '' and the question ends after the amount.
    const target = account && `\n${ways[way].to}${account}`
    const question = `您将从彩店提取预存款${money}元${target}`
    const isSure = await agrees(question, { yes: '确认提交', no: '再看看', maskCloses: true })
    if (!isSure) return
    const reply = await settle(this.sending, {
      key: deposits.key(store.id),
      risk: '重复提取',
      send: () => withdrawDeposit({ sid: store.id, money, pay_method: way, account, remark }),
      unknown: '没有收到答复，提取可能已经提交。请先到“彩店记账”查看，不要重复提交。',
      done: DONE,
      keep: () => {
        // Nobody who finds himself here again is to send it once more. He may have typed another amount, though.
        if (this.jine === money) this.money = ''
      },
    })
    if (!reply?.ok) return
    void openDone(DONE, import('./LedgerEntry'), page => page.getData(reply.info, store.id), toMain)
  }
}

export default publishPage('LotteryStorePredepositDrawController', new WithdrawDeposit(), WithdrawDepositView)
