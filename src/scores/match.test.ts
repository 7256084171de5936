/*
 * Takes listed records through the reader and the reactive wrapper, lets feed events happen in
 * them and checks the score, cards and day that result. Events change the record in place, so the
 * steps within a test build on each other and their order matters.
 */
import { expect, test } from 'vitest'
import {
  dayOf,
  happen,
  isGoing,
  readScoreMatch,
  redCards,
  storyOf,
  watched,
  type ListedMatch,
  type ScoreMatch,
} from './match'

/**
 * The goals of -1 count as no score yet. The id is a number here and a string in the football
 * events; both are read as text, so they match.
 */
const match = (more: ListedMatch = {}): ScoreMatch => {
  const listed = {
    MatchID: 7,
    Status: 0,
    HomeGoals: '-1',
    AwayGoals: -1,
    Reversion: 'N',
    HomeID: 1,
    AwayID: '2',
  }
  const [found] = watched([readScoreMatch({ ...listed, ...more })].filter(it => it !== undefined))
  if (!found) throw new Error('The record of a match counts as none')
  return found
}
const score = ({ goals }: ScoreMatch) => goals?.join(':')
const deed = { match_id: '7', player_name: '林德', time: 12 }

test.each([
  ['N', '2:1', 'home'],
  ['Y', '1:2', 'away'],
])('credits each side with its own when the feed is reversed: %s', (Reversion, goals, side) => {
  const played = match({ Reversion })
  // A playing status turns the missing score into 0:0, which the goals then replace.
  happen({ raw: 'updateStatus', data: { match_id: '7', status: 6, current_period_start: 100 } }, [played])
  expect([score(played), isGoing(played), played.since]).toEqual(['0:0', true, 100])
  happen({ raw: 'updateScore', data: { match_id: '7', goal: '2-1' } }, [played])
  happen({ raw: 'updateGoals', data: { ...deed, team: 1 } }, [played])
  // Types 50 and 45 each add a red card and 40 adds nothing, hence two.
  for (const type of [50, 45, 40]) happen({ raw: 'updateCard', data: { ...deed, team: 1, type } }, [played])
  expect(score(played)).toBe(goals)
  expect(storyOf(played)).toMatchObject([{ side, player: '林德' }])
  expect([redCards(played, 'home'), redCards(played, 'away')]).toEqual(side === 'home' ? [2, 0] : [0, 2])
})

test('names the day of a match, as soon as it is known', () => {
  // The date is parsed and read in UTC, so the weekday doesn't depend on the device's time zone.
  const days = ['2026-12-22 20:00:00', '', null].map(MatchTime => dayOf(match({ MatchTime })))
  expect(days).toEqual(['周二 12月22日', '时间待定', '时间待定'])
})

test('counts basketball points up to the period that is told', () => {
  const period = (home: number, away: number) => ({ 1: home, 2: away })
  // Status 14 fills the missing second period: 25+20 to 22+18 is 45:40, leaving out the third.
  // Status 20 is no period and changes nothing. Status 15 replaces 9:9 with 10:9, giving 55:49.
  const played = match({ Status: 15, livescore: { period1: period(25, 22), period3: period(9, 9) } })
  const points = (status: number, home: number, away: number) => {
    happen({ raw: 'match_score', data: { match_id: 7, status, home, away } }, [played])
    return score(played)
  }
  expect([points(14, 20, 18), points(20, 99, 99), points(15, 10, 9)]).toEqual(['45:40', '45:40', '55:49'])
})

test('keeps the listed basketball score while the points of an earlier period are missing', () => {
  // The first period is unknown, so a sum would wrongly show 7:5.
  const played = match({ Status: 14, HomeGoals: 40, AwayGoals: 40 })
  happen({ raw: 'match_score', data: { match_id: 7, status: 14, home: 7, away: 5 } }, [played])
  expect(score(played)).toBe('40:40')
})
