import { isWebLink } from '@/ui/text/safe'
import { getInterstitial, type Ad } from '../session/api'
import { hasAndroidShell, native } from '../native/native'
import { recall, store } from '../session/storage'
import { viewport } from '../pages/viewport'
import { gotoWebViewOutside, openLink } from '../native/webview'

const LAST = 'lastAds'
const lastAds = new Map(Object.entries((recall(LAST) ?? {}) as Record<string, Ad | null>))

/** What a place showed last, or null. It stands there at once the next time, so that nothing below it moves. */
export const lastAd = (place: string) => lastAds.get(place)
export function keepAd(place: string, ad: Ad | null) {
  lastAds.set(place, ad)
  store(LAST, JSON.stringify(Object.fromEntries(lastAds)))
}

/** Opens a data product by its key; the area that sells them says how. */
let openProduct: (key: string) => void = () => {}
export const setProductOpener = (opener: typeof openProduct) => void (openProduct = opener)

/** Follows an advertisement: to a data product, or to exactly the address that it names. */
export function openAd({ url, opensOutside }: Ad) {
  if (!url) return
  if (!isWebLink(url)) openProduct(url)
  else if (opensOutside) gotoWebViewOutside(url)
  else openLink(url)
}

const lastTime = (slot: number) => `GDTTIME${slot}`
const GAP = 'GDTTIMEGapTime'
const stored = (key: string) => Number(localStorage.getItem(key)) || 0

/**
 * Lets the shell show a full-screen advertisement for the place `slot`, as often as the server allows and only
 * if its screen is still in front when the time has come.
 */
export async function openGDTAdv(slot: number, isInFront = staysHere()) {
  const last = stored(lastTime(slot))
  if (last && stored(GAP) && Date.now() - last < stored(GAP)) return
  store(lastTime(slot), String(Date.now()))
  const reply = await getInterstitial(slot)
  if (!reply.ok) return
  const { isWanted, gap, delay, kit, id } = reply.info
  const forget = () => store(lastTime(slot), '0')
  store(GAP, String(gap))
  if (!isWanted) return forget()
  if (!hasAndroidShell()) return
  setTimeout(() => {
    if (!isInFront()) return forget()
    if (kit === 'gdt') native.GDTUnifiedInterstitialAD(id)
    if (kit === 'csj') native.TTInteractionExpressAD(id)
  }, delay)
}

function staysHere() {
  const place = viewport.place
  return () => viewport.place === place
}
