import { openProductHome } from './odds/open'
import { setProductOpener } from '@/shell/ads/ads'
import { open } from '@/shell/pages/open'

const products = {
  mervane: () => import('./Mervane'),
  tuscal: () => import('./Tuscal'),
  quorline: () => import('./Quorline'),
  pelvoss: () => import('./Pelvoss'),
  dravik: () => import('./Dravik'),
  holtren: () => import('./Holtren'),
}
const isProduct = (key: string): key is keyof typeof products => Object.hasOwn(products, key)

/** Opens a data product by its name: "mervane", or "mervane_zucai" for its edition for the pools. */
export function openProduct(name: string) {
  const [key = '', edition] = name.split('_')
  if (isProduct(key)) void open(products[key](), page => page.show(edition))
  else if (key === 'touzhujuece') void openTools()
  else if (key === 'fendri' || key === 'korrin') void openProductHome(key, edition)
}

/** All of them, on the tab with this name. */
export const openTools = (tab?: string) => open(import('./ProductHub'), page => page.show(tab))

setProductOpener(openProduct)
