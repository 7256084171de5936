import { Controller } from '@/shell/pages/Controller'
import { busy, Loader } from '@/shell/requests/Loader'
import { getMsgNum } from '@/shell/session/unread'
import { open } from '@/shell/pages/open'
import { getLeagues, type League } from './api'
import { count } from './LiveList'

/** Every league that has a page, with how much is on in it. */
export class Library extends Controller {
  readonly loader = new Loader({ refusal: 'tip' })
  leagues: readonly League[] | undefined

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
    if (reply?.ok && reply.info.league_list) this.leagues = reply.info.league_list
  }

  open({ id, name, sport }: League) {
    count(name)
    if (Number(sport) === 1) void open(import('@/leagues/FootballLeague'), page => page.setData(name, id))
    if (Number(sport) === 8) void open(import('@/leagues/BasketballLeague'), page => page.setData(name, id))
  }
}
