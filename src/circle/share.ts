import { Global } from '@/shell/Global'
import type { ShareTarget } from '@/shell/native'
import { shareEntries, shareToSocialFun } from '@/shell/share'
import { CIRCLE, showSocialSharePanel } from '@/shell/sheets'
import type { Id } from './entity'
import { compose } from './links'

/** Outside apps that know a shared post by another name than the shell. */
const SOURCES: Readonly<Partial<Record<ShareTarget, string>>> = { wxcircle: 'weixin' }

function outsideTargets(): readonly ShareTarget[] | undefined {
  if (Global.isVd2020) return ['weixin', 'qq']
  return Global.globalIsHide ? [] : undefined
}

/** Offers to share a post into the circle or outside; `shared` runs only for what really came into the circle. */
export async function sharePost(
  { id, kind, url = '' }: { id: Id; kind: string; url?: string },
  shared: () => void = () => {},
) {
  const inside = { itemId: CIRCLE, text: '彩友圈' }
  const target = await showSocialSharePanel([inside, ...shareEntries(outsideTargets())])
  if (target === CIRCLE) compose({ mode: 'share', id, kind, sent: shared })
  else if (target) {
    const platform = target as ShareTarget
    shareToSocialFun({
      platform,
      title: 'Quelra动态',
      text: '亲们，我分享了一条Quelra动态，快来看看吧！',
      url: `${url}&t=${SOURCES[platform] ?? platform}`,
      imgUrl: new URL('icon.png', location.href).href,
    })
  }
}
