import type { Numeric } from '@/ui/numeric'
import { productOf } from '@/products/catalogue'
import { gotoFeeReaderHtml, gotoRewardOutHtml, gotoZengzhiHtml } from '@/shell/native/webview'
import { payments, type FeeType } from './api'

/** What somebody is asked to pay for: a post, a product, or with neither price nor product a tip. */
export interface PaymentRequest {
  id: Numeric
  type: string
  /** Whose post it is. */
  name?: string
  /** The price of a post. */
  fee?: Numeric
  /** What the author promises with it. */
  tipContent?: string
  /** A data product, which is sold for several terms. */
  product?: string
  /** The price of a product, and which it is. */
  money?: Numeric
  spType?: 'fendri' | 'korrin'
  desc?: string
  /** What the servers may take while an offer runs. The order names the usual price. */
  lowered?: number
}

/** The same thing isn't paid twice unasked, whatever its term. */
export const deedOf = ({ product, type, id }: PaymentRequest) => ({
  key: payments.key(product ?? `${type}/${id}`),
  risk: '重复扣款',
})

/** How a payment is shown, and what it is to the servers. */
export interface Payment {
  feeType: FeeType
  title: readonly [before: string, name: string, after: string]
  amount: string
  promise: string
  agreement: readonly [title: string, open: () => void]
}

const TIPS = [1.66, 1.88, 2.66, 2.88]
const services = ['Quelra网增值服务协议', gotoZengzhiHtml] as const

export function paymentOf({
  type,
  name = '',
  fee,
  tipContent = '',
  money = 0,
  spType,
  desc,
  lowered,
}: PaymentRequest): Payment {
  const note = lowered === undefined ? '' : `活动价${lowered.toFixed(2)}元，以实际扣款为准`
  const price = { feeType: 'read', promise: tipContent || note, agreement: services } as const
  if (Number(fee))
    return {
      ...price,
      title: ['', name, '的分享内容付费'],
      amount: String(fee),
      agreement: ['内容交易读者协议', gotoFeeReaderHtml],
    }
  const product = spType && `${productOf(spType)?.name}${type.endsWith('_Match') ? '单场' : '包月'}内容付费`
  if (product || desc) return { ...price, title: [product || (desc ?? ''), '', ''], amount: String(money) }
  return {
    feeType: 'like',
    title: ['赞赏', name, '的分享内容'],
    amount: String(TIPS[Math.floor(Math.random() * TIPS.length)]),
    promise: '',
    agreement: ['赞赏支出用户协议', gotoRewardOutHtml],
  }
}
