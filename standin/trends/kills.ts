import type { Drums } from '@/lotteries/lotteries'
import type { getKillers, getKills, KillType } from '../../src/trends/api'
import type { AnswerOf, Request } from '../answer'
import type { World } from '../world'
import type { Draw } from '../world/draws'
import { runs, zonesOf } from './charts'

const EXPERTS = [
  '王海山',
  '数海拾贝',
  '老骥',
  '吴越',
  '胆码先生',
  '冷热通',
  '方圆',
  '晓东',
  '秋水',
  '大刘',
  '阿坤',
  '青禾',
]
/** Draws that an expert is measured by. */
const MEASURED = 50

/** What an expert rules out for a draw. He knows a little more than chance. */
function killed(lottery: Drums, kind: KillType, expert: string, draw: Draw, { random }: World) {
  const { numbers = [], drawn = () => [] } = zonesOf(lottery)[kind.startsWith('fn') ? 0 : 1] ?? {}
  const result = drawn(draw)
  const chance = random.part(`kill/${kind}/${expert}/${lottery}/${draw.no}`)
  const choice = chance.chance(0.1) ? numbers.filter(number => !result.includes(number)) : numbers
  return chance
    .some(choice, kind.endsWith('2') ? 2 : 1)
    .toSorted()
    .map(number => ({ number, isRight: !result.includes(number) }))
}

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
  const past = world.draws.past(lottery, MEASURED).toReversed()
  const list = EXPERTS.map((name, at) => {
    const right = past.map(draw => killed(lottery, kind, name, draw, world).every(({ isRight }) => isRight))
    const inRow = runs(right)
    const numbers = killed(lottery, kind, name, current, world).map(({ number }) => number)
    return {
      id: 301 + at,
      name,
      image: `${at < 10 ? at + 1 : at + 91}.png`,
      per: Math.round((right.filter(Boolean).length / MEASURED) * 100),
      num: kind.endsWith('2') ? numbers : (numbers[0] ?? ''),
      max: Math.max(...inRow),
      end: inRow.at(-1) ?? 0,
    }
  })
  return list.toSorted((a, b) => b.per - a.per).slice(0, count)
}

export const killers = (request: Request): AnswerOf<typeof getKillers> => ({
  lotteryNo: request.world.draws.current(asked(request).lottery).no,
  list: expertsOf(request),
})

export function kills(request: Request): AnswerOf<typeof getKills> {
  const { lottery, kind, count } = asked(request)
  const { world } = request
  const list = expertsOf(request)
  const killData = world.draws.closed(lottery, count).map(draw => {
    const isDrawn = draw.drawnAt <= world.now
    const result = isDrawn ? draw.zones.join('|') : ''
    const checked = list.map(({ id, name }) => ({
      id,
      numbers: killed(lottery, kind, name, draw, world).map(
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
    expertList: Object.fromEntries(list.map(({ id, name }) => [id, name])),
    news: Object.fromEntries(
      list.map(({ id }, at) => [
        id,
        { news_id: at % 3 === 2 ? '' : 80001 + at, user_id: world.users.all[at % 10]?.id },
      ]),
    ),
  }
}
