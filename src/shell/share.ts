import { native, type ShareCard, type ShareTarget } from './native'
import { AppLog } from './records'
import { showSocialSharePanel, type SheetEntry } from './sheets'

const LONGEST_TEXT = 100

const outside: Record<ShareTarget, string> = {
  weixin: '微信',
  wxcircle: '朋友圈',
  sina: '微博',
  qq: 'QQ',
  qzone: 'QQ空间',
}

/** The places outside the app that a card can be shared to, in the order in which they are offered. */
export const shareEntries = (targets = Object.keys(outside) as readonly ShareTarget[]): SheetEntry[] =>
  targets.map(itemId => ({ itemId, text: outside[itemId] }))

/** The app's own picture, for cards that have no other. */
export const appIcon = () => new URL('icon.png', location.href).href

/** Hands a card to an outside app. Whether the user then really shares it is never known. */
export function shareToSocialFun({ platform, ...card }: ShareCard & { platform: ShareTarget }) {
  AppLog('分享', `${platform} ${card.text.length}`)
  const text = card.text.length > LONGEST_TEXT ? `${card.text.slice(0, LONGEST_TEXT)}...` : card.text
  native.share(platform, { ...card, text })
}

/** Offers the outside apps and shares `card` to the chosen one. */
export async function shareOutside(card: ShareCard, targets?: readonly ShareTarget[]) {
  const entries = shareEntries(targets)
  const chosen = await showSocialSharePanel(entries)
  if (chosen) shareToSocialFun({ ...card, platform: chosen as ShareTarget })
}
