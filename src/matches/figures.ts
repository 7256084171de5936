import type { Numeric } from '@/ui/numeric'
type Value = Numeric | null | undefined

/** What a team is worth: "3亿5000万€". */
export function marketValue(value: Value, unit: '€' | '$' | ''): string {
  const amount = Math.trunc(Number(value))
  if (!(amount > 0)) return ''
  if (amount < 1e4) return `${amount}${unit}`
  const tenThousands = Math.trunc(amount / 1e4)
  if (amount < 1e8) return `${tenThousands}万${unit}`
  return `${Math.trunc(amount / 1e8)}亿${tenThousands % 1e4}万${unit}`
}

/** How `now` stands to what it was: "up", "down", or nothing. */
export const trend = (now: Value, before: Value) => {
  const isKnown = before !== undefined && before !== '' && !Number.isNaN(Number(now))
  if (!isKnown || Number(now) === Number(before)) return undefined
  return Number(now) > Number(before) ? 'up' : 'down'
}

/** Money in short: 12345 is "12K". It is cut, never rounded. */
export function thousands(amount: Value): string {
  const [text = ''] = String(amount ?? '').split('.')
  return text.replace('-', '').length > 3 ? `${text.slice(0, -3)}K` : text
}

const NONE = '无数据'

/** What a player or a line-up is worth, in short: "1.23亿", "4500万". */
export function worth(value: Value): string {
  const amount = Math.trunc(Number.parseFloat(String(value))) || 0
  if (amount <= 0) return NONE
  if (amount < 1e4) return String(amount)
  if (amount < 1e8) return `${Math.trunc(amount / 1e4)}万`
  const hundredths = String(Math.trunc(amount / 1e6) % 100).padStart(2, '0')
  return `${Math.trunc(amount / 1e8)}${hundredths === '00' ? '' : `.${hundredths}`}亿`
}
