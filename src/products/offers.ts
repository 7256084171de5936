import type { Numeric } from '@/shell/requests/values'
import type { Offer, Prices } from './api'

export interface Sale {
  offer: Offer
  /** The price without the discount, in yuan. */
  usual: Numeric
  discount: Numeric
  /** Seconds, from when the prices came. */
  left: number
}

/** The offer that is cheaper for a while, if there is one, and those that never change. */
export function offersOf({ is_discount, price }: Prices): { sale?: Sale; others: readonly Offer[] } {
  if (is_discount !== 'Y') return { others: price }
  const sales = price.flatMap(offer => saleOf(offer) ?? [])
  return { sale: sales.at(-1), others: price.filter(offer => !saleOf(offer)) }
}

/** A discount that is over already is none, whatever the servers still say. */
function saleOf(offer: Offer): Sale | undefined {
  const { discount_info: info } = offer
  if (!info || !('end_time' in info)) return undefined
  const left = Number(info.end_time) - Number(info.now)
  return left < 0 ? undefined : { offer, usual: info.price, discount: info.discount, left }
}
