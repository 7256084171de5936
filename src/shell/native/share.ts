import { config } from '../config'
import { alert } from '../dialogs/dialogs'
import { copyText } from './clipboard'
import { hasShell, native, type ShareCard, type ShareTarget } from './native'
import { AppLog } from '../statistics'
import type { SheetEntry } from './sheets'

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
export const appIcon = () => new URL(config.AppIcon, location.href).href
/** Tells of the app itself. */
export const appPicture = () => new URL(config.AppPicture, location.href).href

/** The address of a shared page, which tells by which app somebody comes. It has a query already. */
export const addressFor = (platform: ShareTarget, url: string) =>
  `${url}&t=${platform === 'wxcircle' ? 'weixin' : platform}`

/** Without a shell the user takes the address to his friends himself. */
async function showAddress(url: string) {
  const address = new URL(url, location.href).href
  const title = (await copyText(address)) ? '链接已复制，可以粘贴给好友' : '长按复制链接，发给好友'
  await alert(address, title)
}

/** Hands a card to an outside app. Whether the user then really shares it is never known. */
export function shareToSocialFun({ platform, ...card }: ShareCard & { platform: ShareTarget }) {
  AppLog('分享', `${platform} ${card.text.length}`)
  if (!hasShell()) return void showAddress(card.url)
  const text = card.text.length > LONGEST_TEXT ? `${card.text.slice(0, LONGEST_TEXT)}...` : card.text
  native.share(platform, { ...card, text })
}
