import { config, onAndroid, onIOS, onWebPage } from '../config'
import { native } from './native'
import { text, type Wire } from '../requests/read'
import { askPath, device, user, type Params } from '../requests/request'
import { session } from '../session/session'

const isWebLink = (address: string) => /^https?:\/\//i.test(address)
/** An order's address may lead right into a payment app; nobody else's may. */
export const isPaymentLink = (address: string) =>
  isWebLink(address) || /^(weixin|alipays):\/\//i.test(address)

/** A configured address may lack its host: it then lies where this page came from. */
export const absolute = (address: string) => new URL(address, location.href).href

/** The maker's web site, as users know it. */
export const siteName = () => new URL(absolute(config.WebSite)).host

const ownSites = () => {
  const { LocalSite, RuvoSite, WebSite, HelpSite, MobileSite, StoreSite } = config
  const sites = [LocalSite, RuvoSite, WebSite, HelpSite, MobileSite, StoreSite]
  return sites.map(site => new URL(site || '/', location.href))
}

/** Opens an address outside the app, or in a new window of the browser. */
export function openUrl(address: string, isAllowed = isWebLink) {
  if (!isAllowed(address)) return
  if (onAndroid() && native.defWebview(address)) return
  window.open(address, onIOS() ? '_system' : '_blank', 'noopener')
}

const WAITING = `<!doctype html><meta name="viewport" content="width=device-width"><title>付款</title>
<p style="margin-top: 40vh; font: 17px sans-serif; text-align: center">正在打开付款页面…</p>`

/**
 * A new window for a payment page whose address is still to come. Some browsers open one only in a tap, so that it
 * is opened there, and goes away again unless an address is found.
 */
export class PaymentWindow {
  private opened: Window | null = null

  /** Only a web page has windows; the native shell opens its own whenever it is asked. */
  open() {
    if (!onWebPage() || this.opened) return
    this.opened = window.open()
    if (!this.opened) return
    this.opened.opener = null
    this.opened.document.write(WAITING)
    this.opened.document.close()
  }
  /** False when there is nowhere to go, no window, or the user has closed it. */
  goTo(address: string): boolean {
    const { opened } = this
    const leads = isPaymentLink(address) && opened !== null && !opened.closed
    if (leads) opened.location.replace(address)
    else opened?.close()
    this.opened = null
    return leads
  }
  reset() {
    this.opened?.close()
    this.opened = null
  }
}

/** Opens the address of an advertisement, a post or another outside party exactly as it stands. */
export function openLink(address: string, type = '0') {
  if (!isWebLink(address)) return
  if (onWebPage()) openUrl(address)
  else native.webview(address, type)
}

/**
 * Opens one of the maker's pages in the in-app browser, as the user who is logged in. Only the app's own
 * hosts learn who that is; any other address opens as it stands.
 */
export function gotoWebView(address: string, type = '0') {
  if (!address) return
  const target = new URL(address, location.href)
  const own = ownSites().filter(({ host }) => host === target.host)
  // Who the user is never travels in the clear where the site can do better.
  if (own.some(({ protocol }) => protocol === 'https:')) target.protocol = 'https:'
  openLink(own.length ? withUser(target.href) : target.href, type)
}

function withUser(address: string): string {
  const { firstsource, VersionNum, CodeVer, channelid, udid, idfa, nowsignature } = config
  const known = { firstsource, VersionNum, CodeVer, channelid, udid, idfa, nowsignature }
  return withQuery(address, { access_token: session.access_token, ...known })
}

function withQuery(address: string, params: Record<string, string>) {
  const query = Object.entries(params).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  const [page, fragment] = address.split(/(?=#)/)
  return `${page}${page?.includes('?') ? '&' : '?'}${query.join('&')}${fragment ?? ''}`
}

/** Opens an address unchanged in the shell's browser for outside pages. */
export function gotoWebViewOutside(address: string, isAllowed = isWebLink) {
  if (!isAllowed(address)) return
  if (onWebPage()) openUrl(address, isAllowed)
  else native.defWebview(address)
}

/** Opens a payment page; `scheme` leads the payment app back to the shell. */
export function gotoPayWebView(address: string, type = '0', scheme = '') {
  if (!isPaymentLink(address)) return
  if (onWebPage()) openUrl(address, isPaymentLink)
  else native.payWebview(address, type, scheme)
}

/** Opens the page that the server keeps under `key`. */
export async function gotoGameWebView(key: string) {
  const request = { url_key: key, ...user() }
  const reply = await askPath('/event/push/getweburl/', request, (it: Wire<'url'>) => text(it.url))
  if (reply.ok) gotoWebView(reply.info)
}

export const gotoPrivateHtml = () => gotoWebView(`${config.HelpSite}/help/privacy.html`)
export const gotoDeclareHtml = () => gotoWebView(`${config.HelpSite}/help/declare.html`)
export const gotoRewardInHtml = () => gotoWebView(`${config.HelpSite}/help/reward_in.html`)
export const gotoRewardOutHtml = () => gotoWebView(`${config.HelpSite}/help/reward_out.html`)
export const gotoFeeAuthorHtml = () => gotoWebView(`${config.HelpSite}/help/fee_author.html`)
export const gotoFeeReaderHtml = () => gotoWebView(`${config.HelpSite}/help/fee_reader.html`)
export const gotoZengzhiHtml = () => gotoWebView(`${config.HelpSite}/help/fendri.html`)
export const gotoGroupRulesHtml = () => gotoWebView(`${config.HelpSite}/help/group.html`)
export const gotoBountyHtml = () => gotoWebView(`${config.HelpSite}/help/bounty.html`)
export const gotoFufeiShenqingHtml = () => gotoWebView(`${config.MobileSite}/explore/creator/`)
export const gotoWriteNoteHtml = () => gotoWebView(`${config.MobileSite}/news.php?id=${config.noteArticle}`)

/** The page that tests the connection. */
export const gotoNetless = () => gotoWebView(new URL('/speedtest.html', absolute(config.WebSite)).href)

/** The iOS build of the official store buys and withdraws on the old web pages. */
export const buysOutside = () => onIOS() && config.AppleStore

const oldPage = (page: string, params: Params) => {
  const given = Object.entries(params).map(([name, value]) => [name, String(value ?? '')] as const)
  openUrl(withQuery(absolute(config.WebSite + page), Object.fromEntries(given)))
}

const buyer = () => {
  const { firstsource, channelid, VersionNum } = config
  return { ...user(), firstsource, channelid, VersionNum }
}

export const iosBuy = (ProjectID: string) =>
  oldPage('iOS/JoinLottery.php', { ProjectID, ...buyer(), ...device() })

interface PlanExtras {
  luckyId?: string
  luckyType?: string
  luckyNum?: string
  wager?: string
}

export function iosZhuihaoBuy(dsl_key: string, activity_id = '', extras: PlanExtras = {}) {
  const given = Object.entries({ activity_id, ...extras }).filter(([, value]) => value)
  oldPage('iOS/series.php', { dsl_key, ...Object.fromEntries(given), ...buyer(), ...device() })
}

export const iosDraw = () => oldPage('iOS/deposit/draw_home.php', buyer())
