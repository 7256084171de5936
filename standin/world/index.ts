import { Draws } from './draws'
import { Beijing, Pools } from './issues'
import { Matches } from './matches'
import { pictures } from './pictures'
import { Random } from './random'
import { stores, type Store } from './stores'
import { Tables } from './tables'
import { Tickets } from './tickets'
import { Users } from './users'

export interface WorldOptions {
  /** What time the world is made for, and goes on from; the real one if it isn't given. */
  now?: Date
  /** Another seed makes another world. */
  seed?: string
  /** Hears what a user would get by SMS. */
  tell?: (line: string) => void
}

/**
 * All that the servers know. Matches and draws follow from the date, so that there is always something on sale,
 * and the same day always has the same ones.
 */
export class World {
  private shift = 0
  /** What is older has been made up with the world. */
  readonly begins: Date
  readonly random: Random
  readonly matches: Matches
  readonly tables: Tables
  readonly beijing: Beijing
  readonly pools: Pools
  readonly draws: Draws
  readonly stores: Store[]
  readonly users: Users
  readonly tickets: Tickets
  readonly pictures = pictures()

  constructor({ now, seed = 'world', tell = () => {} }: WorldOptions = {}) {
    if (now) this.now = now
    this.begins = this.now
    const clock = () => this.now
    this.random = new Random(seed)
    this.users = new Users(this.random.part('users'), tell)
    this.tickets = new Tickets(clock)
    this.matches = new Matches(this.random.part('matches'), clock, team => this.tables.placeOf(team))
    this.tables = new Tables(this.matches, clock)
    this.beijing = new Beijing(this.matches)
    this.pools = new Pools(this.matches, this.random.part('pools'), clock)
    this.draws = new Draws(this.random.part('draws'), clock)
    this.stores = stores(this.random.part('stores'))
  }

  /** The servers' clock. Setting it moves it; it goes on from there. */
  get now() {
    return new Date(Date.now() + this.shift)
  }
  set now(now: Date) {
    this.shift = now.getTime() - Date.now()
  }
}
