import { getNameByType, lotteryOf } from '@/lotteries/lotteries'
import { wholeYuan } from '@/betting/ticket/money'
import { is } from '@/shell/requests/values'
import type { PrizeLevel, SportsPrize, TicketRecord } from './record'

/** How a sports ticket's prize is worked out depends on who runs the lottery. */
export type PrizeKind = 'bjsingle' | 'football' | 'basketball'

export function prizeKindOf({ LotteryType }: TicketRecord): PrizeKind | undefined {
  const group = lotteryOf(LotteryType)?.group
  return group === 'number' || group === 'pools' ? undefined : group
}

const sportsPrize = ({ PrizeTest }: TicketRecord) =>
  (PrizeTest && !Array.isArray(PrizeTest) ? PrizeTest : {}) as SportsPrize

/** What the ticket may win at most: at the odds of its submission once a store has it, else at the latest. */
const topPrize = (ticket: TicketRecord) =>
  (is(ticket.is_depute, 1) && ticket.processPrizeTest ? ticket.processPrizeTest : sportsPrize(ticket))
    .MaxBouns

/** A table of a prize sheet. A cell may cover several columns or rows. */
export interface Cell {
  text: string
  columns?: number
  rows?: number
}
export interface PrizeSheet {
  title: string
  head: readonly string[]
  rows: readonly (readonly (string | Cell)[])[]
  notes: readonly string[]
}

const NINETY_MINUTES = '彩果以比赛90分钟（含补时，不含加时赛和点球）比分为准；'
const BY_ODDS = '奖金 = 中奖选项赔率相乘×2×倍数，赔率按彩票上标注赔率为准；'
const notes: Readonly<Record<PrizeKind, readonly string[]>> = {
  football: [BY_ODDS, NINETY_MINUTES],
  basketball: [BY_ODDS, '篮彩大小分和让分盘口会变化，请按彩票上标注盘口为准；'],
  bjsingle: ['奖金 = 中奖选项开奖SP值相乘×2×倍数×0.65；', NINETY_MINUTES],
}

/** What a sports ticket may win, or has won, at the odds of several moments. */
function estimateSheet(
  ticket: TicketRecord,
  kind: PrizeKind,
  isSettled: boolean,
  withStore: boolean,
): PrizeSheet {
  const latest = sportsPrize(ticket)
  const unit = kind === 'basketball' ? '盘口算' : '算'
  const moments: readonly (readonly [string, SportsPrize | null | undefined])[] =
    kind === 'bjsingle'
      ? [[isSettled ? '开奖SP值数' : '最新SP值数', latest]]
      : [
          [`提交赔率${unit}`, ticket.processPrizeTest],
          [`接单赔率${unit}`, withStore ? ticket.dealPrizeTest : undefined],
          [`最新赔率${unit}`, latest],
        ]
  return {
    title: '',
    head: isSettled ? ['', '奖金', '存活注数'] : ['', '最低奖金', '最高奖金', '存活注数'],
    rows: moments.flatMap(([label, prize]) =>
      prize
        ? [
            [
              label,
              ...(isSettled ? [] : [wholeYuan(prize.MinBouns)]),
              wholeYuan(prize.MaxBouns),
              String(prize.SurvivalNum ?? ''),
            ],
          ]
        : [],
    ),
    notes: notes[kind],
  }
}

type Column = readonly [title: string, cell: (level: PrizeLevel) => string | undefined]
const LEVEL: Column = ['奖级', level => level.levelCn]
const PLAY: Column = ['玩法', level => level.nameCn]
const CONDITION: Column = ['中奖条件', level => level.condition]
const PRIZE: Column = ['奖金', level => level.prizeCn]

const byPlay = () => [PLAY, CONDITION, PRIZE]
const byLevel = (prize: string): Column[] => [LEVEL, CONDITION, [prize, level => level.prizeCn]]
const columns: Readonly<Partial<Record<string, (prize: string) => readonly Column[]>>> = {
  P3: byPlay,
  '3D': byPlay,
  X3D: byPlay,
  GDSYY: byPlay,
  P5: () => [LEVEL, CONDITION, PRIZE],
  P7: byLevel,
  ToTo: byLevel,
  NineToTo: byLevel,
  '7LC': byLevel,
  SSQ: byLevel,
  SuperLotto: prize => [
    LEVEL,
    CONDITION,
    [`普通投注\n${prize}`, level => level.prizeCn],
    [`追加投注\n${prize}`, level => level.appendPrizeCn],
  ],
}

/** The levels of a lottery with what wins them. */
function rulesSheet(ticket: TicketRecord, isSettled: boolean): PrizeSheet {
  const levels = Array.isArray(ticket.PrizeTest) ? (ticket.PrizeTest as readonly PrizeLevel[]) : []
  const shown = columns[ticket.LotteryType]?.(isSettled ? '最终奖金' : '最高奖金') ?? []
  return {
    title: `${getNameByType(ticket.LotteryType) || (ticket.LotteryTypeCN ?? '')}计奖规则`,
    head: shown.map(([title]) => title),
    rows: shown.length ? levels.map(level => shown.map(([, cell]) => cell(level) ?? '')) : [],
    notes: [],
  }
}

const both = (text: string): Cell => ({ text, columns: 2 })
const over = (text: string, rows: number): Cell => ({ text, rows })
const BACK = '选对后区'

/** The rules of 7-star, which are the same for every draw. */
const sevenStarSheet: PrizeSheet = {
  title: `${getNameByType('P7')}计奖规则`,
  head: ['奖级', '前区6位', '后区1位', '奖金'],
  rows: [
    ['一等奖', both('7个位置全部号码均选对'), '最高可中500万元'],
    ['二等奖', both('仅选对前区6个位置的号码'), '浮动奖'],
    ['三等奖', '选对任意5个位置的号码', BACK, '3000元'],
    [over('四等奖', 2), '任意5位按位相同', '', over('500元', 2)],
    ['任意4位按位相同', BACK],
    [over('五等奖', 2), '任意4位按位相同', '', over('30元', 2)],
    ['任意3位按位相同', BACK],
    [over('六等奖', 4), '任意3位按位相同', '', over('5元', 4)],
    ['任意2位按位相同', BACK],
    ['任意1位按位相同', BACK],
    [both('仅选对后区')],
  ],
  notes: [],
}

/** What the head of a ticket says about its prize, and the sheet behind it. */
export interface PrizeFigure {
  label: string
  yuan?: string
  sheet?: PrizeSheet
}
export function prizeFigure(ticket: TicketRecord, isOwnPage: boolean): PrizeFigure | undefined {
  const kind = prizeKindOf(ticket)
  const rules = (isSettled: boolean) =>
    isOwnPage && ticket.LotteryType === 'P7' ? sevenStarSheet : rulesSheet(ticket, isSettled)
  if (is(ticket.showTest, 0)) return { label: '计奖规则', sheet: rules(false) }
  if (is(ticket.showTest, 1))
    return {
      label: '最高奖金',
      yuan: wholeYuan(topPrize(ticket)),
      sheet: kind && estimateSheet(ticket, kind, false, isOwnPage),
    }
  if (!isOwnPage) return undefined
  const sheet = kind ? estimateSheet(ticket, kind, true, true) : rules(true)
  return ticket.prize
    ? { label: '预计奖金', yuan: wholeYuan(ticket.prize), sheet }
    : { label: '未中奖', sheet }
}
