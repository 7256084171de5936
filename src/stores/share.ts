/*
 * Asks the user where to tell of a store and hands a card made for that channel to the shell. The
 * tap is counted twice: once when the panel opens, and again by channel when one is chosen.
 */
import type { ShareCard, ShareTarget } from '@/shell/native/native'
import { clickEvent } from '@/shell/statistics'
import { addressFor, shareToSocialFun } from '@/shell/native/share'
import { showSocialSharePanel } from '@/shell/native/sheets'
import type { Store } from './api'

/** Where a store can be told of: what it is called, and what a tap is counted as. */
const targets: Readonly<Record<ShareTarget, readonly [text: string, event: string]>> = {
  weixin: ['微信好友', '分享到微信'],
  wxcircle: ['朋友圈', '分享到朋友圈'],
  qq: ['QQ好友', '分享到QQ好友'],
  qzone: ['QQ空间', '分享到QQ空间'],
  sina: ['新浪微博', '分享到微博'],
}

function cardOf({ name, icon, picture, shareUrl }: Store, platform: ShareTarget): ShareCard {
  const url = addressFor(platform, shareUrl)
  return platform === 'sina'
    ? { url, text: `我在Quelra彩票app上发现“${name}”彩票店很不错，来看看吧。`, imgUrl: picture }
    : { url, title: `“${name}”彩票店`, text: 'Quelra彩票app能搜到，出票更便捷', imgUrl: icon }
}

export async function shareStore(store: Store, event: string) {
  clickEvent(event, '分享彩店')
  const entries = Object.entries(targets).map(([itemId, [text]]) => ({ itemId, text }))
  const chosen = await showSocialSharePanel(entries, true)
  // A panel closed without a choice ends it here, with only the first event counted.
  if (!chosen) return
  // The panel was offered nothing but the keys of targets, so the cast and the lookup below hold.
  const platform = chosen as ShareTarget
  clickEvent(event, targets[platform][1])
  shareToSocialFun({ ...cardOf(store, platform), platform })
}
