/*
 * Offers a group to the circle and to services outside: these get a card built from the group's
 * own fields, while sharing inside hands compose only the group's id, with asMember as the gate.
 */
import { clickEvent } from '@/shell/statistics'
import { CIRCLE } from '@/shell/native/sheets'
import { compose } from '@/posts/links'
import { share } from '@/posts/share'
import type { GroupInfo } from './api'
import { asMember } from './standing'

const places = Object.entries({
  [CIRCLE]: 'Quelra彩友圈',
  weixin: '微信',
  wxcircle: '朋友圈',
  sina: '新浪微博',
  qq: 'QQ',
  qzone: 'QQ空间',
}).map(([itemId, text]) => ({ itemId, text }))

/** Tells others of a group, in the circle or outside. */
export function shareGroup(group: GroupInfo, event: string) {
  const { id, name, digest, logo, address } = group
  return share({
    places,
    card: { title: name, text: digest, url: address, imgUrl: logo },
    // Taps count under the caller's event, not one of its own.
    count: label => clickEvent(event, label),
    inside: () => compose({ mode: 'share', subject: { id, kind: 'group' }, groupId: id }, asMember),
  })
}
