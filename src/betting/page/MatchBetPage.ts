import { markRaw } from 'vue'
import { refusalOf } from '@/rules/limits'
import { derived } from '@/shell/pages/Controller'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { agrees, alert, tip } from '@/shell/dialogs/dialogs'
import type { Action } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { clickEvent, ggLog } from '@/shell/statistics'
import { askTime, inTime, timeUntil } from '@/shell/requests/times'
import { Slip } from '../slip/Slip'
import { saveTicket } from '../ticket/saveTicket'
import { isSameTicket, limits } from '../ticket/ticket'
import { TicketMaker } from '../ticket/TicketMaker'
import { writeTicket } from '../ticket/writeTicket'
import { getPrizeRange, orReference, type PrizeRow } from './api'
import type { Filter } from './filter'
import { bettingDay, type BetMatch, type Day } from './match'
import type { BetPlay, Picked, PlayLink, Side } from './play'
import type { Listing } from './schedule'

/** What the sheet above the bet bar shows: the keypad, pass types and picks, or what the ticket may win. */
export type SheetMode = 'multiple' | 'passes' | 'prizes'

const rowsOf = (days: readonly Day[] = []) => days.flatMap(({ rows }) => rows)
const isOver = ({ closes }: BetMatch) => timeUntil(closes) <= 0

/** What is picked now and wasn't `before`. */
const pickedSince = (before: readonly Picked[], now: readonly Picked[]) =>
  now.flatMap(picked => {
    const old = before.find(({ match }) => match.order === picked.match.order)?.options ?? []
    const options = picked.options.filter(option => !old.includes(option))
    return options.length > 0 ? [{ ...picked, options }] : []
  })

/** A list of matches to bet on, and the ticket that grows from it. What it sells is told by its description. */
export class MatchBetPage extends TicketMaker {
  readonly play: BetPlay
  override readonly staysAlive: boolean

  readonly clock = new Loader(quiet)
  readonly schedule = new Loader()
  readonly prizes = new Loader(quiet)

  /** The matches, with all that was told of them. */
  listing: Listing | undefined
  /** Counts the lists that have taken each other's place; one that is only renewed or narrowed stays the same. */
  loaded = 0
  /** Lets only some of them through. */
  filter: Filter | undefined
  readonly slip: Slip
  /** What stands in the tabs beside the list. */
  readonly sides: readonly Side[]

  /** What of the page is in sight. */
  tab = 0
  showsLinks = false
  showsFilter = false
  sheet: SheetMode | undefined
  /** What the ticket may win, or why nobody knows. */
  prizeRange: readonly PrizeRow[] | string = ''

  constructor(play: BetPlay) {
    super()
    this.play = markRaw(play)
    this.staysAlive = ['untilSaleEnds', 'untilNoon'].includes(play.schedule.stays ?? '')
    this.slip = new Slip(play.slip, () => this.matches)
    this.sides = markRaw(play.look.sides?.(this) ?? [])
  }

  get pageId() {
    return this.play.pageId
  }

  override get unsaved() {
    return this.staysAlive ? '' : this.lostByReload
  }
  /**
   * A single match is quickly picked again, so that only more of them are asked about. They are safe in a ticket on the
   * same matches that was saved here or on a page that finishes it; such a page writes the picks in another form.
   */
  override get lostByReload() {
    const { slip, play, links } = this
    const { length } = slip.picked
    const { LotteryTypeStr } = play.ticket
    const matches = slip.picked.map(({ match }) => match.order).join(',')
    const isDone = viewport.pages.some(page => {
      const hasOwnPicks = page instanceof MatchBetPage && page !== this
      const ticket = page instanceof TicketMaker && !hasOwnPicks ? page.saved?.ticket : undefined
      return ticket?.LotteryTypeStr === LotteryTypeStr && ticket.MatchOrderStr === matches
    })
    // Several pages sell the same lottery.
    const name = links.find(({ pageId }) => pageId === this.pageId)?.name ?? LotteryTypeStr
    return length < 2 || isDone ? '' : `${name}已选的${length}场还没保存，确定离开？`
  }

  override show() {
    super.show()
    this.showsLinks = false
    ggLog(this.play.look.keys.view)
    this.clickEvent('')
  }

  override clickEvent(label: string) {
    clickEvent(this.play.look.keys.event, label)
  }

  /** The menu under the title. */
  get links(): readonly PlayLink[] {
    return this.play.look.links ?? []
  }

  changeTab(tab: number) {
    if (tab === this.tab) return
    this.tab = tab
    this.showsLinks = false
    const side = this.sides[tab - 1]
    if (side) this.clickEvent(side.event)
  }

  // ---- the matches ----

  get LotteryNo() {
    return this.listing?.no ?? ''
  }
  /** The ids of all matches that the page tells of; nothing while they aren't known yet. */
  get matchIds() {
    return this.listing?.matchIds ?? (this.schedule.hasFailed ? '' : undefined)
  }
  /** What the filter lets through. */
  get days() {
    return this.filtered.value
  }
  private readonly filtered = derived(() => {
    const { listing: { days = [] } = {}, filter } = this
    return filter ? days.map(day => ({ ...day, rows: day.rows.filter(filter.keeps) })) : days
  })
  get matches() {
    return this.rows.value
  }
  private readonly rows = derived(() => rowsOf(this.days))

  /** Opens the page: anew, or as the user left it if it stays. */
  enter() {
    if (!this.play.schedule.stays) return this.getScheduleData()
    this.show()
    return this.initData()
  }

  /** Opens the page with a fresh schedule; what has become a ticket isn't picked any more. */
  getScheduleData() {
    this.show()
    this.beginAnew()
    const { saved, ticket } = this
    return this.load({ clears: saved !== undefined && isSameTicket(saved.ticket, ticket) })
  }

  /** Brings a page that was left up to date where it has to be. */
  async initData() {
    const hasMatches = Boolean(this.listing?.days.length)
    if (hasMatches && this.play.schedule.stays === 'open' && !this.hasEnded()) return
    this.beginAnew()
    if (hasMatches) return this.renewIfStale()
    await this.load()
  }
  override wake() {
    if (this.listing) void this.renewIfStale()
  }
  /** The user may have been away for hours with one of the matches. */
  override comeBack() {
    super.comeBack()
    if (this.hasEnded()) this.wake()
  }
  private async renewIfStale() {
    if (await this.isStale()) await this.load()
  }
  /** Something can't be bet on any more. */
  protected hasEnded(matches = this.matches) {
    return matches.some(isOver)
  }

  /** The list comes first again, and the tabs beside it start afresh. */
  private beginAnew() {
    this.tab = 0
    this.showsLinks = false
    for (const side of this.sides) side.reset()
  }

  private async isStale() {
    const { stays, overlooksHidden } = this.play.schedule
    const reply = await this.clock.load(askTime())
    // Another visit asks for itself.
    if (!reply) return false
    if (!reply.ok) return true
    const matches = overlooksHidden ? this.matches : rowsOf(this.listing?.days)
    return (stays === 'untilNoon' && this.LotteryNo !== bettingDay()) || this.hasEnded(matches)
  }

  /**
   * Loads the matches on sale, or those of an issue. Until they are there, the page stays as it is. The picks come
   * along; if they are to be cleared, those go that were there when it began.
   */
  async load({ issue = '', isPulled = false, clears = false } = {}) {
    const { schedule, sport } = this.play
    // A pull says that it clears the picks; a second try doesn't.
    this.retry = () => void this.load({ issue, clears: clears && !isPulled })
    const before = { filter: this.filter, sheet: this.sheet, cleared: clears ? this.slip.picked : [] }
    const asking = inTime(() => schedule.get(issue))
    const reply = await this.schedule.load(orReference(asking, sport), busy(isPulled))
    if (reply?.ok) this.put(reply.info, before)
  }

  /** Asks again for what the last request for the list didn't get. */
  retry: Action = () => {}

  get pullClears() {
    return this.slip.picked.length > 0 && !this.canRenew
  }
  private get canRenew() {
    const { listing, play } = this
    return listing !== undefined && play.schedule.renew?.isDue(listing) === true
  }
  /** What pulling the list down does; it clears the picks unless the odds can be renewed. */
  async refresh() {
    if (this.canRenew) return this.renewOdds(true)
    if (!this.play.schedule.stays) this.beginAnew()
    return this.load({ isPulled: true, clears: true })
  }
  private async renewOdds(isPulled = false) {
    const { listing, play } = this
    if (!listing || !play.schedule.renew) return
    this.retry = () => void this.renewOdds()
    const reply = await this.schedule.load(play.schedule.renew.get(listing), busy(isPulled))
    if (reply?.ok) this.listing = reply.info
  }

  /** One list takes the place of another, with all that belongs to it but what the user has done since `before`. */
  private put(
    listing: Listing,
    before: Pick<MatchBetPage, 'filter' | 'sheet'> & { cleared: readonly Picked[] },
  ) {
    const picked = pickedSince(before.cleared, this.slip.picked)
    this.listing = listing
    this.loaded++
    if (this.filter === before.filter) this.filter = undefined
    if (this.sheet === before.sheet || picked.length === 0) this.sheet = undefined
    if (picked.length === 0) {
      this.saved = undefined
      return this.slip.reset()
    }
    const lost = this.slip.follow(picked)
    if (lost > 0 && before.cleared.length === 0) tip(`已选的${lost}场已停止销售`)
  }

  /** Leaves only the matches that a filter lets through; false if the user would rather keep his picks. */
  async narrow(filter: Filter | undefined) {
    const lost = this.slip.picked.filter(({ match }) => filter?.keeps(match) === false).length
    if (lost > 0 && !(await agrees(`已选的${lost}场不符合筛选，确认后将被移除`))) return false
    if (!this.listing) return false
    // What has closed behind a filter doesn't come back with another one.
    const shown = new Set(this.matches)
    const days = this.listing.days.map(day => ({
      ...day,
      rows: day.rows.filter(match => shown.has(match) || !isOver(match)),
    }))
    this.listing = markRaw({ ...this.listing, days })
    // One that keeps everything is none.
    this.filter = filter && !rowsOf(days).every(filter.keeps) ? markRaw(filter) : undefined
    this.slip.keep(new Set(this.matches.map(({ order }) => order)))
    return true
  }

  // ---- the ticket ----

  get ticket() {
    return writeTicket(this.play, this.slip, this.LotteryNo)
  }
  private get limits() {
    return this.play.ticket.limits ?? limits.save
  }
  /** Why the ticket can't be saved as it is. */
  get refusal() {
    return this.broken.value
  }
  private readonly broken = derived(() => refusalOf(this.ticket, this.limits))

  toggleSheet(mode: SheetMode) {
    if (this.sheet === mode) return this.closeSheet()
    if (mode === 'prizes' && this.slip.passes.length === 0) {
      if (!this.play.look.quietPrizes) void alert('请选择过关方式')
      return
    }
    this.sheet = mode
    if (mode === 'prizes') void this.loadPrizes()
  }

  closeSheet() {
    this.sheet = undefined
    this.slip.multiple.complete()
  }

  private async loadPrizes() {
    this.prizeRange = '努力计算中……'
    const reply = await this.prizes.load(getPrizeRange(this.ticket))
    if (!reply) return
    const rows = reply.ok ? reply.info : []
    this.prizeRange = rows.length > 0 ? rows : reply.code_str || '评测失败，请稍后再试'
  }

  /** The sale of a match may have ended while its ticket was made. */
  override refused() {
    return this.renewIfStale()
  }

  save() {
    const { lacks } = this.slip
    if (lacks) return tip(lacks)
    if (!this.slip.multiple.refusal && this.slip.passes.length > 0) this.closeSheet()
    return saveTicket(this.ticket, this, 'save', this.limits, this.play.ticket.desk)
  }
}
