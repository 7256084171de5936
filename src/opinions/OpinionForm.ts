import { config } from '@/shell/config'
import { Loader, quiet } from '@/shell/requests/Loader'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import { is, type Numeric } from '@/shell/requests/values'
import OpinionFormView from './OpinionForm.vue'
import {
  getOptionOdds,
  getStatedAttitude,
  stateAttitude,
  type Attitude,
  type OptionOdds,
  type SportId,
  type Statement,
} from './api'
import { dropDraft, dropOldDrafts, getDraft, saveDraft } from './drafts'
import { readOpinion, type Opinion } from './opinion'
import { asTyped, weightOf } from './text'
import type { ShownMatch } from '@/matches/ShownMatch'

const LONGEST = 2000
const SHORTEST_PAID = 200
/** A draft is kept when the user has stopped typing for so long, and said to be a moment later. */
const PAUSE = 1000
const MOMENT = 500

const CODES: Readonly<Record<string, string>> = { 胜: '3', 平: '1', 负: '0' }

/** Says what the user thinks of a match, or changes what he has said. */
export class OpinionForm extends Page {
  readonly pageId = 'match_addattitude'
  override readonly visit = 'fabiaotaidu'
  sportId: SportId = 1
  matchId = ''
  startTime = ''
  eventId: Numeric = ''
  names: readonly [string, string] = ['', '']

  text = ''
  isPrivate = false
  /** Yuan; empty without one. */
  fee = ''
  /** The fee of an attitude that was published with one stays. */
  isFeeFixed = false
  /** What was said before was written elsewhere, too; its pictures get lost here. */
  isEdited = false
  draft: '' | '正在保存...' | '已保存' = ''

  /** Football: what he believes in. */
  opinion: Opinion | undefined
  private odds: OptionOdds | undefined
  /** Basketball: the code of the side that he believes in. */
  vote = ''

  readonly loading = new Loader(quiet)
  readonly sending = new Loader({ busy: 'mask' })
  private readonly asking = new Loader({ busy: 'mask', refusal: 'none' })
  private published: Action = () => {}
  private timer: ReturnType<typeof setTimeout> | undefined

  get loads() {
    return [this.sending, this.asking]
  }
  get isFootball() {
    return this.sportId === 1
  }
  get isTooLong() {
    return this.weight > LONGEST
  }
  get counter() {
    return `${this.isTooLong ? `${LONGEST}+` : this.weight}/${LONGEST}`
  }
  private get weight() {
    return weightOf(this.text.trim())
  }
  get mayCharge() {
    return session.userInfo?.isFee !== 'N' && !this.isFeeFixed
  }
  private get draftName() {
    return [this.sportId, this.matchId, session.userId].join('_')
  }

  /** `published` runs once the user has said it. */
  async getData(
    { match, sportId }: { match: ShownMatch; sportId: SportId },
    attitude?: Attitude,
    published: Action = () => {},
  ) {
    this.resetDefault()
    const { id: matchId, startTime, eventId, names } = match
    Object.assign(this, { sportId, matchId, startTime, eventId, names })
    this.published = published
    if (attitude) this.take(attitude)
    this.show()
    this.count('')
    const text = asTyped(attitude?.content ?? '')
    if (text && this.isFootball) await this.recall(text)
    else this.text = getDraft(this.draftName) || text
  }
  private take({ content, vote, privacy, fee, fee_status }: Attitude) {
    this.isEdited = Boolean(content)
    this.vote = CODES[vote ?? ''] ?? ''
    this.isPrivate = privacy === 'hide'
    this.fee = Number(fee) > 0 ? String(fee) : ''
    this.isFeeFixed = fee_status === 'N'
  }
  /** The whole text, and what he believed in; `known` is what the list has shown of it. */
  private async recall(known: string) {
    const reply = await this.loading.load(getStatedAttitude(this.sportId, this.matchId))
    if (!reply) return
    const { note, option } = reply.ok ? reply.info : {}
    this.text ||= getDraft(this.draftName) || asTyped(note?.content ?? known)
    if (option) this.opinion ??= readOpinion(option)
  }

  override destroy() {
    clearTimeout(this.timer)
    dropOldDrafts()
    super.destroy()
  }

  /** The user has changed the text. */
  typed() {
    clearTimeout(this.timer)
    this.timer = setTimeout(() => {
      this.draft = '正在保存...'
      saveDraft(this.draftName, this.text, this.startTime)
      this.timer = setTimeout(() => (this.draft = '已保存'), MOMENT)
    }, PAUSE)
  }

  async openOptions() {
    if (!this.odds) {
      const reply = await this.asking.load(getOptionOdds(this.eventId))
      if (!reply?.ok) return
      this.odds = reply.info
    }
    const { odds } = this
    void open(import('./OutcomeChoice'), page =>
      page.getData(odds, this.opinion, opinion => (this.opinion = opinion)),
    )
  }

  // ---- for whom: everybody, whoever pays, nobody ----

  async togglePrivacy() {
    this.count('点击保密')
    if (this.isPrivate) {
      this.isPrivate = false
      return
    }
    if (this.fee && this.isFeeFixed) return tip('您已经成功设置收费，不可保密')
    if (this.fee) {
      const isSure = await agrees('设置保密后，收费设置将失效')
      this.count(`点击${isSure ? '确认' : '取消'}(设置保密取消收费)`)
      if (!isSure) return
    }
    this.fee = ''
    this.isPrivate = true
  }

  async setFee() {
    this.count('点击收费按钮')
    if (this.isPrivate) {
      const isSure = await agrees('设置收费后，保密设置将失效')
      this.count(`点击${isSure ? '确认' : '取消'}(设置收费取消保密)`)
      if (!isSure) return
    }
    void open(import('@/wallet/ReadingFee'), page =>
      page.getData(this.fee, undefined, false, fee => {
        this.fee = Number(fee) > 0 ? String(fee) : ''
        if (this.fee) this.isPrivate = false
      }),
    )
  }

  // ---- saying it ----

  /** Why it can't be published yet. */
  private get trouble(): string | undefined {
    const isStated = this.isFootball ? this.opinion?.codes.length : this.vote
    if (!isStated) return '您需要表态才可发表'
    const weight = weightOf(this.text)
    if (weight > LONGEST) return '态度内容不得超过2000个字'
    if (!this.text) return '你需要输入文字内容才可以发表'
    return this.fee && weight < SHORTEST_PAID ? '付费态度说明最少200字符' : undefined
  }
  private get statement(): Statement {
    const { matchId, sportId, text, isPrivate, fee, opinion } = this
    return {
      matchId,
      sportId,
      content: text,
      privacy: isPrivate ? 'hide' : 'open',
      fee,
      version: config.VersionNum,
      ...(this.isFootball
        ? {
            eventId: this.eventId,
            optionType: opinion?.type,
            optionContent: opinion?.codes.join(),
            scoreContent: opinion?.scores.join(),
          }
        : { vote: this.vote }),
    }
  }

  async publish() {
    this.count('点击发表')
    const { trouble, draftName, published } = this
    if (trouble) return tip(trouble)
    const reply = await this.sending.load(stateAttitude(this.statement))
    if (!reply?.ok) return
    clearTimeout(this.timer)
    dropDraft(draftName)
    this.goBack()
    published()
    tip('成功表态')
  }

  private count(label: string) {
    clickEvent('woyaobiaotai', label)
  }
  isVotedFor(code: string) {
    return is(this.vote, code)
  }
}

export default publishPage('AddAttitudeController', new OpinionForm(), OpinionFormView)
