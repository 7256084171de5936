/*
 * Shows the matches of one football round and leads to the other rounds. setData puts in the round
 * with an empty schedule, getData fills it, and update refreshes it without moving the reader.
 */
import { openMatch } from '@/matches/openMatch'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { publishPage } from '@/shell/pages/Page'
import { SlotPage } from '@/shell/pages/SlotPage'
import { getRound, type Fixture, type Stage } from './api'
import RoundPageView from './RoundPage.vue'
import type { Round } from './round'
import { Schedule } from './Schedule'

/** The matches of one round of a league, from where the others are near. */
export class RoundPage extends SlotPage {
  readonly pageId = 'db_matchturninfo'
  override readonly visit = 'zqziliaokuluncixinxi'
  override readonly isPersonal = false
  readonly loader = new Loader({ busy: 'mask', silence: '数据加载失败' })
  round: Round | undefined
  schedule = new Schedule()
  stages: readonly Stage[] = []
  showsMenu = false

  get title() {
    return this.round && `${this.round.league} · ${this.round.name}`
  }

  setData(round: Round, stages: readonly Stage[] = []) {
    this.round = round
    // A new Schedule and not a reset one, because remember may still hold the old object for the
    // way back.
    this.schedule = new Schedule()
    this.stages = stages
    this.showsMenu = false
    this.show()
  }
  getData(isPulled = false) {
    return this.load('day', isPulled ? { busy: 'none' } : undefined)
  }
  /** The matches have gone on. */
  update() {
    return this.load(undefined, quiet)
  }
  override comeBack() {
    super.comeBack()
    // Without days there is nothing to refresh.
    if (this.schedule.days) void this.update()
  }
  private async load(from?: 'day', options?: LoadOptions) {
    // Both are taken before the wait, so a late reply fills the schedule of the round it was asked
    // for, even if another is shown by then.
    const { round, schedule } = this
    if (!round) return
    const reply = await this.loader.load(getRound(round.key), options)
    if (!reply?.ok) return
    schedule.take(reply.info, from)
    this.stages = reply.info.stages
  }

  /** Another round of the season. */
  choose({ name, key }: Stage['rounds'][number]) {
    if (!this.round) return
    const { league, key: shown } = this.round
    // The chosen key overrides the shown one, which supplies whatever fields the choice leaves
    // out. The stages are handed on so that they stay there until the reply brings its own.
    this.setData({ league, name, key: { ...shown, ...key } }, this.stages)
    void this.getData()
  }

  openMatch({ id }: Fixture) {
    openMatch('football', 'data', id)
  }

  /** Back from another round, this one is as it was. */
  protected override remember() {
    const { round, schedule, stages } = this
    if (!round) return undefined
    return () => {
      this.round = round
      this.schedule = schedule
      this.stages = stages
    }
  }
}

export default publishPage('MatchTurnInfoController', new RoundPage(), RoundPageView)
