/*
 * Sends each request about drawn results or betting news to the code that answers it. The kind of
 * lottery decides the way: number lotteries, single matches and pools each have their own source.
 * Where a method name is shared with other uses, `pass` is returned unless the parameters ask for
 * results or announcements.
 */
import type { getDraw, getDraws } from '../src/results/api'
import { pass, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { isMixed, matchesDetail, matchRow, pastDays, poolRows, poolsDetail } from './results/matches'
import { isNumberLottery, numberDetail, rowsOf, winnings } from './results/numbers'
import * as reading from './results/reading'

/**
 * Answers several lotteries at once, keyed by their names. `PreNum` limits the number lotteries
 * and the pools; a match lottery gives one row at most, for its newest day.
 */
function draws({ params, world }: Request): AnswerOf<typeof getDraws> {
  const count = Number(params.PreNum)
  const rows = (lottery: string) => {
    if (isNumberLottery(lottery)) return rowsOf(lottery, count, world)
    return lottery.endsWith('ToTo') ? poolRows(lottery, count, world) : matchRow(lottery, world)
  }
  return Object.fromEntries((params.LotteryType ?? '').split(',').map(lottery => [lottery, rows(lottery)]))
}

/**
 * Only the exact name 'ToTo' leads to the pools here, and whatever fits none of the three is
 * refused.
 */
function draw({ params, world }: Request): AnswerOf<typeof getDraw> {
  const { LotteryType = '', LotteryNo = '' } = params
  if (isNumberLottery(LotteryType)) return numberDetail(LotteryType, LotteryNo, world)
  if (isMixed(LotteryType)) return matchesDetail(LotteryType, LotteryNo, world)
  if (LotteryType === 'ToTo') return poolsDetail(LotteryNo, world)
  throw refuse(41, '没有这一期的开奖信息')
}

/** The forum's board of announcements. */
const BOARD = '111'

export default {
  'mc.data.schedule.getSchedule': request => (request.params.from === 'prize' ? draws(request) : pass),
  'mc.data.schedule.getQuelraSchedule': draw,
  'mc.lottery.schedule.getlotterydetail': request => reply(draw(request)),
  'mc.lottery.schedule.getpastinfo': ({ params, world }) =>
    reply(pastDays(params.lotterytype ?? '', Number(params.num), world)),
  'mc.data.prizenotice.GetPrize': winnings,

  'mc.data.news.home': reading.infosHome,
  'mc.data.news.list': reading.forecasts,
  'mc.data.news.detail': reading.forecast,
  'mc.forum.forum.getforumdispaly': request =>
    request.params.fid === BOARD ? reading.announcements(request) : pass,
  'mc.forum.forum.GetViewGonggao': reading.announcement,
} satisfies Area
