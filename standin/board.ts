/*
 * Answers the app's requests about tickets shared on a board: the list, one ticket's page, a
 * user's own part in it, sharing a ticket, and rankings by profit. Entries come from
 * boardOf(world), and boardRecord turns one into the fields that the list and the page have in
 * common. Both rankings, and the place last week shown in the list, go through gainers, which
 * works them out from the experts' bets at each request. What share adds to the board is looked up
 * later by wager id and owner id through findEntry.
 */
import type * as api from '../src/board/api'
import type { getBoardLines } from '../src/tickets/api'
import { needUser, pageOf, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { boardOf, type Entry } from './people/board'
import { formOf, rankOf } from './people/results'
import { relationOf } from './posts/relation'
import { savedLines } from './spread'
import { recordOf } from './tickets/record'
import type { World } from './world'
import { DAY, dayOf } from './world/time'
import type { User } from './world/users'

/**
 * The map holds how many times each buyer took the ticket, so buyers with 3 and 5 times make 8
 * here while buyers.size stays 2. The starting 0 lets an entry without buyers come to 0 instead of
 * throwing.
 */
const sum = (buyers: Entry['buyers']) => [...buyers.values()].reduce((total, times) => total + times, 0)

/** What both the board and the ticket's own page tell. */
function boardRecord({ id, owner, ticket, bonus, buyers }: Entry, world: World) {
  const record = recordOf(ticket, world)
  // PrizeTest may be absent or lack MaxBouns, and then the return is told as 0%. With a MaxBouns
  // of 250 on a ticket of 100, huibao becomes 250%.
  const prizes = record.PrizeTest && 'MaxBouns' in record.PrizeTest ? Number(record.PrizeTest.MaxBouns) : 0
  const money = Number(record.money)
  return {
    record,
    money,
    told: {
      wager_id: id,
      wager_owner_id: owner.id,
      mc_bonus: bonus ? `盈利提成${bonus}%` : '',
      huibao: `${Math.round((prizes / money) * 100)}%`,
      wager_buy_count: buyers.size,
      wager_buy_money: sum(buyers) * money,
    },
  }
}

const SORTS = [
  { type: 'hot', str: '人气', default: 1 },
  { type: 'return', str: '预期回报' },
  { type: 'new', str: '最新' },
]
/** How his last ones came off: 2 with a profit, 1 with less, 0 lost. */
const history = (owner: User, world: World) =>
  formOf(owner, world)
    .bets.slice(0, 10)
    .map(({ stake, back }) => (back > stake ? 2 : back ? 1 : 0))

function hotTickets(request: Request): AnswerOf<typeof api.getHotTickets> {
  const { world, params } = request
  // Worked out once before the loop, since it goes through the bets of all experts.
  const lastWeek = weekAgo(world, 1)
  const tickets = boardOf(world)
    .entries.filter(({ ticket }) => !recordOf(ticket, world).ProjectStatus)
    .map(entry => {
      const { record, told } = boardRecord(entry, world)
      const { owner, open } = entry
      // One star for each 20 begun: a rank value of 40 gives 2 stars, 41 gives 3.
      const stars = Math.ceil(rankOf(owner, world) / 20)
      // findIndex gives -1 for an owner who gained nothing that week, so place becomes 0, which
      // reads as not ranked. Owners are compared as objects, not by id.
      const place = lastWeek.findIndex(gainer => gainer.owner === owner) + 1
      return {
        ...told,
        user_name: owner.name,
        user_img: owner.avatar,
        prevRank: place ? `上周盈利榜第${place}名` : '上周未上榜',
        user_star: `<span style="color:#e8a33d">${'★'.repeat(stars)}</span>`,
        manner_cn: `${record.LotteryTypeCN} ${record.wager?.length}场 ${record.subType}`,
        open_status: open === 'yes' ? 'yes' : 'no',
        buyhistory: history(owner, world),
      }
    })
  // Sorts a copy, largest value first. Equal values keep the order the board gave them.
  const by = (value: (ticket: (typeof tickets)[number]) => number) =>
    tickets.toSorted((a, b) => value(b) - value(a))
  // Functions rather than ready lists, so that only the order asked for is sorted. parseInt reads
  // the number before the percent sign, and new leaves the board's own order as it is.
  const orders: Readonly<Record<string, () => typeof tickets>> = {
    return: () => by(({ huibao }) => Number.parseInt(huibao)),
    new: () => tickets,
    hot: () => by(({ wager_buy_count }) => wager_buy_count),
  }
  // A missing or empty sort means hot. A name that is not in the table, such as old, leaves
  // undefined here and ends as an empty list.
  const sorted = orders[params.sort || 'hot']?.()
  return { list: pageOf(sorted ?? [], request), sort_list: SORTS }
}

/**
 * Throws when there is no such entry, so the callers can use the result without a check.
 */
function findEntry({ world, params }: Request): Entry {
  const entry = boardOf(world).find(params.wager_id, params.wager_owner_id)
  if (!entry) throw refuse(2, '选单不存在')
  return entry
}
function sharedTicket(request: Request): AnswerOf<typeof api.getSharedTicket> {
  const entry = findEntry(request)
  const { record, money, told } = boardRecord(entry, request.world)
  // Until the ticket has ended the prize is told as -1, which keeps not yet known apart from 0, an
  // ended ticket that won nothing.
  const isOver = record.ProjectStatus === 'End'
  const { owner, open, promotion } = entry
  // Up to ten codes, of which only a 2 counts as a profit: 2, 1, 0, 2 is told as two out of four.
  // Without any bets the sentence stays empty.
  const last = history(owner, request.world)
  return {
    ...record,
    ...told,
    userName: owner.name,
    open,
    promotion,
    wager_money: money,
    prize: isOver ? Number(record.prize) || 0 : -1,
    stat: [{ desc: record.prizeTimeCn ?? '' }, { desc: '开奖后1小时派奖' }],
    user_history: {
      prize_str: last.length ? `近${last.length}单盈利${last.filter(code => code === 2).length}单` : '',
      betList: last,
    },
  }
}
function ownPart(request: Request): AnswerOf<typeof api.getOwnPart> {
  const entry = findEntry(request)
  const { record, money } = boardRecord(entry, request.world)
  // Buyers are keyed by user id. Someone who bought nothing has 0 times, hence a total of 0.
  const times = entry.buyers.get(needUser(request).id) ?? 0
  const isOver = record.ProjectStatus === 'End'
  // The record's prize is for the ticket taken once, so 120.5 taken twice pays 241.
  return { total_money: times * money, raw_prize: isOver ? (Number(record.prize) || 0) * times : -1 }
}

function share(request: Request): AnswerOf<typeof api.shareTicket> {
  const user = needUser(request)
  const { world, params } = request
  const ticket = world.tickets.get(params.lottery_id ?? '')
  // Another user's ticket gets the same refusal as one that does not exist, so the answer does not
  // tell which it was.
  if (!ticket || ticket.userId !== user.id) throw refuse(8, '方案不存在')
  if (recordOf(ticket, world).GoodsStat !== 'on') throw refuse(-3, '已截止')
  // The default sold goes to the ticket's page unchanged, but hotTickets tells anything other than
  // yes as no.
  const { open = 'sold', mc_bonus, promotion = '' } = params
  const { id } = boardOf(world).add(ticket, open, Number(mc_bonus), promotion)
  return { wager_id: id, user_id: user.id }
}

/** Who has gained by what he bet from one time to another, the most first. */
const gainers = (world: World, from: Date, to: Date) =>
  world.users.experts
    .map(owner => {
      // The start belongs to the span and the end does not, so a bet made exactly between two
      // weeks counts in the later one only.
      const bets = formOf(owner, world).bets.filter(({ madeAt }) => madeAt >= from && madeAt < to)
      const back = bets.reduce((sum, bet) => sum + bet.back, 0)
      // Starts from what came back and takes off each stake: 150 back on stakes of 100 and 20 is a
      // gain of 30.
      return { owner, count: bets.length, back, gain: bets.reduce((sum, { stake }) => sum - stake, back) }
    })
    .filter(({ gain }) => gain > 0)
    .toSorted((one, other) => other.gain - one.gain)
/**
 * Counts whole days back from the world's own clock, so spans begin at the present time of day,
 * not at midnight.
 */
const daysAgo = ({ now }: World, days: number) => new Date(now.getTime() - days * DAY)
/** The seven days up to this one, or those before them. */
const weekAgo = (world: World, weeks: number) =>
  gainers(world, daysAgo(world, 7 * weeks + 7), daysAgo(world, 7 * weeks))

function weekRanking({ world, params }: Request) {
  // Five rows, newest first, each with its first and last day, two empty cells and a key. The keys
  // run down from 202651 to 202647, and a request names its week by one of them.
  const weeks = Array.from({ length: 5 }, (_, back) => [
    dayOf(daysAgo(world, 7 * back + 6)).slice(5),
    dayOf(daysAgo(world, 7 * back)).slice(5),
    '',
    '',
    String(202651 - back),
  ])
  // An unknown or missing week gives -1, which is raised to 0, the newest week. Without that,
  // weekAgo would be asked for a span that lies in the future.
  const back = Math.max(
    0,
    weeks.findIndex(week => week[4] === params.week),
  )
  // May be undefined for an unknown id; relationOf then gives 0 for everyone in the list.
  const viewer = world.users.byId(params.owner_id)
  const list = weekAgo(world, back).map(({ owner, count, gain }, at) => ({
    rank: at + 1,
    user_id: owner.id,
    user_name: owner.name,
    wager_count: count,
    profit_money: gain.toFixed(2),
    relation: relationOf(viewer, owner),
  }))
  return { dateList: weeks, list }
}
/** What was bet the day before was won yesterday. */
const dayRanking = ({ world, params }: Request) =>
  reply({
    list: gainers(world, daysAgo(world, 3), daysAgo(world, 1)).map(({ owner, back }) => ({
      user_name: owner.name,
      wager_owner_id: owner.id,
      wager_prize: back.toFixed(2),
      relation: relationOf(world.users.byId(params.owner_id), owner),
    })),
  })

export default {
  'mc.wager.show.getHotWagerList': hotTickets,
  'mc.wager.show.getLineList': (request): AnswerOf<typeof getBoardLines> =>
    savedLines(findEntry(request).ticket, request.world),
  'mc.wager.show.getWagerInfo': sharedTicket,
  'mc.wager.wager.myWagerPrizeInfo': ownPart,
  'mc.wager.wager.getRandomPromotion': (request): AnswerOf<typeof api.getSharingTerms> => {
    needUser(request)
    return {
      promotion: '看好主队，小玩一手。',
      bonus_str: '本周晒单并盈利的用户，可参与晒单有奖。',
      openList: [
        { type: 'sold', str: '截止后公开' },
        { type: 'yes', str: '全部公开' },
        { type: 'no', str: '不公开' },
      ],
      mc_bonus_default: 5,
      mc_bonus: [0, 10],
      bonus: '5%',
    }
  },
  'mc.wager.wager.createWagerLotteryId': share,
  'mc.wager.show.rank': weekRanking,
  'mc.wager.show.getyesterdaywager': dayRanking,
} satisfies Area
