import { lotteryOf } from '../src/lotteries/lotteries'
import type { getSchedule } from '../src/betting/page/api'
import type { MatchWire } from '../src/betting/page/schedule'
import type { getIssues, publishTicket } from '../src/betting/pools/api'
import { needUser, pass, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { addTicket, toSchedule } from './betting'
import { communityOf } from './posts/community'
import { shareTicket } from './posts/shared'
import type { World } from './world'
import type { Match } from './world/matches'
import { timeText } from './world/time'

const ON_SALE = 2
const NOT_YET = 1

/** The issue on sale, and those whose matches are known already. */
const issuesOf = ({ pools }: World) => pools.coming(3)

const toRow = (match: Match, at: number): MatchWire => ({
  ...toSchedule(match),
  MatchOrder: String(at + 1),
  MatchOrderCn: undefined,
  LeagueCnName: match.league.name,
  BetTime: timeText(match.starts),
})

function schedule({ world, params }: Request): AnswerOf<typeof getSchedule> | typeof pass {
  const { LotteryType = '', LotteryNo } = params
  if (lotteryOf(LotteryType)?.group !== 'pools') return pass
  const [onSale] = issuesOf(world)
  const issue = (LotteryNo && world.pools.byNo(LotteryNo)) || onSale
  if (!issue) throw refuse(-10001, '暂停销售')
  const { no, closes, matches } = issue
  return {
    schedule: {
      LotteryNo: no,
      EndTime: timeText(closes),
      SingleEndTime: timeText(closes).slice(5, 16),
      Status: issue === onSale ? ON_SALE : NOT_YET,
      Matches: matches.map(toRow),
    },
    odds: Object.fromEntries(matches.map(({ id, odds }) => [id, odds.SportteryNWDL])),
  }
}

const issues = ({ world }: Request): AnswerOf<typeof getIssues> =>
  issuesOf(world).map(({ no }, at) => ({ lottery_no: no, status: String(at === 0 ? ON_SALE : NOT_YET) }))

function publish(request: Request): AnswerOf<typeof publishTicket> {
  const user = needUser(request)
  const { world, params } = request
  const shared = shareTicket(world, addTicket(request, user.id), {
    words: params.content,
    fee: Number(params.fee) || undefined,
  })
  const group = params.share === 'circle' ? undefined : params.share
  communityOf(world).publish(user, { group, shared })
  return { wagerId: shared.id }
}

export default {
  'mc.data.schedule.getSportterySchedule': schedule,
  'mc.lottery.schedule.getfutureinfo': request => reply(issues(request)),
  'mc.trade.lottery.publishwager': publish,
} satisfies Area
