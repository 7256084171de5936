import { Global } from '@/shell/Global'
import { alert, tip } from '@/shell/dialogs/dialogs'
import { hasShell, native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { publishPage, type Action } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { clickEvent } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import { CIRCLE } from '@/shell/native/sheets'
import { number, one, text, type Maybe, type Wire } from '@/shell/requests/read'
import { parsed } from '@/shell/requests/values'
import type { Numeric } from '@/ui/numeric'
import { gotoRewardInHtml } from '@/shell/native/webview'
import TicketFormView from './TicketForm.vue'
import { cancelPicture, publish } from '../api'
import type { AttachedTicket } from './api'
import { Composer } from './Composer'
import { feeOf } from './fee'

const MOST_PICTURES = 9
const UPLOADED = 1000

/** A picture that the shell has uploaded. */
interface Picture {
  address: string
  timestamp: string
  path: string
}
const readUpload = (wire: Wire<'album_id' | 'domain' | 'path' | 'timestamp'>) => ({
  albumId: text(wire.album_id),
  picture: {
    address: text(wire.domain) + text(wire.path),
    timestamp: text(wire.timestamp),
    path: text(wire.path),
  },
})
/** What came of an upload, as the shell hands it on. */
type Upload = Wire<'code' | 'msg'> & { data?: Maybe<Parameters<typeof readUpload>[0]> }

/** Who hasn't waited for it is somewhere else by then. */
type Listed = (hasWaited: boolean) => unknown

/** Publishes a new post: words with a ticket or with pictures. */
export class TicketForm extends Composer {
  readonly pageId = 'circle_addsharewager'
  override readonly visit = 'fatie'
  readonly title = '发表动态'
  readonly hint = '点此输入文字……'

  /** The group that it is for; the circle without one. */
  group: { id: string; name: string } | undefined
  projectData: AttachedTicket | undefined
  pictures: Picture[] = []
  albumId = ''
  /** What the user wants readers of the ticket to pay, in yuan, and what he promises them. */
  fee = ''
  activityType = ''
  /** The ticket that was there from the start. */
  private given: AttachedTicket | undefined
  /** Run when it has been published, and when lists have it, too. */
  private sent: Action = () => {}
  private listed: Listed = () => {}

  get canAddTicket() {
    return Global.hasStores
  }
  get canAddPictures() {
    return session.userInfo?.mayAddPictures && hasShell()
  }
  get hasRoom() {
    return this.pictures.length < MOST_PICTURES
  }
  /** What readers pay, and the button that sets it. */
  get asked() {
    return this.projectData && feeOf(session.userInfo?.mayCharge, this.projectData, this.fee)
  }
  protected override get hasContent() {
    const { pictures, projectData, given } = this
    return (
      super.hasContent || pictures.length > 0 || (projectData !== undefined && projectData.id !== given?.id)
    )
  }
  override get written() {
    const { group, given, text, projectData, pictures, albumId, fee, activityType } = this
    const content = { text, projectData, pictures, albumId, fee, activityType }
    return {
      purpose: JSON.stringify([group?.id, given?.id]),
      bringBack: () => Object.assign(this, content),
    }
  }

  override get isReady() {
    return this.text !== '' || this.projectData !== undefined || this.albumId !== ''
  }

  override show() {
    super.show()
    this.count()
  }
  setData(
    group: TicketForm['group'],
    { sent = () => {}, listed = () => {} }: { sent?: Action; listed?: Listed } = {},
    ticket?: AttachedTicket,
  ) {
    this.resetDefault()
    this.group = group
    this.sent = sent
    this.listed = listed
    this.given = ticket
    this.projectData = ticket
    fillIn(this)
    this.show()
  }
  /** Opens with a ticket. */
  setProjectData(ticket: AttachedTicket) {
    this.setData(undefined, { sent: () => tip('已分享给关注您的彩友') }, ticket)
  }

  // ---- a ticket or pictures: the later choice counts ----

  attach(ticket: AttachedTicket | undefined) {
    this.projectData = ticket
    this.pictures = []
    this.albumId = ''
    this.fee = ''
    this.activityType = ''
  }
  chooseTicket() {
    this.count('点击选单')
    void open(import('./TicketChoice'), page => page.getProjectData(ticket => this.attach(ticket)))
  }
  setFee() {
    this.count('点击收费按钮')
    const refusal = this.asked?.button?.refusal
    if (refusal) return tip(refusal)
    const keep = (fee: Numeric = '', kind = '') => {
      this.fee = String(fee)
      this.activityType = kind
    }
    void open(import('@/wallet/ReadingFee'), page => page.getData(this.fee, 'wager', this.activityType, keep))
  }
  readAgreement() {
    gotoRewardInHtml()
  }

  addPicture() {
    this.count('点击图片')
    if (!this.hasRoom) return tip(`最多添加${MOST_PICTURES}张图片`)
    const callback = 'AddShareWagerController.addImgData'
    native.uploadPic('method=vd.album.user.upload', session.access_token, this.albumId, callback)
  }
  /** Called by the shell with what came of an upload. */
  addImgData(answer: string) {
    const reply = parsed(answer) as Upload | undefined
    if (!reply) return
    const uploaded = number(reply.code) === UPLOADED ? one(reply.data, readUpload) : undefined
    if (!uploaded) return tip(text(reply.msg) || '上传失败，请重试')
    if (this.projectData) this.attach(undefined)
    this.albumId = uploaded.albumId
    if (this.hasRoom) this.pictures.push(uploaded.picture)
  }
  removePicture(picture: Picture) {
    this.count('点击删除图片')
    void cancelPicture(this.albumId, picture.timestamp, picture.path)
    this.pictures = this.pictures.filter(other => other !== picture)
    if (!this.pictures.length) this.albumId = ''
  }

  async postThreadData() {
    this.count('点击发表')
    const { text, projectData, albumId, group, activityType, sent, listed } = this
    const fee = this.asked?.amount ?? ''
    if (this.isTooLong) return
    const [type, id] = projectData ? ['wager', projectData.id] : albumId ? ['image', albumId] : ['recent', '']
    if (!this.isReady) return alert('请输入内容', '提示')
    const share = group?.id ?? CIRCLE
    const request = { content: text, id, type, share, fee, promotion_type: activityType }
    await this.send([request], () => publish(request), sent, listed)
  }

  private count(label?: string) {
    clickEvent('fabiaodongtaiyemian', label)
  }
}

export default publishPage('AddShareWagerController', new TicketForm(), TicketFormView)
