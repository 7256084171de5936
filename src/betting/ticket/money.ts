import type { Numeric } from '@/shell/requests/values'
const cents = new Intl.NumberFormat('zh-CN', { minimumFractionDigits: 2, maximumFractionDigits: 2 })
const whole = new Intl.NumberFormat('zh-CN', { maximumFractionDigits: 0 })

/** "40", "1,286" */
export const yuan = (amount: number) => whole.format(amount)
/** The same of what the servers write; a fraction is never rounded up. */
export const wholeYuan = (money: Numeric | undefined) => yuan(Math.trunc(Number(money) || 0))
/** "1,286.40" */
export const yuanAndCents = (amount: number) => cents.format(amount)

/** A server's "1360513.94" as "1,360,513.94". */
export const grouped = (amount: Numeric) => String(amount).replace(/\B(?<!\.\d*)(?=(\d{3})+(?!\d))/g, ',')

/** A prize to the cent; where it `isRounded`, from 10000 yuan on without its cents. */
export function prizeText(amount: number, isRounded = false) {
  const exact = Math.round(amount * 100) / 100
  return isRounded && exact >= 10000 ? yuan(Math.trunc(exact)) : yuanAndCents(exact)
}
