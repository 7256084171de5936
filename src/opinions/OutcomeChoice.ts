/*
 * Lets an author choose results and scores on a choice that the page holds until it is saved.
 * getData takes the plays on offer, the earlier choice and a callback. Picking replaces `choice`
 * with a new value from the rules in choice.ts, and save gives the last one to the callback.
 */
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import type { Plays } from './api'
import { nothingChosen, pick, pickScore, type Choice, type Play } from './choice'
import OutcomeChoiceView from './OutcomeChoice.vue'

/** What the author of an opinion believes in. */
export class OutcomeChoice extends Page {
  readonly pageId = 'match_attitudeoptions'
  override readonly visit = 'taiduxuanze'
  plays: Plays = []
  choice = nothingChosen
  private keep: (choice: Choice) => void = () => {}

  get isReady() {
    // Scores alone are not enough; a result must be chosen.
    return this.choice.codes.length > 0
  }

  getData(plays: Plays, choice: Choice, keep: (choice: Choice) => void) {
    this.resetDefault()
    this.plays = plays
    // The lottery may have taken its handicap back since then.
    const isOffered = plays.some(({ play }) => play === choice.play)
    // If only the plain play is offered, a handicap choice of '3' with score '2:1' becomes plain,
    // without codes but still with '2:1'.
    this.choice = isOffered ? choice : { ...nothingChosen, scores: choice.scores }
    this.keep = keep
    this.show()
    clickEvent('taiduxuanze')
  }

  pick(play: Play, code: string) {
    const handicap = this.plays.find(offered => offered.play === play)?.handicap ?? ''
    this.choice = { ...pick(this.choice, play, code), handicap }
  }
  pickScore(score: string) {
    this.choice = pickScore(this.choice, score)
  }

  save() {
    const { choice, keep } = this
    this.goBack()
    keep(choice)
  }
}

export default publishPage('AttitudeOptionsController', new OutcomeChoice(), OutcomeChoiceView)
