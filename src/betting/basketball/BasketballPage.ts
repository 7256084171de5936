/*
 * Describes the basketball betting page in one `BetPlay` object and publishes a `MatchBetPage`
 * built on it. The same `plays` list goes to the schedule reader and to the slip, so a play added
 * there is both read and open to picking. `readLines` takes the handicap and the total from the
 * odds while the schedule is read, and `fullLabel` later puts them into the option names.
 */
import { inCodeOrder } from '@/rules/options'
import { text } from '@/shell/requests/read'
import { publishPage } from '@/shell/pages/Page'
import { Notes } from '../beside/Notes'
import { getSchedule } from '../page/api'
import { leagues } from '../page/filter'
import { bettingDay } from '../page/match'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import type { BetPlay } from '../page/play'
import { oddsEntry, type MatchWire, type ScheduleWire } from '../page/schedule'
import { mixCount } from '../slip/count'
import { jingcaiPasses } from '../slip/passes'
import { BS, fullLabel, HWL, WL, WS } from './basketball'
import BasketRow from './BasketRow.vue'

const MIX = 'SportteryBasketMix'
const plays = [WL, HWL, BS, WS]

/** The handicap and the total stand behind the odds of their plays. */
function readLines({ MatchOrder }: MatchWire, info: ScheduleWire) {
  // An entry holds two odds and then the line: ['1.7', '1.8', '-5.5'] gives '-5.5' at index 2. The
  // empty list keeps `Object.values` from failing where a match has no entry.
  const line = (type: string) => text(Object.values(oddsEntry(info, text(MatchOrder), type) || [])[2])
  return { handicap: line(HWL.type), total: line(BS.type) }
}

/** Basketball: who wins, by how much, and how many points there are, all on one ticket. */
const play: BetPlay = {
  pageId: 'home_sportterybasketmixpage',
  sport: 'basketball',
  schedule: {
    // The day is worked out at each request, so a page left open overnight doesn't keep asking for
    // the old one.
    get: () =>
      getSchedule(MIX, bettingDay(), {
        plays,
        lists: ({ sale }) => sale === 'active',
        groups: 'weekday',
        needsNumber: true,
        keepsName: true,
        league: 'LeagueName',
        read: readLines,
      }),
    stays: 'untilNoon',
  },
  slip: {
    plays,
    order: inCodeOrder(plays.flatMap(({ options }) => options)),
    passes: jingcaiPasses,
    count: mixCount('basketball'),
  },
  ticket: { LotteryType: MIX, LotteryTypeStr: '竞彩篮球', singleManner: 202 },
  look: {
    tab: '竞篮',
    sides: page => [new Notes(page, 'basketball')],
    keys: {
      event: 'jingcailanqiutouzhu',
      view: 'jclqhhggtouzhu',
      data: '查数据',
      help: 'sportterybasketmixhelp',
      helpView: 'jclqhhggwanfashuoming',
      records: MIX,
      past: 'SportteryWL',
      pastEvent: '篮彩开奖查询',
      scores: 'SportteryHWL',
    },
    tellsLoading: true,
    row: BasketRow,
    rowHeight: 172,
    label: fullLabel,
    filter: [leagues()],
    hint: '红色选项可投单关，蓝色选项至少选2场',
  },
}

export default publishPage('SportteryBasketMixPageController', new MatchBetPage(play), MatchBetPageView)
