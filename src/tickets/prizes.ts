import { getNameByType, lotteryOf, type ByNumberCode } from '@/lotteries/lotteries'
import { yuan } from '@/rules/money'
import type { PrizeLevel, PrizeRange, Ticket } from './ticket'

/** How a sports ticket's prize is worked out depends on who runs the lottery. */
type PrizeKind = 'bjsingle' | 'football' | 'basketball'

function prizeKindOf({ lottery }: Ticket): PrizeKind | undefined {
  const group = lotteryOf(lottery)?.group
  return group === 'number' || group === 'pools' ? undefined : group
}

/** A fraction is never rounded up. */
const whole = (money: number | undefined) => (money === undefined ? '--' : yuan(Math.trunc(money)))

/** What the ticket may win at most: at the odds of its submission once a store has it, else at the latest. */
const topPrize = ({ isSubmitted, prizes: { submitted, latest } }: Ticket) =>
  ((isSubmitted && submitted) || latest)?.most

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
  { prizes }: Ticket,
  kind: PrizeKind,
  isSettled: boolean,
  { hasStoreOdds }: PrizeView,
): PrizeSheet {
  const unit = kind === 'basketball' ? '盘口算' : '算'
  const moments: readonly (readonly [string, PrizeRange | false | undefined])[] =
    kind === 'bjsingle'
      ? [[isSettled ? '开奖SP值数' : '最新SP值数', prizes.latest]]
      : [
          [`提交赔率${unit}`, prizes.submitted],
          [`接单赔率${unit}`, hasStoreOdds && prizes.accepted],
          [`最新赔率${unit}`, prizes.latest],
        ]
  return {
    title: '',
    head: isSettled ? ['', '奖金', '存活注数'] : ['', '最低奖金', '最高奖金', '存活注数'],
    rows: moments.flatMap(([label, prize]) =>
      prize ? [[label, ...(isSettled ? [] : [whole(prize.least)]), whole(prize.most), prize.alive]] : [],
    ),
    notes: notes[kind],
  }
}

type Column = readonly [title: string, cell: (level: PrizeLevel) => string]
const LEVEL: Column = ['奖级', ({ name }) => name]
const PLAY: Column = ['玩法', ({ play }) => play]
const CONDITION: Column = ['中奖条件', ({ condition }) => condition]
const PRIZE: Column = ['奖金', ({ prize }) => prize]

const byPlay = () => [PLAY, CONDITION, PRIZE]
const byLevel = (title: string): Column[] => [LEVEL, CONDITION, [title, ({ prize }) => prize]]
const columns: ByNumberCode<(title: string) => readonly Column[]> = {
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
  SuperLotto: title => [
    LEVEL,
    CONDITION,
    [`普通投注\n${title}`, ({ prize }) => prize],
    [`追加投注\n${title}`, ({ addOnPrize }) => addOnPrize],
  ],
}

/** The levels of a lottery with what wins them, where they are known. */
function rulesSheet({ lottery, lotteryName, levels }: Ticket, isSettled: boolean): PrizeSheet | undefined {
  const shown = columns[lottery]?.(isSettled ? '最终奖金' : '最高奖金')
  if (!shown || levels.length === 0) return undefined
  return {
    title: `${getNameByType(lottery) || lotteryName}计奖规则`,
    head: shown.map(([title]) => title),
    rows: levels.map(level => shown.map(([, cell]) => cell(level))),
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

/** What a place tells of a ticket's prize, beside what it may win. */
interface PrizeView {
  /** What it has won. */
  hasOutcome?: boolean
  /** What it may win at the odds that the store took it with. */
  hasStoreOdds?: boolean
  /** The rules of 7-star, whatever the ticket tells of them. */
  knowsRules?: boolean
}
/** What the head of a ticket says about its prize, and the sheet behind it. */
export interface PrizeFigure {
  label: string
  yuan?: string
  sheet?: PrizeSheet | undefined
}
export function prizeFigure(ticket: Ticket, view: PrizeView = {}): PrizeFigure | undefined {
  const { outlook } = ticket
  const isSettled = outlook === 'settled'
  const kind = prizeKindOf(ticket)
  const rules = () =>
    view.knowsRules && ticket.lottery === 'P7' ? sevenStarSheet : rulesSheet(ticket, isSettled)
  if (outlook === 'rules') {
    const sheet = rules()
    return sheet && { label: '计奖规则', sheet }
  }
  if (isSettled && !view.hasOutcome) return undefined
  const sheet = kind ? estimateSheet(ticket, kind, isSettled, view) : isSettled ? rules() : undefined
  if (!isSettled) return { label: '最高奖金', yuan: whole(topPrize(ticket)), sheet }
  return ticket.isWon ? { label: '预计奖金', yuan: whole(ticket.prize), sheet } : { label: '未中奖', sheet }
}
