import { Controller } from '@/shell/pages/Controller'
import { busy, Loader } from '@/shell/requests/Loader'
import { getMsgNum } from '@/shell/session/unread'
import { open } from '@/shell/pages/open'
import { getLeagues, type LeagueEntry } from './api'
import { viewport } from '@/shell/pages/viewport'
import { countLive } from './LiveList'

/** Every league that has a page, with how much is on in it. */
export class Library extends Controller {
  readonly loader = new Loader({ refusal: 'tip' })
  private isReturning = false
  leagues: readonly LeagueEntry[] | undefined

  reset() {
    this.loader.reset()
    this.leagues = undefined
  }

  enter() {
    if (!this.leagues && !this.loader.isLoading) void this.load()
  }

  async load(isPulled = false) {
    void getMsgNum()
    const reply = await this.loader.load(getLeagues(), busy(isPulled))
    if (reply?.ok) this.leagues = reply.info
  }

  open({ id, name, sport }: LeagueEntry) {
    countLive(name)
    const page =
      sport === 'football' ? import('@/leagues/FootballLeague') : import('@/leagues/BasketballLeague')
    void open(page, league => league.setData(name, id), this.comeBack)
  }
  /** Back from a league, the visit is one to the library. */
  private comeBack = () => {
    this.isReturning = true
    viewport.main?.comeBack()
  }
  /** Whether the user has just come back from a league. */
  takeReturn() {
    const { isReturning } = this
    this.isReturning = false
    return isReturning
  }
}
