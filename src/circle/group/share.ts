import type { ShareTarget } from '@/shell/native'
import { clickEvent } from '@/shell/records'
import { shareToSocialFun } from '@/shell/share'
import { CIRCLE, showSocialSharePanel } from '@/shell/sheets'
import { compose } from '../links'
import type { GroupInfo } from './api'
import { asMember } from './standing'

/** Where a group can be told of: what it is called, what a tap is counted as, and what the group's address tells. */
const targets: Readonly<Record<ShareTarget, readonly [text: string, event: string, tag: string]>> = {
  weixin: ['微信', '分享到微信好友', 'weixin'],
  wxcircle: ['朋友圈', '分享到微信朋友圈', 'weixin'],
  sina: ['新浪微博', '分享到微博', 'sina'],
  qq: ['QQ', '分享到QQ好友', 'qq'],
  qzone: ['QQ空间', '分享到QQ空间', 'qzone'],
}
const INSIDE = 'Quelra彩友圈'

/** Tells others of a group, in the circle or outside. */
export async function shareGroup(group: GroupInfo, event: string) {
  const { id, name, digest = '', logo = '', share_url = '' } = group
  const outside = Object.entries(targets).map(([itemId, [text]]) => ({ itemId, text }))
  const chosen = await showSocialSharePanel([{ itemId: CIRCLE, text: INSIDE }, ...outside])
  if (!chosen) return
  if (chosen === CIRCLE) {
    clickEvent(event, `分享到${INSIDE}`)
    return compose({ mode: 'share', id, kind: 'group', groupId: id }, asMember)
  }
  const platform = chosen as ShareTarget
  const [, label, tag] = targets[platform]
  clickEvent(event, label)
  shareToSocialFun({ platform, title: name, text: digest, url: `${share_url}&t=${tag}`, imgUrl: logo })
}
