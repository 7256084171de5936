import { pictures } from './world/pictures'
import { Random } from './world/random'
import { Tickets } from './world/tickets'
import { dayOf } from './world/time'
import { Users } from './world/users'

export interface WorldOptions {
  /** What time the world is made for, and goes on from; the real one if it isn't given. */
  now?: Date
  /** The same seed makes the same world; today's date if it isn't given. */
  seed?: string
  /** Hears what a user would get by SMS. */
  tell?: (line: string) => void
}

/** All that the servers know. It is made fresh from today's date, so that there is always something on sale. */
export class World {
  private shift = 0
  readonly random: Random
  readonly users: Users
  readonly tickets = new Tickets()
  readonly pictures = pictures()

  constructor({ now, seed, tell = () => {} }: WorldOptions = {}) {
    if (now) this.now = now
    this.random = new Random(seed ?? dayOf(this.now))
    this.users = new Users(this.random, tell)
  }

  /** The servers' clock. Setting it moves it; it goes on from there. */
  get now() {
    return new Date(Date.now() + this.shift)
  }
  set now(now: Date) {
    this.shift = now.getTime() - Date.now()
  }
}
