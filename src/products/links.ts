import { setProductOpener } from '@/shell/ads/ads'
import { open } from '@/shell/pages/open'
import { editionOf, productOf } from './catalogue'

/** Names all of them. */
const HUB = 'touzhujuece'

/** What a link opens: "mervane", "mervane_zucai" for its edition for the pools, or all products. */
export function productLink(link: string): (() => unknown) | undefined {
  if (link === HUB) return () => openTools()
  const [key = '', edition] = link.split('_')
  const { editions, open } = productOf(key) ?? {}
  return editions && open && (() => open(editionOf(edition, editions)))
}

/** All of them, on the tab with this name. */
export const openTools = (tab?: string) => open(import('./ProductHub'), page => page.show(tab))

setProductOpener(link => productLink(link)?.())
