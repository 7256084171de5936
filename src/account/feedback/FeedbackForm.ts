import { config } from '@/shell/config'
import { tip } from '@/shell/dialogs/dialogs'
import { native } from '@/shell/native/native'
import { publishPage, type Action } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { clickEvent, ggLog } from '@/shell/statistics'
import { settle } from '@/shell/requests/deeds'
import { call, envelope, post, writeLog, type Reply } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { parsed } from '@/shell/requests/values'
import FeedbackFormView from './FeedbackForm.vue'
import { feedbackKinds, type FeedbackKind, type FeedbackTarget } from './kinds'
import { letters } from './api'
import { FormPage } from '@/shell/pages/FormPage'

/** How long the shell may take to send pictures. */
const PATIENCE = 90_000
/** What was sent last. The shell doesn't say which text it answers, so the next one waits for that. */
let last: Promise<unknown> = Promise.resolve()
const SILENCE: Reply<unknown> = { ok: false, code: undefined, code_str: '', status: 0, statusText: '' }

/** The one form for everything that users write to the operators. */
export class FeedbackForm extends FormPage {
  readonly pageId = 'user_createfeedback'
  kindId: keyof typeof feedbackKinds = 1
  target: FeedbackTarget = {}
  text = ''
  /** The chosen pictures, by where they lie on the phone. */
  pictures: readonly string[] = []
  private goOn: Action = () => {}
  private answer: (reply: Reply<unknown>) => void = () => {}

  /** `then` runs once the text has been sent. */
  setData(kindId: FeedbackForm['kindId'], target: FeedbackTarget = {}, then: Action = () => {}) {
    this.resetDefault()
    this.show()
    this.kindId = kindId
    this.target = target
    this.goOn = then
    fillIn(this)
    const [event] = this.kind.events
    clickEvent(event)
    if (this.kind.isPageView) ggLog(event)
  }

  override get unsaved() {
    return this.text || this.pictures.length ? '放弃已填写的内容？' : ''
  }
  override get written() {
    const { kindId, target, text, pictures } = this
    return {
      purpose: JSON.stringify([kindId, target]),
      bringBack: () => Object.assign(this, { text, pictures }),
    }
  }

  get kind(): FeedbackKind {
    return feedbackKinds[this.kindId]
  }

  gotoAddPic() {
    native.chooseMultiPic(this.pictures.join(','))
  }
  /** Called by the shell with all pictures that are chosen now. */
  addPhotos(paths: string) {
    this.pictures = paths.split(',').filter(path => path)
  }
  removeImgData(index: number) {
    this.pictures = this.pictures.filter((_, at) => at !== index)
  }

  async submitFeed() {
    if (!this.text) return tip('内容不能为空')
    clickEvent(this.kind.events[1], '提交')
    const name = 'mc.user.service.question'
    writeLog({ type: 'httplog', name, status: '', statusText: navigator.userAgent })
    const reply = await settle(this.sending, {
      key: letters.key(this.text),
      send: () => this.upload(),
      unknown: '没有收到回复，内容可能已提交，请先查看，不要重复提交',
      done: '提交成功',
      risk: '重复提交',
    })
    if (!reply?.ok) return
    const { goOn } = this
    this.finish()
    tip('提交成功')
    goOn()
  }

  /** The Android shell takes the values in this order. */
  private get record() {
    const { kindId, kind, target, text, pictures } = this
    const method = kindId === 4 ? 'mc.user.service.ask' : 'mc.user.service.question'
    return {
      rType: kind.rType,
      request: new URL(`${config.LocalSite}?method=${method}`, location.href).href,
      type: kind.type,
      typeId: target.pid ?? '',
      entity_type: target.entity_type ?? '',
      entity_id: target.entity_id ?? '',
      entity_user: target.entity_user ?? '',
      messageid: target.tid ?? '',
      message: text,
      paths: pictures.join(','),
      os_version: config.os_version,
      device_name: config.device_name,
      access_token: session.access_token,
      idfa: config.idfa,
      udid: config.udid,
      nowsignature: config.nowsignature,
      app_id: config.app_key,
      channel: config.firstsource,
      VersionNum: config.VersionNum,
      CodeVer: config.CodeVer,
    }
  }

  /** The shell sends the text together with its pictures; without a shell the text goes alone. */
  private upload(): Promise<Reply<unknown>> {
    const { record } = this
    const reply = last.then(() => this.handOver(record))
    last = reply
    return reply
  }
  private handOver(record: FeedbackForm['record']): Promise<Reply<unknown>> {
    const { request, ...fields } = record
    if (!native.uploadMultiPic(record)) return call(request, fields, post)
    return new Promise(answer => {
      this.answer = answer
      setTimeout(answer, PATIENCE, SILENCE)
    })
  }
  /** Called by the shell with the servers' answer. */
  addPhotosReply(text: string) {
    const reply = parsed(text)
    this.answer(reply ? envelope(reply) : SILENCE)
  }
}

export default publishPage('CreateFeedBackController', new FeedbackForm(), FeedbackFormView)
