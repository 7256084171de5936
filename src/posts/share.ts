import type { Numeric } from '@/shell/requests/values'
import { Global } from '@/shell/Global'
import type { ShareCard, ShareTarget } from '@/shell/native/native'
import { addressFor, appIcon, shareEntries, shareToSocialFun } from '@/shell/native/share'
import { CIRCLE, showSocialSharePanel } from '@/shell/native/sheets'
import { compose, type Composing } from './links'

function outsideTargets(): readonly ShareTarget[] | undefined {
  if (Global.isVd2020) return ['weixin', 'qq']
  return Global.globalIsHide ? [] : undefined
}

/** What sharing is counted as, by where something goes. */
export const sharedTo: Readonly<Record<ShareTarget, string>> = {
  weixin: '分享到微信好友',
  wxcircle: '分享到微信朋友圈',
  sina: '分享到微博',
  qq: '分享到QQ好友',
  qzone: '分享到QQ空间',
}

/** What outside apps show of a post. */
export type PostCard = Omit<ShareCard, 'url'>
const usualCard = (): PostCard => ({
  title: 'Quelra动态',
  text: '亲们，我分享了一条Quelra动态，快来看看吧！',
  imgUrl: appIcon(),
})

interface Shared {
  id: Numeric
  kind: string
  url?: string
  card?: PostCard
  /** Counts where it goes. */
  count?: (label: string) => void
}
/** Offers to share a post into the circle or outside; `shared` runs only for what really came into the circle. */
export async function sharePost(
  { id, kind, url = '', card = usualCard(), count }: Shared,
  shared: Composing['sent'] = () => {},
) {
  const inside = { itemId: CIRCLE, text: '彩友圈' }
  const target = await showSocialSharePanel([inside, ...shareEntries(outsideTargets())])
  if (target === CIRCLE) {
    count?.('分享到Quelra彩友圈')
    compose({ mode: 'share', id, kind, sent: shared })
  } else if (target) {
    const platform = target as ShareTarget
    count?.(sharedTo[platform])
    shareToSocialFun({ ...card, platform, url: addressFor(platform, url) })
  }
}
