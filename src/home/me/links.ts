/*
 * Leads from the "me" tab to the user's other pages and shares the app with friends. Where a tap
 * is counted, that comes before the page is asked for, so it stands even if loading fails. Some
 * pages are opened by path through later, others are imported on demand and told to load their
 * data.
 */
import { config } from '@/shell/config'
import { later } from '@/shell/later'
import { news } from '@/shell/messages'
import { open } from '@/shell/open'
import { clickEvent } from '@/shell/records'
import { appIcon, shareEntries, shareToSocialFun } from '@/shell/share'
import { showSocialSharePanel } from '@/shell/sheets'

/** Counts a tap on the "me" tab. */
export const count = (label = '') => clickEvent('wodezhanghu', label)

export function toMessages() {
  count('点击消息')
  // The shared unread count drops on the tap itself, without waiting for the message page.
  news.unread = 0
  later('circle/mine/MessageCenter')
}
export function toSettings() {
  count('点击设置')
  void open(import('@/account/Setting'), page => page.getData())
}
export function toAvatar() {
  count('点击头像')
  later('circle/mine/ChangeAvatar')
}
export const toNickname = () => open(import('@/account/ModifyNickname'))
export function toFollowed() {
  count('点击我的关注')
  later('circle/mine/FollowList')
}
export function toFollowers() {
  count('点击我的粉丝')
  later('circle/mine/FollowList')
}
/** How the user's tickets and picks came off. */
export const toOwnResults = () => later('circle/mine/MonthlyResult')

export function toWallet() {
  count('点击钱包')
  void open(import('@/wallet/BalanceManage'), page => page.getData())
}

export function toFeedback() {
  count('点击Pimbo')
  void open(import('@/account/FeedBackList'), page => page.getData())
}

/** The app's page tells by which way somebody came. */
const WAYS = { weixin: 'weixin', qq: 'qq', wxcircle: 'weixinPengyouquan' } as const

/** Tells friends of the app. */
export async function shareApp() {
  const entries = shareEntries(['weixin', 'qq', 'wxcircle'])
  const chosen = await showSocialSharePanel(entries, false, '可以通过下述方式把APP分享给朋友')
  if (!chosen) return
  // The cast holds only while each name given to shareEntries has its entry in WAYS; one without
  // would put "t=undefined" in the address.
  const platform = chosen as keyof typeof WAYS
  // The address is made absolute against the current page, since it is opened elsewhere. For
  // "wxcircle" it ends in "?t=weixinPengyouquan".
  shareToSocialFun({
    platform,
    title: '【Quelra彩票APP】幸运从此开始',
    text: 'Quelra彩票APP下载，专业稳定的彩票数据做单服务， 就在Quelra。 ',
    url: new URL(`${config.AppPage}?t=${WAYS[platform]}`, location.href).href,
    imgUrl: appIcon(),
  })
}
