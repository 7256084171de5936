import type { ListedMatch } from '../../src/scores/match'
import type { World } from '../world'
import { standing, type Match } from '../world/matches'
import { Random } from '../world/random'
import { common, numberOf, seconds } from './common'

const STATUS = { before: 0, first: 6, break: 31, second: 7, over: 100 }
const HALF_TIME = 60 * 60
const PLAYERS = '奥兰多 贝克尔 卡西诺 杜瓦尔 埃尔南 费拉罗 格兰特 霍尔姆 伊万科 若热 林德 莫罗'.split(' ')

/** Who has scored a goal; the one before him in the list has prepared it. */
export const scorerOf = (match: Match, { minute, side }: Match['goals'][number], before = 0) =>
  PLAYERS[(minute + numberOf(match[side].name) + PLAYERS.length - before) % PLAYERS.length] ?? ''

/** What has happened so far: the goals, and in some matches a red card. */
function story(match: Match, minute: number) {
  const random = new Random(match.id)
  const card = { minute: random.whole(40, 88), side: random.pick(['home', 'away'] as const), type_id: 50 }
  const goals = match.goals.map(goal => ({ ...goal, type_id: 30 }))
  return [...goals, ...(random.chance(0.15) ? [card] : [])]
    .filter(deed => deed.minute <= minute)
    .toSorted((a, b) => a.minute - b.minute)
    .map(({ type_id, side, minute }) => ({
      type_id,
      team_type: side,
      player_name: scorerOf(match, { minute, side }),
      time: minute,
    }))
}

/** A football match as the live lists show it now. */
export function football(match: Match, { now }: World) {
  const { phase, minute, half, full } = standing(match, now)
  const [HomeGoals, AwayGoals] = phase === 'before' ? [-1, -1] : full
  const [HalfHomeGoals, HalfAwayGoals] = phase === 'before' || phase === 'first' ? [-1, -1] : half
  return {
    ...common(match),
    Status: STATUS[phase],
    RealMatchTime: seconds(match.starts) + (phase === 'second' || phase === 'over' ? HALF_TIME : 0),
    Reversion: 'N',
    HomeGoals,
    AwayGoals,
    HalfHomeGoals,
    HalfAwayGoals,
    eventList: story(match, minute),
  } satisfies ListedMatch
}
