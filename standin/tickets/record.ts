import { getNameByType } from '../../src/lotteries/lotteries'
import type { MatchRecord, TicketRecord } from './told'
import type { World } from '../world'
import { sharedId, type Ticket } from '../world/tickets'
import { at, MINUTE, timeText } from '../world/time'
import { foreignRecord, isForeign } from './foreign'
import { numbersRecord } from './numbers'
import { rangeOf } from './prize'
import { handedIn, isSports, pickedOf, sportsRecord } from './sports'
import { stepsOf, storeOf, submissionsOf } from './submissions'

/** What the servers call otherwise than the app. */
const NAMES: Readonly<Record<string, string>> = { SuperLotto: '千万大乐透', WL: '胜负过关' }

const passText = (passType: string) =>
  passType
    .split(',')
    .map(pass => (pass === '1_1' ? '单关' : pass.replace('_', '串')))
    .join(' ')

/** A ticket as the servers tell it: what was picked, and whatever has become of it by now. */
export function recordOf(ticket: Ticket, world: World): TicketRecord {
  const { id, lotteryType, multiple, sent } = ticket
  const read = isForeign(ticket) ? foreignRecord : isSports(ticket) ? sportsRecord : numbersRecord
  const own = read(ticket, world)
  const isOver = own.showTest === 2
  const submission = submissionsOf(world).get(id)
  const endsAt = own.EndTime ?? timeText(ticket.madeAt)
  return {
    ProjectID: id,
    WagerID: id,
    db_wager_id: lotteryType.startsWith('Sporttery') ? sharedId(ticket) : '0',
    SponsorID: ticket.userId,
    ChannelId: '9',
    LotteryType: lotteryType,
    LotteryTypeCN: NAMES[lotteryType] ?? getNameByType(lotteryType),
    lotteryNo: ticket.lotteryNo,
    subType: passText(ticket.passType),
    EndTime: endsAt,
    money: ticket.money,
    mulit: multiple,
    is_depute: submission ? 1 : 0,
    mc_bonus: '0%',
    ProjectStatus: isOver ? 'End' : '',
    GoodsStat: endsAt > timeText(world.now) ? 'on' : 'off',
    lottDetail: submission ? stepsOf(ticket, world, isOver) : [],
    ShowWagerUser: 'N',
    Sportterytools: sent.LotteryTool ?? '',
    openUrl: `/web/project/${id}`,
    ShareUrl: `/m/share/${id}`,
    WagerCount: ticket.money / 2 / multiple,
    pair: sent.LotteryTool === '1' ? { detail_array: pairsOf(own) } : undefined,
    ...own,
    ...(isSports(ticket) && prizesOf(ticket, world, isOver)),
  }
}

/** What a ticket on matches may win or has won: a store prints the odds with which it was handed in. */
function prizesOf(ticket: Ticket, world: World, isOver: boolean): Partial<TicketRecord> {
  const latest = rangeOf(ticket, pickedOf(ticket, world), world)
  const first = rangeOf(ticket, handedIn(ticket, world), world)
  const isPrinted = storeOf(ticket, world)?.status === 'receive'
  const won = isOver ? (isPrinted ? first : latest).MaxBouns : 0
  return {
    PrizeTest: latest,
    processPrizeTest: first,
    ...(isPrinted && { dealPrizeTest: first }),
    prize: won > 0 ? won.toFixed(2) : '',
  }
}

/** When the money for a ticket or a note is paid, if that has been: in the morning after its sale has ended. */
export function payday({ id }: { id: string }, ended: string | undefined, world: World): Date | undefined {
  const morning = at(new Date(`${ended}+08:00`), '09:10', 1)
  const paid = new Date(morning.getTime() + (Number(id) % 50) * MINUTE)
  return paid <= world.now ? paid : undefined
}

/** What a ticket has won, once it is paid. */
export function payoutOf(ticket: Ticket, world: World): { yuan: number; at: Date } | undefined {
  const { prize, EndTime } = recordOf(ticket, world)
  const paid = Number(prize) > 0 && payday(ticket, EndTime, world)
  return paid ? { yuan: Number(prize), at: paid } : undefined
}

/** Each match of a guess-one-match ticket with the others that it was paired with. */
function pairsOf({ wager = [] }: Partial<TicketRecord>) {
  const matches = wager as readonly MatchRecord[]
  return Object.fromEntries(
    matches.map(match => [
      match.MatchOrder,
      matches
        .filter(other => other !== match)
        .map(({ HomeName, AwayName }, at) => ({
          matchs: `${match.HomeName}胜 + ${HomeName} VS ${AwayName} 胜`,
          multiples: 3 - (at % 3),
          jiangj: (23.4 + at).toFixed(2),
        })),
    ]),
  )
}
