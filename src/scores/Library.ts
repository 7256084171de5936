import { Controller } from '@/shell/Controller'
import { busy, Loader } from '@/shell/Loader'
import { getMsgNum } from '@/shell/messages'
import { open } from '@/shell/open'
import { getLeagues, type League } from './api'
import { count } from './LiveList'

/** Every league that has a page, with how much is on in it. */
export class Library extends Controller {
  readonly loader = new Loader({ refusal: 'tip' })
  leagues: readonly League[] | undefined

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
    if (Number(sport) === 1) void open(import('@/leagues/SoccerMatchDB'), page => page.setData(name, id))
    if (Number(sport) === 8) void open(import('@/leagues/BasketMatchDB'), page => page.setData(name, id))
  }
}
