/*
 * Leads from the "me" tab to the pages behind its buttons, and passes the app on to friends. Where
 * a tap is counted, that happens before the page is asked for, so it counts even if the page then
 * fails to load. The settings, wallet, feedback and nickname pages are imported only when they are
 * opened.
 */
import { openAvatar, openFollows, openMessages, openResults } from '@/posts/links'
import type { FollowKind } from '../api'
import { config } from '@/shell/config'
import { goToTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { appIcon, appPicture, shareEntries, shareToSocialFun } from '@/shell/native/share'
import { session } from '@/shell/session/session'
import { showSocialSharePanel } from '@/shell/native/sheets'

/** Counts a tap on the "me" tab. */
export const countMe = (label = '') => clickEvent('wodezhanghu', label)

export function toMessages() {
  countMe('点击消息')
  openMessages()
}
export function toSettings() {
  countMe('点击设置')
  void open(import('@/account/settings/Settings'), page => page.getData())
}
export function toAvatar() {
  countMe('点击头像')
  void openAvatar(session.userId, () => void goToTab())
}
export const toNickname = () => open(import('@/account/identity/ChangeNickname'))
export function toFollows(kind: FollowKind) {
  countMe(kind === 'followers' ? '点击我的粉丝' : '点击我的关注')
  void openFollows(kind, session.userId)
}

/** How the user's tickets and picks came off. */
export const toOwnResults = () =>
  openResults({ username: session.userInfo?.name ?? '', userid: session.userId })
/**
 * The counted way to the results; `toOwnResults` alone opens them without counting.
 */
export function toScore() {
  countMe('点击做单成绩超过n％Tomvi文字链')
  void toOwnResults()
}

export function toWallet() {
  countMe('点击钱包')
  void open(import('@/wallet/WalletPage'), page => page.getData())
}

export function toFeedback() {
  countMe('点击Pimbo')
  void open(import('@/account/feedback/FeedbackList'), page => page.getData())
}

/** The app's page tells by which way somebody came. */
const WAYS = { weixin: 'weixin', qq: 'qq', wxcircle: 'weixinPengyouquan' } as const

/** Tells friends of the app. */
export async function shareApp() {
  const entries = shareEntries(['weixin', 'qq', 'wxcircle'])
  const chosen = await showSocialSharePanel(entries, false, '可以通过下述方式把APP分享给朋友')
  // Closing the panel without a choice shares nothing.
  if (!chosen) return
  // The cast relies on the panel answering with one of the three ids asked for above. Another
  // channel needs its key in `WAYS` too, or the link would end in `t=undefined`.
  const platform = chosen as keyof typeof WAYS
  // The address is made absolute, because friends open it outside the app: for 'wxcircle' it ends
  // in `?t=weixinPengyouquan`.
  shareToSocialFun({
    platform,
    title: '【Quelra彩票APP】幸运从此开始',
    text: 'Quelra彩票APP下载，专业稳定的彩票数据做单服务， 就在Quelra。 ',
    url: new URL(`${config.AppPage}?t=${WAYS[platform]}`, location.href).href,
    imgUrl: platform === 'wxcircle' ? appPicture() : appIcon(),
  })
}
