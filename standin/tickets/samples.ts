/*
 * Fills a world with demo tickets, from sports and number lotteries alike. Sports picks are built
 * from match results or, where there are none yet, from the favourites; number picks are written
 * from drawn numbers, or from altered ones for the losing ticket. A few open football tickets are
 * then reused for special cases such as spreads and store submissions. At the end every sample
 * gets a price and is stored, and its time is then corrected from its own record. The order of the
 * samples matters, as it sets their multiples and ages.
 */
import { spreadEvenly, spreadMoney } from '../spread'
import type { World } from '../world'
import { two, type Draw, type NumberLottery } from '../world/draws'
import { standing } from '../world/matches'
import type { Ticket } from '../world/tickets'
import { DAY, MINUTE } from '../world/time'
import { DEMO_MOBILE } from '../world/users'
import { FOREIGN_ENDED, foreignSamples, isForeign } from './foreign'
import { numbersPrice } from './numbers'
import { recordOf } from './record'
import { priceOf } from './prize'
import { isSports, pickedOf, samplePicks } from './sports'
import { submissionsOf, type Submission } from './submissions'

/**
 * What a sample leaves out gets a default in `addSamples`. `submission` is also filed separately,
 * under the id of the stored ticket.
 */
type Sample = Pick<Ticket, 'lotteryType' | 'lotteryNo' | 'picks'> &
  Partial<Ticket> & { submission?: Submission }

/** The matches of a day or an issue, by what tickets call them. */
interface Issue {
  no: string
  orders: readonly string[]
}
/** Great prizes lie so many periods back: longer than what a user's record goes by. */
const LONG = 60

/**
 * Lotteries that can share the same matches, ticket size and pass types.
 */
interface Sports {
  types: readonly string[]
  /** Matches of a ticket. */
  size: number
  passType: string
  over: Issue
  open: Issue
  /** Where a ticket wins that is worth more than others; `over` without it. */
  won?: Issue
}

/**
 * Orders become text because tickets name matches by text, while Beijing and the pools count in
 * numbers.
 */
const issue = (no: string, entries: readonly { order: string | number }[]): Issue => ({
  no,
  orders: entries.map(({ order }) => String(order)),
})

function sportsOf({ matches, beijing, pools, now }: World): Sports[] {
  const day = matches.day(-2)
  // Beijing's issue number is the day without its dashes and century: "2026-12-26" becomes
  // "261226".
  const lastBeijing = day.replaceAll('-', '').slice(2)
  const poolOrders = Array.from({ length: 14 }, (_, at) => ({ order: at + 1 }))
  // An issue can hold matches at different stages, so finished ones and those still on sale are
  // filtered apart.
  const single = {
    over: issue(
      lastBeijing,
      beijing.issue(lastBeijing).filter(({ match }) => standing(match, now).phase === 'over'),
    ),
    open: issue(
      beijing.no,
      beijing.issue().filter(({ match }) => match.closes > now),
    ),
  }
  // `won` reaches back 60 periods, while the losing ticket takes the recent issue in `over`.
  const pool = {
    over: issue(pools.past(2).at(-1)?.no ?? '', poolOrders),
    open: issue(pools.coming(1)[0]?.no ?? '', poolOrders),
    won: issue(pools.past(LONG).at(-1)?.no ?? '', poolOrders),
  }
  // The size of 5 also marks the group that gets a banker, and sizes from 9 up always start at the
  // first match; changing a size can therefore change more than the number of matches.
  return [
    {
      types: ['SportteryNWDL', 'SportteryWDL'],
      size: 5,
      passType: '4_1,5_1',
      over: issue(day, matches.on(day)),
      open: issue(matches.day(), matches.onSale()),
    },
    {
      types: ['SportteryScore', 'SportteryTotalGoals', 'SportteryHalfFull', 'SportterySoccerMix'],
      size: 2,
      passType: '2_1',
      over: issue(day, matches.on(day)),
      open: issue(matches.day(), matches.onSale()),
    },
    {
      types: ['SportteryBasketMix', 'SportteryHWL', 'SportteryBS'],
      size: 4,
      passType: '3_1',
      over: issue(day, matches.basketballOn(day)),
      open: issue(matches.day(), matches.basketballOnSale()),
    },
    { types: ['WDL', 'WL'], size: 3, passType: '3_1', ...single },
    { types: ['Score', 'TotalGoals'], size: 2, passType: '2_1', ...single },
    { types: ['ToTo'], size: 14, passType: '14_1', ...pool },
    { types: ['NineToTo'], size: 9, passType: '9_1', ...pool },
  ]
}

/** The matches by what their results paid: where one gets many right, the favourites have won. */
function byOdds(orders: readonly string[], issue: Pick<Ticket, 'lotteryType' | 'lotteryNo'>, world: World) {
  return orders
    .flatMap(order => {
      // A single order has index 0 in `samplePicks`, which gives one option of the lottery's first
      // play. For a finished match that is the right one, so the price found below is what the
      // result paid. Mixed lotteries are thus ranked by their first play alone.
      const picks = samplePicks(issue, [order], true, world)
      return pickedOf({ ...issue, picks, bankers: '' }, world).flatMap(({ offer, plays }) =>
        plays.map(({ play, chosen: [right = -1] }) => ({
          order,
          paid: Number(offer.odds[play.play]?.[right]),
        })),
      )
    })
    .toSorted((one, other) => one.paid - other.paid)
    .map(({ order }) => order)
}

/** Picks that were right, that were wrong, and of matches that are still to come. */
const sportsSamples = (world: World): Sample[] =>
  sportsOf(world).flatMap(({ types, size, passType, over, open, won = over }) =>
    types.flatMap((lotteryType, skip) =>
      [true, false, undefined].map(wins => {
        // `undefined` means undecided, so it has to be told apart from `false` before the winning
        // and losing cases.
        const { no: lotteryNo, orders } = wins === undefined ? open : wins ? won : over
        // Small tickets of one group start one match later for each lottery, so that they don't
        // all hold the same matches. The pools need the full run from the start.
        const start = size < 9 ? skip : 0
        // Winners are chosen from the lowest paid results up, then put back in match order, since
        // the slice would otherwise leave them sorted by odds.
        const picked = (wins ? byOdds(orders, { lotteryType, lotteryNo }, world) : orders)
          .slice(start, start + size)
          .toSorted((one, other) => Number(one) - Number(other))
        // Undecided tickets also ask for winning picks; without a result these become the
        // favourites.
        const picks = samplePicks({ lotteryType, lotteryNo }, picked, wins !== false, world)
        return { lotteryType, lotteryNo, picks, passType, bankers: size === 5 ? (picked[0] ?? '') : '' }
      }),
    ),
  )

/** Numbers that weren't drawn, after one that was. */
const others = (drawn: readonly number[], count: number) =>
  [
    ...drawn.slice(-1),
    ...Array.from({ length: 12 }, (_, at) => at + 1).filter(number => !drawn.includes(number)),
  ]
    .slice(0, count)
    .map(two)
/**
 * Returns one text for each line of a ticket. The list of bets beside it in `writings` must have
 * the same length and order, because the two are joined by index.
 */
type Write = (zones: readonly (readonly number[])[]) => readonly string[]

/** Lines of each number lottery, made from numbers as they were drawn, and how many bets are in each. */
const writings: readonly (readonly [NumberLottery, Write, bets: readonly number[], WagerType?: string])[] = [
  [
    'SSQ',
    ([red = [], blue = []]) => [
      `|${[...red.slice(0, 5), 33].map(two)}|${blue.map(two)}`,
      `|[胆:${red.slice(0, 2).map(two)}]${others(red, 5)}|${[...blue, 16].map(two)}`,
    ],
    [1, 10],
  ],
  [
    'SuperLotto',
    ([front = [], back = []]) => [
      `|${others(front, 6)}|${back.map(two)}`,
      `|[胆:${two(front[0] ?? 1)}]${others(front, 4)}|[胆:${two(back[0] ?? 1)}]${others(back, 2)}`,
    ],
    [6, 2],
    'PA',
  ],
  ['3D', ([digits = []]) => [`复式|${digits.map(digit => `${digit}${(digit + 4) % 10}`).join(';')}`], [8]],
  ['P3', ([digits = []]) => [`复式|${digits.join(';')}`], [1]],
  ['P3', ([digits = []]) => [`组6复式|${digits}`, `组3复式|[胆:${digits[0]}]7,8`], [1, 4], 'C'],
  ['P5', ([digits = []]) => [`复式|${digits.map(digit => `${digit}${(digit + 3) % 10}`).join(';')}`], [32]],
  [
    'P7',
    ([front = [], back = []]) => [
      `复式|${[...front.map((digit, at) => `${(digit + Number(at > 1)) % 10},${(digit + 5) % 10}`), `${back[0]},10`].join(';')}`,
    ],
    [128],
  ],
  ['GDSYY', ([row = []]) => [String(row.map(two)), `${two(row[0] ?? 1)}$${others(row, 5)}`], [1, 5], 'R5'],
]

/**
 * Moves each number to another one from 1 to 9: 4 becomes 5, 9 becomes 1 and 33 becomes 7. The
 * zones keep their lengths, so the same writer can be used.
 */
const shifted = ({ zones }: Draw) => zones.map(zone => zone.map(number => (number % 9) + 1))

const numberSamples = ({ draws }: World): Sample[] =>
  writings.flatMap(([lotteryType, write, bets, WagerType = 'P']) => {
    // The newest finished draw serves the losing ticket and, except for P5, the winning one too.
    const [past] = draws.past(lotteryType, 1)
    const coming = draws.current(lotteryType)
    // Its only prize is a great one.
    const won = lotteryType === 'P5' ? draws.past(lotteryType, 2 * LONG).at(-1) : past
    // Without a finished draw there is nothing to write from, so the lottery is left out
    // altogether.
    if (!past || !won) return []
    return [
      { no: won.no, zones: won.zones },
      { no: past.no, zones: shifted(past) },
      { no: coming.no, zones: coming.zones },
    ].map(({ no, zones }) => {
      const lines = write(zones)
      const isText = lotteryType === 'GDSYY'
      // `wc` is the number of bets in the line. In the second SSQ line two bankers leave 4 to
      // choose from 5 other reds, which is 5 ways; with 2 blues that makes 10.
      const entries = lines.map((wager, at) => ({ Common: { wc: bets[at] ?? 1, wager } }))
      return {
        lotteryType,
        lotteryNo: no,
        picks: isText ? lines.join('\n') : encodeURI(JSON.stringify(entries)),
        sent: { WagerType },
      }
    })
  })

/** A ticket for each way in which a store can have it, and for each tool that makes tickets. */
function specialSamples(world: World): Sample[] {
  // Only undecided tickets carry today's number here. They keep the order of `sportsOf`, so the
  // first three are SportteryNWDL, SportteryWDL and SportteryScore.
  const open = sportsSamples(world).filter(({ lotteryNo }) => lotteryNo === world.matches.day())
  const [first, second, third] = open
  const mixed = open.find(({ lotteryType }) => lotteryType === 'SportterySoccerMix')
  // The special tickets are made together or not at all, as each needs one of these as its base.
  if (!first || !second || !third || !mixed) return []
  // The spread sets its own stakes for the bets, so its price is taken from `MatchesDetail` and
  // replaces the one that `addSamples` works out.
  const spread = {
    bankers: '',
    multiple: 1,
    sent: spreadEvenly({ passType: '', ...mixed, bankers: '' }, 2, world),
  }
  const submission = { storeId: '2002', isGrab: false, withdrawals: 0 }
  // Tool "1" makes `recordOf` add the pairs of matches to the record, which is why that ticket has
  // single passes.
  return [
    { ...mixed, ...spread, money: spreadMoney(spread.sent.MatchesDetail) },
    { ...first, passType: '1_1', bankers: '', sent: { LotteryTool: '1' } },
    { ...second, submission: { ...submission, isWithdrawn: true, withdrawals: 3 } },
    { ...third, submission: { ...submission, isGrab: true } },
    { ...mixed, submission },
  ]
}

/** Gives the demo user a ticket of every lottery, won, lost and undecided, so that each can be looked at. */
export function addSamples(world: World) {
  const userId = world.users.byMobile(DEMO_MOBILE)?.id ?? ''
  const samples: Sample[] = [
    ...foreignSamples,
    ...numberSamples(world),
    ...sportsSamples(world),
    ...specialSamples(world),
  ]
  const submissions = submissionsOf(world)
  for (const [at, sample] of samples.entries()) {
    // Eight samples fall on a day and the last is the newest: with 80 of them the first is dated
    // 10 days back, the last 3 hours.
    const madeAt = new Date(world.now.getTime() - ((samples.length - at) / 8) * DAY)
    const multiple = (at % 5) + 1
    // Defaults come first so that a sample's own multiple, bankers or pass type wins.
    const ticket = { passType: '', bankers: '', multiple, ...sample }
    const money = isSports(ticket)
      ? priceOf(ticket, world)
      : multiple * (isForeign(ticket) ? 8 : numbersPrice(ticket.picks, ticket.sent?.WagerType))
    // `ticket` is spread last, so a sample that brings its own money or time keeps it.
    const added = world.tickets.add({ userId, manner: 0, sent: {}, madeAt, money, ...ticket })
    // The end of sale is known only from the record, which needs a stored ticket. The ticket
    // therefore goes in with a provisional time, then moves to before its closing or now,
    // whichever is earlier. Each step back in the list takes off 12 more minutes: with 40 samples
    // the first lies 8 hours before that moment.
    const { EndTime = '' } = recordOf(added, world)
    const closes = isForeign(added)
      ? FOREIGN_ENDED.getTime()
      : Date.parse(`${EndTime.replace(' ', 'T')}+08:00`)
    // Nobody makes a ticket after its sale.
    added.madeAt = new Date(Math.min(closes, world.now.getTime()) - (samples.length - at) * 12 * MINUTE)
    // The id exists only once the ticket has been added, so the submission can't be filed sooner.
    if (sample.submission) submissions.set(added.id, sample.submission)
  }
}
