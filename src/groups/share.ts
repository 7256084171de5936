import type { ShareTarget } from '@/shell/native/native'
import { clickEvent } from '@/shell/statistics'
import { addressFor, shareToSocialFun } from '@/shell/native/share'
import { CIRCLE, showSocialSharePanel } from '@/shell/native/sheets'
import { compose } from '@/posts/links'
import { sharedTo } from '@/posts/share'
import type { GroupInfo } from './api'
import { asMember } from './standing'

/** Where a group can be told of outside the app. */
const targets: Readonly<Record<ShareTarget, string>> = {
  weixin: '微信',
  wxcircle: '朋友圈',
  sina: '新浪微博',
  qq: 'QQ',
  qzone: 'QQ空间',
}
const INSIDE = 'Quelra彩友圈'

/** Tells others of a group, in the circle or outside. */
export async function shareGroup(group: GroupInfo, event: string) {
  const { id, name, digest = '', logo = '', share_url = '' } = group
  const outside = Object.entries(targets).map(([itemId, text]) => ({ itemId, text }))
  const chosen = await showSocialSharePanel([{ itemId: CIRCLE, text: INSIDE }, ...outside])
  if (!chosen) return
  if (chosen === CIRCLE) {
    clickEvent(event, `分享到${INSIDE}`)
    return compose({ mode: 'share', id, kind: 'group', groupId: id }, asMember)
  }
  const platform = chosen as ShareTarget
  clickEvent(event, sharedTo[platform])
  const url = addressFor(platform, share_url)
  shareToSocialFun({ platform, title: name, text: digest, url, imgUrl: logo })
}
