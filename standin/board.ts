import type * as api from '../src/board/api'
import type { getBoardLines } from '../src/tickets/api'
import { needUser, pageOf, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { traitOf } from './people'
import { boardOf, type Entry } from './people/board'
import { relationOf } from './posts/relation'
import { savedLines } from './spread'
import { recordOf } from './tickets/record'
import type { World } from './world'
import { DAY, dayOf } from './world/time'
import type { User } from './world/users'

const sum = (buyers: Entry['buyers']) => [...buyers.values()].reduce((total, times) => total + times, 0)

/** What both the board and the ticket's own page tell. */
function boardRecord({ id, owner, ticket, bonus, buyers }: Entry, world: World) {
  const record = recordOf(ticket, world)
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
const history = (owner: User, length: number) =>
  Array.from({ length }, (_, at) => ((Number(owner.id) + at * at + 3) * 5) % 3)

function hotTickets(request: Request): AnswerOf<typeof api.getHotTickets> {
  const { world, params } = request
  const tickets = boardOf(world)
    .entries.filter(({ ticket }) => !recordOf(ticket, world).ProjectStatus)
    .map(entry => {
      const { record, told } = boardRecord(entry, world)
      const { owner, open } = entry
      const stars = 1 + traitOf(owner, 5)
      return {
        ...told,
        user_name: owner.name,
        user_img: owner.avatar,
        prevRank: `上周盈利榜第${1 + traitOf(owner, 30)}名`,
        user_star: `<span style="color:#e8a33d">${'★'.repeat(stars)}</span>`,
        manner_cn: `${record.LotteryTypeCN} ${record.wager?.length}场 ${record.subType}`,
        open_status: open === 'yes' ? 'yes' : 'no',
        buyhistory: history(owner, 10),
      }
    })
  const by = (value: (ticket: (typeof tickets)[number]) => number) =>
    tickets.toSorted((a, b) => value(b) - value(a))
  const orders: Readonly<Record<string, () => typeof tickets>> = {
    return: () => by(({ huibao }) => Number.parseInt(huibao)),
    new: () => tickets,
    hot: () => by(({ wager_buy_count }) => wager_buy_count),
  }
  const sorted = orders[params.sort || 'hot']?.()
  return { list: pageOf(sorted ?? [], request), sort_list: SORTS }
}

function findEntry({ world, params }: Request): Entry {
  const entry = boardOf(world).find(params.wager_id, params.wager_owner_id)
  if (!entry) throw refuse(2, '选单不存在')
  return entry
}
function sharedTicket(request: Request): AnswerOf<typeof api.getSharedTicket> {
  const entry = findEntry(request)
  const { record, money, told } = boardRecord(entry, request.world)
  const isOver = record.ProjectStatus === 'End'
  const { owner, open, promotion } = entry
  return {
    ...record,
    ...told,
    userName: owner.name,
    open,
    promotion,
    wager_money: money,
    prize: isOver ? Number(record.prize) || 0 : -1,
    stat: [{ desc: record.prizeTimeCn ?? '' }, { desc: '开奖后1小时派奖' }],
    user_history: { prize_str: traitOf(owner, 5) ? '近10单盈利6单' : '', betList: history(owner, 10) },
  }
}
function ownPart(request: Request): AnswerOf<typeof api.getOwnPart> {
  const entry = findEntry(request)
  const { record, money } = boardRecord(entry, request.world)
  const times = entry.buyers.get(needUser(request).id) ?? 0
  const isOver = record.ProjectStatus === 'End'
  return { total_money: times * money, raw_prize: isOver ? (Number(record.prize) || 0) * times : -1 }
}

function share(request: Request): AnswerOf<typeof api.shareTicket> {
  const user = needUser(request)
  const { world, params } = request
  const ticket = world.tickets.get(params.lottery_id ?? '')
  if (!ticket || ticket.userId !== user.id) throw refuse(8, '方案不存在')
  if (recordOf(ticket, world).GoodsStat !== 'on') throw refuse(-3, '已截止')
  const { open = 'sold', mc_bonus, promotion = '' } = params
  const { id } = boardOf(world).add(ticket, open, Number(mc_bonus), promotion)
  return { wager_id: id, user_id: user.id }
}

const ranked = (world: World, viewer: string | undefined, skipped: number) =>
  world.users.experts.slice(skipped).map((owner, at) => ({
    owner,
    relation: relationOf(world.users.byId(viewer), owner),
    prize: (Math.round(86420 / (at + 1 + skipped / 3)) / 10).toFixed(2),
  }))

function weekRanking({ world, params }: Request) {
  const weeks = Array.from({ length: 5 }, (_, back) => {
    const last = new Date(world.now.getTime() - back * 7 * DAY)
    const first = new Date(last.getTime() - 6 * DAY)
    return [dayOf(first).slice(5), dayOf(last).slice(5), '', '', String(202651 - back)]
  })
  const back = Math.max(
    0,
    weeks.findIndex(week => week[4] === params.week),
  )
  const list = ranked(world, params.owner_id, back).map(({ owner, relation, prize }, at) => ({
    rank: at + 1,
    user_id: owner.id,
    user_name: owner.name,
    wager_count: 18 - at,
    profit_money: prize,
    relation,
  }))
  return { dateList: weeks, list }
}
const dayRanking = ({ world, params }: Request) =>
  reply({
    list: ranked(world, params.owner_id, 2).map(({ owner, relation, prize }) => ({
      user_name: owner.name,
      wager_owner_id: owner.id,
      wager_prize: prize,
      relation,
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
