import type { Drums } from '@/lotteries/lotteries'
import { readAuthor } from '@/readers/author'
import { groupedIn } from '@/rules/money'
import { flag, idOf, list, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { askPath, user } from '@/shell/requests/request'

const readForecaster = (it: WireOf<typeof readAuthor> & Wire<'zhanji' | 'news_id' | 'is_promote'>) => ({
  ...readAuthor(it),
  /** What his forecasts have hit lately. */
  record: groupedIn(text(it.zhanji)),
  /** The one for the coming draw; empty until it is published. */
  forecast: idOf(it.news_id),
  isPromoted: flag(it.is_promote),
})
export type Forecaster = ReturnType<typeof readForecaster>

const readRanking = (it: Wire<'lotteryNo'> & { readonly list?: Many<WireOf<typeof readForecaster>> }) => ({
  /** The coming draw. */
  issue: text(it.lotteryNo),
  forecasters: list(it.list, readForecaster),
})
/** The forecasters of a lottery, the best by some measure first; all of them, or `limit`. */
export const getRanking = (type: Drums, yuce_type: string, limit?: number) =>
  askPath('/user/news/replay', { type, yuce_type, ...(limit && { limit }), ...user() }, readRanking, {
    quiet: limit !== undefined,
  })
