import type { Numeric } from '@/ui/numeric'

/**
 * As `Intl` does it, whose first use costs a cheap phone more than half of a tenth of a second, right at the start.
 * Half a cent counts as one, though a float may fall short of it in its last place. From a trillion on, that place
 * would be seen.
 */
function fixed(amount: number, places: number) {
  const exact = Math.abs(amount) < 1e12 ? amount * (1 + Number.EPSILON) : amount
  return grouped(exact.toFixed(places))
}
const cents = (amount: number) => fixed(amount, 2)
const whole = (amount: number) => fixed(amount, 0)

/** What isn't known is never written as nothing. The servers may have grouped an amount: "1,286.50". */
function written(money: Numeric | null | undefined, write: (amount: number) => string) {
  const amount = money === '' || money === null ? NaN : Number(String(money).replaceAll(',', ''))
  return Number.isFinite(amount) ? write(amount) : '--'
}

/** Whole yuan, as for bets: "40", "1,286". */
export const yuan = (money: Numeric | null | undefined) => written(money, whole)
/** What a user has, wins or pays: "1,286.40". */
export const yuanAndCents = (money: Numeric | null | undefined) => written(money, cents)
/** What something is sold for: "¥54.40". */
export const priceText = (money: Numeric | null | undefined) => written(money, amount => `¥${cents(amount)}`)

/** "1,286", and from 100,000 on "12.8万"; never more than there is. */
export function shortYuan(money: number) {
  if (!Number.isFinite(money) || money < 100_000) return yuan(money)
  const [unit, name] = money < 100_000_000 ? [10_000, '万'] : [100_000_000, '亿']
  return Math.floor((money / unit) * 10) / 10 + name
}

/** The same where "元/月" follows: "28", "54.40". */
export const ratePrice = (money: Numeric | null | undefined) =>
  written(money, amount => (Number.isInteger(amount) ? whole : cents)(amount))

/** A server's "1360513.94" as "1,360,513.94". */
export const grouped = (amount: Numeric) =>
  String(amount).replace(/\d+/, whole => whole.replace(/\B(?=(\d{3})+$)/g, ','))

/** The amounts in a server's words: "中奖4160.00元" as "中奖4,160.00元". */
export const groupedIn = (words: string) => words.replace(/\d+(\.\d+)?(?=元)/g, amount => grouped(amount))

/** A prize to the cent; where it `isRounded`, from 10000 yuan on without its cents. */
export function prizeText(amount: number, isRounded = false) {
  const exact = Math.round(amount * 100) / 100
  return isRounded && exact >= 10000 ? yuan(Math.trunc(exact)) : yuanAndCents(exact)
}
