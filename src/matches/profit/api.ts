import { list, number, one, text, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'
import { anyCode, askMethod } from '@/shell/requests/request'
import { readByResult, readHelp, type ByResult } from '../api'
import { outcomeOf } from '../pieces/outcomes'

type ThreeOf = Maybe<WireOf<typeof readByResult>>
const readThree = (it: ThreeOf) => readByResult(one(it, found => found) ?? {})

type Lists = 'WinLost' | 'all-odds' | 'Odds' | 'all-trade' | 'Amount' | 'bet' | 'HotCold' | 'Per'
export type MoneyWire = Wire<'sumMoney' | 'sumBet' | 'hot' | 'win'> & {
  readonly [Name in Lists]?: ThreeOf
} & { help?: Maybe<WireOf<typeof readHelp>> }

/** What was put on the three results in one place, and what its bookmaker wins or loses with each. */
const readBlock = (it: MoneyWire) => ({
  sum: text(it.sumMoney) || text(it.sumBet),
  /** The match's place among all others by the sum, and by the loss. */
  places: [text(it.hot), text(it.win)] as const,
  odds: readThree(it['all-odds'] ?? it.Odds),
  /** May have thousands commas. */
  amounts: readThree(it['all-trade'] ?? it.Amount ?? it.bet),
  /** A loss begins with "-". */
  profits: readThree(it.WinLost),
  heat: readThree(it.HotCold),
  /** Percent. */
  shares: readThree(it.Per),
  help: one(it.help, readHelp),
})
export type MoneyBlock = ReturnType<typeof readBlock>

const readMoney = (
  it: { readonly [Source in 'wdlTrade' | 'jcTrade' | 'popu']?: Maybe<MoneyWire> } & {
    win99?: ThreeOf
    statement?: Maybe<Wire<'betfaScale' | 'jcScale' | 'winLost'>>
  },
) => ({
  exchange: one(it.wdlTrade, readBlock),
  lottery: one(it.jcTrade, readBlock),
  votes: one(it.popu, readBlock),
  /** Shares that follow from the odds of 99 bookmakers. */
  shares: readThree(it.win99),
  hints:
    one(it.statement, ({ betfaScale, jcScale, winLost }) =>
      list([betfaScale, jcScale, winLost], text).filter(Boolean),
    ) ?? [],
})
export type Money = ReturnType<typeof readMoney>
export const getMoney = (MatchID: string) =>
  askMethod('mc.data.exchanges.getexchanges', { sportId: 1, MatchID }, readMoney, { unwrap: anyCode })

const NEVER_MET = '暂无交锋'
export type FactorWire = Wire<'win' | 'drawn' | 'lost' | 'home' | 'draw' | 'away' | 'tui'>
/** One of five reasons for a result: how much speaks for each, in percent, and which ones it favours. */
const readFactor = (name: string, it: FactorWire | undefined) => {
  const { tui, ...found } = it ?? {}
  const shares: ByResult = {
    home: text(found.win ?? found.home),
    draw: text(found.drawn ?? found.draw),
    away: text(found.lost ?? found.away),
  }
  const isKnown = text(tui) !== NEVER_MET && Object.values(shares).some(share => number(share))
  return {
    name,
    shares: isKnown ? shares : undefined,
    favours: text(tui)
      .split(',')
      .flatMap(code => (code === '' ? [] : (outcomeOf(code) ?? []))),
  }
}
const readFactors = (it: {
  readonly [Name in 'cross' | 'status' | 'win_lost' | 'radio' | 'Trade']?: FactorWire
}) => [
  readFactor('交锋', it.cross),
  readFactor('状态', it.status),
  readFactor('主客', it.win_lost),
  readFactor('赔率', it.radio),
  readFactor('人气', it.Trade),
]
export type Factor = ReturnType<typeof readFactors>[number]
export const getFactors = (MatchID: string) =>
  askMethod('mc.data.schedule.getExtra', { MatchID, sportsId: 1 }, readFactors)
