/*
 * Lists the predictions for a league, 20 to a page. The season is read at each request, so the
 * same tab serves whichever season is chosen.
 */
import { getMsgNum } from '@/shell/session/unread'
import { Articles } from '@/matches/news/Articles'
import { getPredictions } from './api'
import type { ShownLeague } from './ShownLeague'

const PAGE_SIZE = 20

/** What writers expect of the league's season. */
export class Predictions extends Articles {
  constructor(readonly league: ShownLeague) {
    super(PAGE_SIZE, (page, size) => getPredictions(league.id, league.seasonId, page, size))
  }

  override load(isPulled = false) {
    void getMsgNum()
    return super.load(isPulled)
  }
}
