import type { Numeric } from '@/ui/numeric'
/** A jackpot in few characters, never more than there is: 1234567890 is "12.3亿", 56789000 is "5678万". */
export function jackpotText(pool: Numeric): string {
  const yuan = Math.trunc(Number(pool))
  if (yuan >= 1e8) return `${(Math.trunc(yuan / 1e7) / 10).toFixed(1)}亿`
  if (yuan >= 1e4) return `${Math.trunc(yuan / 1e4)}万`
  return `${yuan}元`
}
