/*
 * Ranks the experts by how often the numbers they ruled out stayed away, and lays out their picks
 * draw by draw. `expertsOf` does the ranking for both answers, so that the list and the detail
 * show the same experts in the same order. The detail then works out each one's picks again for
 * the closed draws.
 */
import type { Drums } from '../../src/lotteries/lotteries'
import type { getKillers, getKills, KillType } from '../../src/trends/api'
import type { AnswerOf, Request } from '../answer'
import type { World } from '../world'
import type { Draw } from '../world/draws'
import type { User } from '../world/users'
import { articleOn } from './articles'
import { runs } from './charts'
import { killed } from './forecasters'

/** Draws that an expert is measured by. */
const MEASURED = 50

/**
 * A kind that begins with fn is for the first zone, others for the second; a 2 at its end asks for
 * a pair instead of a single number.
 */
const killedFor = (lottery: Drums, kind: KillType, expert: User, draw: Draw, world: World) =>
  killed(lottery, kind.startsWith('fn') ? 0 : 1, kind.endsWith('2') ? 2 : 1, expert, draw, world)

const asked = ({ params }: Request) => ({
  lottery: params.lotterytype as Drums,
  kind: params.killtype as KillType,
  count: Number(params.querycount),
})

/** The experts, the best first. */
function expertsOf(request: Request) {
  const { lottery, kind, count } = asked(request)
  const { world } = request
  const current = world.draws.current(lottery)
  // Oldest first, so that the last entry of `runs` is the streak still going. Right, wrong, right,
  // right gives 1, 0, 1, 2: both `max` and `end` are 2.
  const past = world.draws.past(lottery, MEASURED).toReversed()
  const list = world.users.experts.map((expert, at) => {
    const right = past.map(draw =>
      killedFor(lottery, kind, expert, draw, world).every(({ isRight }) => isRight),
    )
    const inRow = runs(right)
    const numbers = killedFor(lottery, kind, expert, current, world).map(({ number }) => number)
    // With 41 right out of 50, `per` is 82. Pictures run from 1 to 10 and go on at 101 for the
    // eleventh expert.
    const told = {
      id: expert.id,
      name: expert.name,
      image: `${at < 10 ? at + 1 : at + 91}.png`,
      per: Math.round((right.filter(Boolean).length / MEASURED) * 100),
      num: kind.endsWith('2') ? numbers : (numbers[0] ?? ''),
      max: Math.max(...inRow),
      end: inRow.at(-1) ?? 0,
    }
    return { expert, told }
  })
  // Without a count, `Number` gives NaN and the list comes out empty.
  return list.toSorted((a, b) => b.told.per - a.told.per).slice(0, count)
}

export const killers = (request: Request): AnswerOf<typeof getKillers> => ({
  lotteryNo: request.world.draws.current(asked(request).lottery).no,
  list: expertsOf(request).map(({ told }) => told),
})

export function kills(request: Request): AnswerOf<typeof getKills> {
  const { lottery, kind, count } = asked(request)
  const { world } = request
  const list = expertsOf(request)
  const killData = world.draws.closed(lottery, count).map(draw => {
    // A closed draw may still wait for its result; until then its numbers are marked '0',
    // afterwards '1' for right and '2' for wrong.
    const isDrawn = draw.drawnAt <= world.now
    const result = isDrawn ? draw.zones.join('|') : ''
    const checked = list.map(({ expert }) => ({
      id: expert.id,
      numbers: killedFor(lottery, kind, expert, draw, world).map(
        ({ number, isRight }) => [number, isDrawn ? (isRight ? '1' : '2') : '0'] as const,
      ),
    }))
    return kind.endsWith('2')
      ? { id: draw.no, r: result, kn: checked.map(({ id, numbers }) => ({ id, n: numbers })) }
      : {
          id: draw.no,
          LotteryResult: result,
          KillNum: checked.map(({ id, numbers: [[Num, Check] = ['', '0']] }) => ({ id, Num, Check })),
        }
  })
  return {
    lotteryNo: world.draws.current(lottery).no,
    killData,
    expertList: Object.fromEntries(list.map(({ expert }) => [expert.id, expert.name])),
    news: Object.fromEntries(
      list.map(({ expert }) => [
        expert.id,
        { news_id: articleOn(world.draws.current(lottery), expert, world), user_id: expert.id },
      ]),
    ),
  }
}
