import { Global } from '@/shell/Global'
import type { ShareCard, ShareTarget } from '@/shell/native/native'
import { addressFor, appIcon, shareEntries, shareToSocialFun } from '@/shell/native/share'
import { CIRCLE, showSocialSharePanel, type SheetEntry } from '@/shell/native/sheets'
import type { Composing } from './compose/modes'
import { compose } from './links'
import type { Post } from './post'

function outsideTargets(): readonly ShareTarget[] | undefined {
  if (Global.isVd2020) return ['weixin', 'qq']
  return Global.globalIsHide ? [] : undefined
}
const usualPlaces = (): readonly SheetEntry[] => [
  { itemId: CIRCLE, text: '彩友圈' },
  ...shareEntries(outsideTargets()),
]

/** What sharing is counted as, by where something goes. */
const COUNTED: Readonly<Record<string, string>> = {
  [CIRCLE]: '分享到Quelra彩友圈',
  weixin: '分享到微信好友',
  wxcircle: '分享到微信朋友圈',
  sina: '分享到微博',
  qq: '分享到QQ好友',
  qzone: '分享到QQ空间',
} satisfies Record<ShareTarget | typeof CIRCLE, string>

interface Sharing {
  /** What outside apps show. */
  card: ShareCard
  /** Shares it into the circle. */
  inside: () => unknown
  count?: (label: string) => void
  places?: readonly SheetEntry[]
}
/** Offers to share something into the circle or outside. */
export async function share({ card, inside, count, places = usualPlaces() }: Sharing) {
  const place = await showSocialSharePanel(places)
  if (!place) return
  count?.(COUNTED[place] ?? '')
  if (place === CIRCLE) return void inside()
  const platform = place as ShareTarget
  shareToSocialFun({ ...card, platform, url: addressFor(platform, card.url) })
}

export type PostCard = Omit<ShareCard, 'url'>
const usualCard = (): PostCard => ({
  title: 'Quelra动态',
  text: '亲们，我分享了一条Quelra动态，快来看看吧！',
  imgUrl: appIcon(),
})
/** The same for a post; `sent` runs only for what really came into the circle. */
export const sharePost = (
  { subject, address }: Pick<Post, 'subject' | 'address'>,
  sent: Composing['sent'],
  { card = usualCard(), count }: { card?: PostCard; count?: Sharing['count'] } = {},
) =>
  share({ card: { ...card, url: address }, count, inside: () => compose({ mode: 'share', subject, sent }) })
