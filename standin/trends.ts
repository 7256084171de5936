import type { getRanking } from '@/numbers/forecasters/api'
import type { getTrend } from '../src/trends/api'
import { type Area, type AnswerOf, type Request } from './answer'
import { trendOf } from './trends/charts'
import { killers, kills } from './trends/kills'
import { recommended } from './trends/lines'
import type { NumberLottery } from './world/draws'

const trend = ({ params, world }: Request): AnswerOf<typeof getTrend> =>
  trendOf(params.lotteryType as NumberLottery, Number(params.queryCount), world)

/** The forecasters in the order of what they have hit; the last ones haven't written anything yet. */
function ranking({ params, world }: Request): AnswerOf<typeof getRanking> {
  const { type = '', yuce_type = '' } = params
  const random = world.random.part(`ranking/${type}/${yuce_type}`)
  const users = random.some(world.users.all.slice(1))
  const hits = (at: number) =>
    yuce_type === 'prize_rank'
      ? `${(users.length - at) * 1285}元`
      : `10中${Math.max(3, 10 - Math.floor(at / 2))}`
  return {
    lotteryNo: world.draws.current(type as NumberLottery).no,
    list: users.map(({ id, name }, at) => ({
      user_id: id,
      user_name: name,
      zhanji: hits(at),
      news_id: at % 4 === 3 ? '' : String(80001 + at),
      is_promote: at === 1 ? 'Y' : 'N',
    })),
  }
}

export default {
  'mc.data.chart.GetTrend': trend,
  'mc.lottery.shahao.getkillnum': killers,
  'mc.lottery.shahao.getkillnumdetail': kills,
  'mc.data.schedule.FilterModel': recommended,
  '/user/news/replay': ranking,
} satisfies Area
