/*
 * Loads the head of one basketball match and boils it down to a summary; until a head has been
 * stored, `summary` is undefined and `mayOpen` is false.
 */
import { marketValue } from '../figures'
import { ShownMatch, type Summary } from '../ShownMatch'
import { getComparison, getHead, type BasketballHead } from './api'

/** A basketball match. The guests stand first. */
export class BasketballMatch extends ShownMatch {
  protected readonly sport = 'basketball'
  head: BasketballHead | undefined

  override get mayOpen() {
    return this.head?.mayCompare ?? false
  }

  get summary(): Summary | undefined {
    const { head } = this
    if (!head) return undefined
    const { away, home, shortTime } = head
    const goals = this.newest(head)
    const team = ({ name, worth, rank }: typeof home, mark: '客' | '主') => ({
      name,
      mark,
      notes: [marketValue(worth, '$'), rank],
    })
    // Without goals the short time takes the centre and `time` stays empty, so it is not given
    // twice.
    return {
      title: head.league,
      time: goals ? shortTime : '',
      teams: [team(away, '客'), team(home, '主')],
      centre: goals?.join('-') ?? shortTime,
      hasScore: Boolean(goals),
      state: '',
    }
  }

  protected async load() {
    // Only a load without an earlier head asks for the bar; a failed reply leaves the earlier head
    // in place.
    const reply = await this.heading.load(getHead(this.id), { busy: this.head ? 'none' : 'bar' })
    if (reply?.ok) this.head = reply.info
  }
  protected compare() {
    return getComparison(this.id)
  }
}
