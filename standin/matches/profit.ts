/*
 * Answers two requests about one match: where the money on it goes, and which result several
 * factors favour. Both start from `chances`, the probabilities hidden in the match's odds.
 * `stirred` bends these at random to stand for what people bet or for another factor, and
 * `percents` turns shares into whole numbers. Just the comparison of past meetings rests on
 * earlier results, which it gets through `nearby` and `resultFor`. The random parts are named
 * after the match, so `money` and `factors` don't disturb each other's draws.
 */
import type { ByResult } from '../../src/matches/api'
import type { FactorWire, getFactors, getMoney, MoneyWire } from '../../src/matches/profit/api'
import type { Area, AnswerOf, Request } from '../answer'
import type { Random } from '../world/random'
import { matchOf } from './common'
import { nearby, plays, resultFor } from './past'

/**
 * The order is home, draw, away throughout. Lookups by index, the codes 3, 1, 0 and `byResult`
 * depend on it.
 */
type Three = readonly [number, number, number]
const byResult = <T>([home, draw, away]: readonly [T, T, T]): ByResult<T> => ({ home, draw, away })

/** How likely each result is, by the lottery's own odds. */
function chances({ odds }: ReturnType<typeof matchOf>): Three {
  // The inverse prices add up to more than 1 when the odds hold a margin, so they are scaled to 1.
  // Odds of 2.00, 3.20 and 4.00 give 0.5, 0.3125 and 0.25, with a sum of 1.0625, and so about
  // 0.47, 0.29 and 0.24.
  const parts = odds.SportteryNWDL.map(price => 1 / Number(price))
  const sum = parts.reduce((total, part) => total + part, 0)
  const [home = 0, draw = 0, away = 0] = parts.map(part => part / sum)
  return [home, draw, away]
}

/**
 * The last share is what remains, so the three add up to 100. For 0.336, 0.336 and 0.328, rounding
 * each would give 101; this gives 34, 34 and 32.
 */
const percents = (shares: Three): Three => {
  const [home, draw] = shares.map(share => Math.round(share * 100)) as [number, number, number]
  return [home, draw, 100 - home - draw]
}
function stirred([home, draw, away]: Three, random: Random): Three {
  const parts = [home, draw, away].map(part => part * random.between(0.7, 1.4))
  const sum = parts.reduce((total, part) => total + part, 0)
  return parts.map(part => part / sum) as unknown as Three
}

function money(request: Request): AnswerOf<typeof getMoney> {
  const match = matchOf(request)
  const random = request.world.random.part(`money/${match.id}`)
  const fair = chances(match)
  const odds = byResult(match.odds.SportteryNWDL as unknown as readonly [string, string, string])
  const block = (sum: number) => {
    const shares = stirred(fair, random)
    const amounts = shares.map(share => Math.round(share * sum)) as unknown as Three
    // Summed from the rounded amounts rather than taken from `sum`, so the total shown matches its
    // three parts.
    const total = amounts[0] + amounts[1] + amounts[2]
    // What is left of the total if this result comes in and its bets are paid at 0.92 divided by
    // its chance. With 1000 in all and a chance of 0.5, an amount of 500 leaves 80 and one of 600
    // leaves -104.
    const won = amounts.map((amount, at) =>
      Math.round(total - (amount * 0.92) / (fair[at as 0 | 1 | 2] || 1)),
    ) as unknown as Three
    // Above 0 when a result draws more than its fair share: 0.55 against a chance of 0.5 gives 16.
    const heat = shares.map((share, at) =>
      Math.round((share / (fair[at as 0 | 1 | 2] || 1) - 1) * 160),
    ) as unknown as Three
    const common: MoneyWire = {
      WinLost: byResult(won),
      hot: random.whole(1, 24),
      win: random.whole(1, 24),
      HotCold: byResult(heat),
      Per: byResult(percents(shares)),
    }
    return { common, amounts, total }
  }
  const exchange = block(random.whole(300, 9000) * 1000)
  const saved = block(random.whole(80, 900) * 1000)
  const votes = block(random.whole(900, 30_000))
  const texts = byResult<Three[number]>(exchange.amounts)
  return {
    wdlTrade: {
      ...exchange.common,
      sumMoney: exchange.total.toLocaleString('en-US'),
      'all-odds': odds,
      'all-trade': {
        home: texts.home.toLocaleString('en-US'),
        draw: texts.draw.toLocaleString('en-US'),
        away: texts.away.toLocaleString('en-US'),
      },
      help: { entity_id: 9001, entity_type: 'Info_News' },
    },
    jcTrade: {
      ...saved.common,
      sumMoney: saved.total,
      Odds: odds,
      Amount: byResult(saved.amounts),
      help: { entity_id: 9002, entity_type: 'Info_News' },
    },
    popu: {
      ...votes.common,
      sumBet: votes.total,
      Odds: odds,
      bet: byResult(votes.amounts),
      help: { entity_id: 9003, entity_type: 'Info_News' },
    },
    win99: byResult(percents(fair)),
    statement: {
      betfaScale: `必发交易量集中在${['主胜', '平局', '客胜'][exchange.amounts.indexOf(Math.max(...exchange.amounts))]}，与99家赔率基本一致。`,
      jcScale: '竞彩保存量与赔率概率偏差不大，未见异常。',
      winLost: '庄家在热门选项上承受压力，注意防冷。',
    },
  }
}

/**
 * Lists each result within four points of the highest, so 40, 37 and 23 give "3,1". The shares
 * must be percentages; with fractions, all three would lie within the margin.
 */
const best = (shares: Three) =>
  ['3', '1', '0'].filter((_, at) => (shares[at as 0 | 1 | 2] ?? 0) >= Math.max(...shares) - 4).join(',')

function factors(request: Request): AnswerOf<typeof getFactors> {
  const match = matchOf(request)
  const { world } = request
  const random = world.random.part(`factors/${match.id}`)
  const fair = chances(match)
  const factor = (shares: Three): FactorWire => ({
    win: shares[0],
    drawn: shares[1],
    lost: shares[2],
    tui: best(shares),
  })
  const meetings = nearby(world, match, other => plays(match.home)(other) && plays(match.away)(other), 6)
  // Results are counted from the side of this match's home team, wherever the earlier match was
  // played. Three wins, two draws and a defeat give 50, 33 and 17 after `percents`.
  const met = [3, 1, 0].map(
    code => meetings.filter(other => resultFor(match.home, other) === code).length / (meetings.length || 1),
  )
  const odds = percents(fair)
  // Without meetings the three shares are 0, and `percents` would turn them into 0, 0 and 100, a
  // certain defeat. That case therefore gets a record of its own.
  return {
    cross: meetings.length
      ? factor(percents(met as unknown as Three))
      : { win: 0, drawn: 0, lost: 0, tui: '暂无交锋' },
    status: factor(percents(stirred(fair, random))),
    win_lost: factor(percents(stirred(fair, random))),
    radio: { home: odds[0], draw: odds[1], away: odds[2], tui: best(odds) },
    Trade: factor(percents(stirred(fair, random))),
  }
}

export const profit = {
  'mc.data.exchanges.getexchanges': money,
  'mc.data.schedule.getExtra': factors,
} satisfies Area
