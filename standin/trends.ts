/*
 * Answers the requests for charts, kill numbers, recommended lines and the forecasters' standing.
 * The table at the end ties each request name to its function; the chart and the two news answers
 * are put together here, the others come straight from their modules. Both news answers join an
 * expert's record over past draws with his article on the current one.
 */
import type { getRanking } from '../src/numbers/forecasters/api'
import type { getTrend } from '../src/trends/api'
import type { Drums } from '../src/lotteries/lotteries'
import type { getForecastRecord } from '../src/posts/detail/api'
import { refuse, type Area, type AnswerOf, type Request } from './answer'
import { relationOf } from './posts/relation'
import { articleOn } from './trends/articles'
import { trendOf } from './trends/charts'
import { ranked, recordOf } from './trends/forecasters'
import { killers, kills } from './trends/kills'
import { recommended } from './trends/lines'
import type { NumberLottery } from './world/draws'
import { authorOf, levelOf, type User } from './world/users'

const trend = ({ params, world }: Request): AnswerOf<typeof getTrend> =>
  trendOf(params.lotteryType as NumberLottery, Number(params.queryCount), world)

/**
 * Told from the id alone, so that the ranking and the record agree on an expert: id 20 gives 'Y',
 * 21 gives 'N'.
 */
const isPromoted = ({ id }: User) => (Number(id) % 5 === 0 ? 'Y' : 'N')

/** The forecasters in the order of what they have hit; some haven't written on the coming draw yet. */
function ranking({ params, world }: Request): AnswerOf<typeof getRanking> {
  const lottery = params.type as Drums
  const draw = world.draws.current(lottery)
  // A limit that is missing or 0 becomes undefined, with which `slice` keeps the whole list.
  return {
    lotteryNo: draw.no,
    list: ranked(lottery, params.yuce_type ?? '', world)
      .slice(0, Number(params.limit) || undefined)
      .map(({ expert, record }) => ({
        ...authorOf(expert),
        user_level: levelOf(expert),
        zhanji: record,
        news_id: articleOn(draw, expert, world),
        is_promote: isPromoted(expert),
      })),
  }
}

function forecastRecord({ world, params, user }: Request): AnswerOf<typeof getForecastRecord> {
  const expert = world.users.byId(params.user_id)
  if (!expert) throw refuse(2, '该用户不存在')
  const lottery = params.type as Drums
  const draw = world.draws.current(lottery)
  const { past, prize, total } = recordOf(lottery, expert, world)
  // Inside replay_info, `draw` and `prize` are those of one past draw and hide the outer ones: the
  // current draw and the sum over the past ones.
  return {
    ...authorOf(expert),
    user_level: levelOf(expert),
    user_relation: relationOf(user, expert),
    prize: `${prize}元`,
    lottery_no: draw.no,
    news_id: articleOn(draw, expert, world),
    is_promote: isPromoted(expert),
    replay_info: past.map(({ draw, prize, level, right }) => ({
      lottery_no: draw.no,
      news_id: articleOn(draw, expert, world),
      is_promote: 'N',
      is_prize: prize ? 'Y' : 'N',
      prize_level: level,
      ...right,
    })),
    replay_total: total,
  }
}

export default {
  'mc.data.chart.GetTrend': trend,
  'mc.lottery.shahao.getkillnum': killers,
  'mc.lottery.shahao.getkillnumdetail': kills,
  'mc.data.schedule.FilterModel': recommended,
  '/user/news/replay': ranking,
  '/user/news/replayDetail': forecastRecord,
} satisfies Area
