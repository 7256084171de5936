/*
 * Reads the picks of number lottery tickets, prices them and tells their part of the ticket's
 * record. Picks come as URI-encoded JSON or as plain text with one line for each row, and both the
 * price and the record decode them before looking at the form. For the record, the ticket's draw
 * is looked up by its period, and the lines are matched against it once its time has come.
 */
import type { NumberCode } from '../../src/lotteries/lotteries'
import { computeCombineNum } from '../../src/rules/combinations'
import { drawnAbout, type NumberLine, type PrizeLevel, type TicketRecord } from './told'
import type { World } from '../world'
import { two, type Draw } from '../world/draws'
import { winsOf } from '../results/wins'
import type { Ticket } from '../world/tickets'
import { timeText } from '../world/time'

/**
 * The table of prize levels doubles as the list of known lotteries. It is declared further down,
 * so this must not be called while the module is still loading.
 */
const isNumberLottery = (code: string): code is NumberCode => code in levels

/** One line as the app writes it: "|[胆:03,08]01,05|09", "复式|12;3;4" or "01$03,05". */
function lineOf(text: string): NumberLine {
  // What stands before the first bar is the play or nothing, and is dropped; "01$03,05" has no bar
  // and stays whole.
  const zones = text.split('|').slice(text.includes('|') ? 1 : 0)
  return zones.map(zone => {
    // "[胆:03,08]01,05" becomes "03,08$01,05" and then 03, 08$01 and 05, while a zone with
    // semicolons stays one piece.
    const plain = zone.replace(/^\[胆:(.*?)\]/, '$1$')
    return plain.includes(';') ? [plain] : plain.split(',')
  })
}

/** The lines of a ticket, each with the play that it names ("组6复式"). */
function linesOf({ picks }: Ticket): { text: string; play: string }[] {
  const text = decodeURIComponent(picks)
  const texts = text.startsWith('[')
    ? (JSON.parse(text) as Record<string, { wager: string }>[]).flatMap(line =>
        Object.values(line).map(({ wager }) => wager),
      )
    : text.split('\n')
  // "组6复式|…" gives the play 组6; a line that starts with 复式, or lacks it, gives ''.
  return texts.map(text => ({ text, play: /^(.*?)复式\|/.exec(text)?.[1] ?? '' }))
}

/** As many as the ticket says; the quick lottery's plain text says it by the play and the numbers of each line. */
function betsIn(text: string, play: string): number {
  if (text.startsWith('[')) {
    const lines = JSON.parse(text) as Record<string, { wc: string | number }>[]
    return lines.flatMap(line => Object.values(line)).reduce((sum, { wc }) => sum + Number(wc), 0)
  }
  return text.split('\n').reduce((sum, line) => {
    // Reversed, the other numbers come first whether or not there are bankers before a $.
    const [others = '', bankers = ''] = line.split('$').toReversed()
    const sure = bankers ? bankers.split(',').length : 0
    // The digits after the play's first letter say how many numbers make a bet, and bankers fill
    // some of these places. With 'R3', "02$04,06,08,11" leaves 2 to choose from 4, which is 6
    // bets.
    return sum + computeCombineNum(others.split(',').length, Number(play.slice(1)) - sure)
  }, 0)
}
/** Yuan, for a multiple of 1. */
export const numbersPrice = (picks: string, play = 'P') =>
  betsIn(decodeURIComponent(picks), play) * (play === 'PA' ? 3 : 2)

const TWO_DIGITS = ['SSQ', 'SuperLotto', 'GDSYY']
function resultOf({ lottery, zones }: Draw): string[][] {
  const texts = zones.map(zone =>
    zone.map(number => (TWO_DIGITS.includes(lottery) ? two(number) : String(number))),
  )
  // The zones of P7 are told as a single row; the other lotteries keep theirs apart.
  return lottery === 'P7' ? [texts.flat()] : texts
}

const level = (levelCn: string, condition: string, prizeCn: string, appendPrizeCn = ''): PrizeLevel => ({
  levelCn,
  nameCn: levelCn,
  condition,
  prizeCn,
  appendPrizeCn,
})
/**
 * These amounts are texts to show. What a ticket wins comes from winsOf, so a change here leaves
 * the prize as it was.
 */
const levels: Readonly<Record<NumberCode, readonly PrizeLevel[]>> = {
  SSQ: [
    level('一等奖', '6红+1蓝', '最高1000万元'),
    level('二等奖', '6红', '浮动奖'),
    level('三等奖', '5红+1蓝', '3000元'),
    level('四等奖', '5红或4红+1蓝', '200元'),
    level('五等奖', '4红或3红+1蓝', '10元'),
    level('六等奖', '1蓝', '5元'),
  ],
  SuperLotto: [
    level('一等奖', '5+2', '最高1000万元', '最高800万元'),
    level('二等奖', '5+1', '浮动奖', '浮动奖80%'),
    level('三等奖', '5+0', '10000元', '不参与'),
    level('四等奖', '4+2', '3000元', '不参与'),
    level('五等奖', '4+1', '300元', '不参与'),
  ],
  P3: [
    level('直选', '三位按位相同', '1040元'),
    level('组三', '有两位相同，顺序不限', '346元'),
    level('组六', '三位不同，顺序不限', '173元'),
  ],
  '3D': [
    level('单选', '三位按位相同', '1040元'),
    level('组三', '有两位相同，顺序不限', '346元'),
    level('组六', '三位不同，顺序不限', '173元'),
  ],
  P5: [level('一等奖', '五位按位相同', '100000元')],
  P7: [level('一等奖', '七位按位相同', '最高500万元'), level('六等奖', '后区相同', '5元')],
  GDSYY: [level('任选五', '选中全部5个号码', '540元'), level('任选三', '选中3个号码', '19元')],
}
const PLAYS: Readonly<Record<string, string>> = { P: '直选', C: '组选' }

/**
 * For a multiple of 1; the caller multiplies.
 */
const wonBy = (draw: Draw, text: string, play: string) =>
  winsOf(draw, text, play).reduce((sum, { yuan, bets }) => sum + yuan * bets, 0)

/** What the record tells of the lines, the draw and the prize of a ticket. */
export function numbersRecord(ticket: Ticket, world: World): Partial<TicketRecord> {
  const { lotteryType, lotteryNo, sent, multiple } = ticket
  if (!isNumberLottery(lotteryType)) return {}
  const draw = world.draws.byNo(lotteryType, lotteryNo)
  if (!draw) return {}
  // A draw counts as over from the very moment it is drawn. Its numbers exist before that, so the
  // result has to be held back below.
  const isOver = draw.drawnAt <= world.now
  const lines = linesOf(ticket)
  const wager = lines.map(({ text }) => lineOf(text))
  const result = resultOf(draw)
  const { WagerType = 'P' } = sent
  // The multiple applies to the sum of the lines: wins of 5 and 10 yuan at a multiple of 3 make
  // 45, told as '45.00'.
  const won = isOver ? lines.reduce((sum, { text }) => sum + wonBy(draw, text, WagerType), 0) * multiple : 0
  return {
    wager,
    optimize: lines.map(({ play }) => play),
    wagerType: WagerType,
    subType: PLAYS[WagerType] ?? '',
    result: isOver ? result : undefined,
    showTest: isOver ? 2 : 0,
    prize: won > 0 ? won.toFixed(2) : '',
    PrizeTest: levels[lotteryType],
    EndTime: timeText(draw.closes),
    prizeTimeCn: drawnAbout(draw.drawnAt),
  }
}
