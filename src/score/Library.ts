/*
 * Fetches the leagues when the library is first entered, keeps them for later visits and leads
 * from a tapped league to the page of its sport.
 */
import { Controller } from '@/shell/Controller'
import { later } from '@/shell/later'
import { Loader } from '@/shell/Loader'
import { getMsgNum } from '@/shell/messages'
import { getLeagues, type League } from './api'
import { count } from './LiveList'

/** Every league that has a page, with how much is on in it. */
export class Library extends Controller {
  readonly loader = new Loader({ refusal: 'tip' })
  leagues: readonly League[] | undefined

  enter() {
    // A load that failed leaves `leagues` undefined, so the next entry tries again.
    if (!this.leagues && !this.loader.isLoading) void this.load()
  }

  async load(isPulled = false) {
    void getMsgNum()
    const reply = await this.loader.load(getLeagues(), { busy: isPulled ? 'none' : 'bar' })
    if (reply?.ok && reply.info.league_list) this.leagues = reply.info.league_list
  }

  open({ name, sport }: League) {
    count(name)
    // A sport other than 1 or 8 is counted but opens nothing.
    if (Number(sport) === 1) later('match/league/SoccerMatchDB')
    if (Number(sport) === 8) later('match/league/BasketMatchDB')
  }
}
