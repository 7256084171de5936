/*
 * Builds a new world for each of 13 moments in a week and checks the tickets of the feed and the
 * board together, as well as the order of comments.
 */
import { expect, test } from 'vitest'
import { boardOf } from '../people/board'
import { pickedOf } from '../tickets/sports'
import { World } from '../world'
import { communityOf } from './community'

const HOUR = 3600_000

test('At any hour of a week, shared tickets have all their matches, were made in time, and are nobody else’s', () => {
  const monday = Date.parse('2026-12-28T00:05:00+08:00')
  // Steps of 13 hours reach a different hour of the day each time: 0, 13, 2, 15 and so on.
  for (let hour = 0; hour < 7 * 24; hour += 13) {
    const world = new World({ now: new Date(monday + hour * HOUR) })
    const { feed } = communityOf(world)
    for (const { at, comments } of feed) for (const comment of comments) expect(comment.at > at).toBe(true)
    const shared = feed.flatMap(({ shared }) => shared?.ticket ?? [])
    const tickets = [...shared, ...boardOf(world).entries.map(({ ticket }) => ticket)]
    // Without this, an empty list would pass all the checks below.
    expect(tickets.length).toBeGreaterThan(30)
    expect(new Set(tickets.map(({ lotteryType, picks }) => lotteryType + picks)).size).toBe(tickets.length)
    for (const ticket of tickets) {
      const matches = pickedOf(ticket, world).map(({ offer }) => offer)
      expect(matches).toHaveLength(Math.max(...ticket.passType.split(',').map(pass => Number.parseInt(pass))))
      for (const { closes } of matches) expect(ticket.madeAt < closes).toBe(true)
    }
  }
})
