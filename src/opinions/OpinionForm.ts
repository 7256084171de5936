/*
 * Holds the form in which a user states or changes an opinion on a match. `getData` has to come
 * first: it sets the subject and the draft that the other methods work on. Choices go into the
 * draft, and the getters look there before they fall back on what was stated earlier. `publish`
 * sends what these getters give, then drops the draft and tells the caller.
 */
import type { ShownMatch } from '@/matches/ShownMatch'
import { sportIds, type Sport } from '@/rules/options'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { conclude, open } from '@/shell/pages/open'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { settle } from '@/shell/requests/deeds'
import { Loader, quiet } from '@/shell/requests/Loader'
import { session } from '@/shell/session/session'
import { clickEvent } from '@/shell/statistics'
import { getPlays, getStatedOpinion, stateOpinion, type Opinion, type Plays } from './api'
import { nothingChosen, type Choice } from './choice'
import { Draft, dropOldDrafts, type Chosen } from './drafts'
import OpinionFormView from './OpinionForm.vue'
import { asTyped, weightOf } from './text'

/**
 * The message in `trouble` spells this number out again, as it does the one below, so they have to
 * change together.
 */
const LONGEST = 2000
const SHORTEST_PAID = 200

interface Subject {
  readonly match: ShownMatch
  readonly sport: Sport
}

/** Says what the user thinks of a match, or changes what he has said. */
export class OpinionForm extends Page {
  readonly pageId = 'match_addattitude'
  override readonly visit = 'fabiaotaidu'
  /** What it is about. */
  private subject: Subject | undefined
  /** What he has said before. Its pictures get lost here. */
  private stated: Opinion | undefined

  text = ''
  draft: Draft | undefined
  /** Football: what he believed in before. */
  private stood: Choice | undefined
  private plays: Plays | undefined

  readonly recalling = new Loader(quiet)
  readonly sending = new Loader({ busy: 'mask' })
  private readonly asking = new Loader({ busy: 'mask', refusal: 'none' })
  private published: Action = () => {}

  get loads() {
    return [this.sending, this.asking]
  }
  get isFootball() {
    return this.subject?.sport === 'football'
  }
  get names(): readonly string[] {
    return this.subject?.match.names ?? []
  }

  // What he chooses now counts more than what he has said before, however late that is read.
  private get chosen() {
    return this.draft?.chosen ?? {}
  }
  choose(change: Chosen) {
    this.draft?.choose(change)
  }
  /** Football: what he believes in. */
  get choice() {
    // The draft comes first, so a `stood` that arrives late can't undo what he has picked
    // meanwhile.
    return this.chosen.choice ?? this.stood ?? nothingChosen
  }
  /** What stands in place of the results as long as there are none. */
  get hint() {
    return this.recalling.isLoading ? '正在读取原来的选项...' : '选择赛果和比分'
  }
  /** Basketball: the code of the side that he believes in. */
  get code(): string {
    return this.chosen.code ?? this.stated?.result ?? ''
  }
  get isPrivate() {
    return this.chosen.isPrivate ?? this.stated?.isPrivate ?? false
  }
  /** Yuan; empty without one. */
  get fee() {
    const { amount = 0 } = this.stated?.price ?? {}
    // An empty fee in the draft is a choice too: `??` passes over only null and undefined, so a
    // fee that was taken back doesn't return from the stated price.
    return this.chosen.fee ?? (amount > 0 ? String(amount) : '')
  }

  get isEdited() {
    return Boolean(this.stated?.text)
  }
  get isTooLong() {
    return this.weight > LONGEST
  }
  get counter() {
    // At exactly 2000 it reads "2000/2000", and anything above shows as "2000+/2000".
    return `${this.isTooLong ? `${LONGEST}+` : this.weight}/${LONGEST}`
  }
  private get weight() {
    return weightOf(this.text.trim())
  }
  private get isFeeFixed() {
    return this.stated?.isPriceFixed ?? false
  }
  get mayCharge() {
    // Only an explicit false forbids charging; while the user's info is missing, it is allowed.
    return session.userInfo?.mayCharge !== false && !this.isFeeFixed
  }

  /** `published` runs once the user has said it. */
  getData(subject: Subject, stated?: Opinion, published: Action = () => {}) {
    this.resetDefault()
    const { match, sport } = subject
    this.subject = subject
    this.stated = stated
    // The user is part of the key, so two accounts on one device don't share a draft for the same
    // match.
    this.draft = new Draft([sportIds[sport], match.id, session.userId].join('_'), match.startTime)
    this.published = published
    this.show()
    this.count('')
    // An empty draft text gives way to the stated one, because `||` skips empty strings.
    this.text = this.draft.text || asTyped(stated?.text ?? '')
    // Not awaited, so he can write while the whole text is being read.
    if (this.isEdited && this.isFootball) void this.recall()
  }
  /** The whole text, and what he believed in: the list doesn't tell all of it. */
  async recall() {
    const { subject, stated } = this
    if (!subject) return
    const reply = await this.recalling.load(getStatedOpinion(subject.sport, subject.match.id))
    if (!reply?.ok) return
    const { text, choice } = reply.info
    // Compares with what `getData` filled in: a restored draft or anything typed since differs
    // from it, and is then not overwritten by the whole text.
    const isUntouched = this.text === asTyped(stated?.text ?? '')
    if (text && isUntouched) this.text = asTyped(text)
    this.stood = choice
  }

  override destroy() {
    this.draft?.keep()
    dropOldDrafts()
    super.destroy()
  }

  async openOptions() {
    // The plays are kept once they have been read; after a failure the field stays empty, and the
    // next tap asks again.
    if (!this.plays) {
      const reply = await this.asking.load(getPlays(this.subject?.match.eventId ?? ''))
      if (!reply?.ok) return
      this.plays = reply.info
    }
    // A local constant stays narrowed to a defined value inside the callback, which the field
    // would not.
    const { plays } = this
    void open(import('./OutcomeChoice'), page =>
      page.getData(plays, this.choice, choice => this.choose({ choice })),
    )
  }

  // ---- for whom: everybody, whoever pays, nobody ----

  async togglePrivacy() {
    this.count('点击保密')
    // An opinion is either private or paid. Lifting privacy costs nothing, so it needs no
    // question, while setting it gives up the fee, which he must agree to and can't do once the
    // price is fixed.
    if (this.isPrivate) return this.choose({ isPrivate: false })
    if (this.fee && this.isFeeFixed) return tip('您已经成功设置收费，不可保密')
    if (this.fee) {
      const isSure = await agrees('设置保密后，收费设置将失效')
      this.count(`点击${isSure ? '确认' : '取消'}(设置保密取消收费)`)
      if (!isSure) return
    }
    this.choose({ isPrivate: true, fee: '' })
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
        const isPaid = Number(fee) > 0
        // Spreading false adds nothing, so a fee of 0 leaves privacy as it was, while a real fee
        // lifts it in the same change.
        this.choose({ fee: isPaid ? String(fee) : '', ...(isPaid && { isPrivate: false }) })
      }),
    )
  }

  // ---- saying it ----

  /** Why it can't be published yet. */
  get trouble(): string | undefined {
    // While the earlier choice is still being read it may yet fill the gap, so he is told to wait
    // instead of being asked to choose.
    if (!(this.isFootball ? this.choice.codes.length : this.code))
      return this.recalling.isLoading ? this.hint : '您需要表态才可发表'
    const weight = weightOf(this.text)
    if (weight > LONGEST) return '态度内容不得超过2000个字'
    if (!this.text) return '你需要输入文字内容才可以发表'
    // The least length counts only with a fee: a text of weight 150 passes for free and is refused
    // at a fee of "5".
    return this.fee && weight < SHORTEST_PAID ? '付费态度说明最少200字符' : undefined
  }

  async publish() {
    this.count('点击发表')
    // Everything is read before the request starts, so the callbacks below work on this draft and
    // this listener even if the fields change while it runs.
    const { trouble, subject, draft, published, text, isPrivate, fee, choice, code } = this
    if (trouble || !subject) return trouble && tip(trouble)
    const { sport, match } = subject
    const { id: matchId, eventId } = match
    const reply = await settle(this.sending, {
      key: `opinion/${matchId}`,
      send: () => stateOpinion({ sport, matchId, eventId, text, isPrivate, fee, choice, code }),
      unknown: '没有收到回复，态度可能已发表，请到比赛的态度列表里查看',
      risk: '覆盖已发表的态度',
      done: '成功表态',
      isLast: true,
      keep: () => {
        draft?.drop()
        published()
      },
    })
    // Without a success the page stays open with its text, and he can try again.
    if (!reply?.ok) return
    conclude(this)
    tip('成功表态')
  }

  private count(label: string) {
    clickEvent('woyaobiaotai', label)
  }
}

/**
 * One instance serves all matches, which is why `getData` resets it before filling it.
 */
export default publishPage('AddAttitudeController', new OpinionForm(), OpinionFormView)
