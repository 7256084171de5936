import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { filled } from '@/matches/figures'
import OutcomeChoiceView from './OutcomeChoice.vue'
import type { OptionOdds } from './api'
import { emptyOpinion, pick, pickScore, type Opinion } from './opinion'

/** What the author of an attitude believes in. */
export class OutcomeChoice extends Page {
  readonly pageId = 'match_attitudeoptions'
  override readonly visit = 'taiduxuanze'
  opinion: Opinion = emptyOpinion
  private odds: OptionOdds = {}
  private keep: (opinion: Opinion) => void = () => {}

  /** The plain result, and the one with the handicap if the lottery gives one. */
  get plays() {
    const plain = { type: '1', odds: filled(this.odds.homeodds), handicap: undefined } as const
    const given = filled(this.odds.jingcaiodds)
    return given ? [plain, { type: '2', odds: given, handicap: given.handicap } as const] : [plain]
  }
  get isReady() {
    return this.opinion.codes.length > 0
  }

  getData(odds: OptionOdds, opinion: Opinion | undefined, keep: (opinion: Opinion) => void) {
    this.resetDefault()
    this.odds = odds
    this.opinion = opinion ?? emptyOpinion
    this.keep = keep
    this.show()
    clickEvent('taiduxuanze')
  }

  pick(type: Opinion['type'], code: string) {
    const handicap = this.plays.find(play => play.type === type)?.handicap
    this.opinion = { ...pick(this.opinion, type, code), handicap }
  }
  pickScore(score: string) {
    this.opinion = pickScore(this.opinion, score)
  }

  save() {
    const { opinion, keep } = this
    this.goBack()
    keep(opinion)
  }
}

export default publishPage('AttitudeOptionsController', new OutcomeChoice(), OutcomeChoiceView)
