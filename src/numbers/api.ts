import { isDrums, type LotteryCode } from '@/lotteries/lotteries'
import { drawnBalls } from '@/lotteries/results'
import {
  byName,
  list,
  number,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askMethod, askPath, user, type Params } from '@/shell/requests/request'
import { timeOf } from '@/shell/requests/times'
import { phoneTime, setServerTime } from '@/ui/clock'

const ON_SALE = 2

type PeriodWire = Wire<
  | 'LotteryNo'
  | 'EndTime'
  | 'Status'
  | 'desc'
  | 'PoolPrize'
  | 'CleanPoolPrizeMul'
  | 'MachineTime'
  | 'LotteryResult'
>
function readPeriod(it: PeriodWire) {
  const no = text(it.LotteryNo)
  const end = text(it.EndTime)
  // The quick lottery's servers tell the time, too.
  const now = text(it.MachineTime)
  if (now) setServerTime(timeOf(now) / 1000)
  return no
    ? {
        no,
        /** When its sale ends: "2026-12-22 20:00:00". */
        end,
        /** The same by this phone's clock, which may be set meanwhile. */
        get closesAt() {
          return end ? phoneTime(timeOf(end)) : Infinity
        },
        isOpen: number(it.Status) === ON_SALE,
        /** What the servers want said of it. */
        note: text(it.desc),
        /** In yuan, and the multiple that would empty it. */
        jackpot: number(it.PoolPrize),
        emptiedBy: number(it.CleanPoolPrizeMul),
        isDrawn: text(it.LotteryResult) !== '',
      }
    : undefined
}
/** One period of a lottery. */
export type Period = Exclude<ReturnType<typeof readPeriod>, undefined>

const withPool = { Action: 'EndTime,LotteryNo,PoolPrize,CleanPoolPrizeMul,Status', PoolPrize: 1 }
const asked: Readonly<Partial<Record<LotteryCode, Params>>> = {
  SSQ: withPool,
  SuperLotto: withPool,
  GDSYY: { PreNum: 1, NextNum: 1 },
}
export const GET_SCHEDULE = 'mc.data.schedule.getSchedule'
/** The period on sale; for the quick lottery also the one before it. There is always one. */
export const getSchedule = (LotteryType: LotteryCode, quiet?: boolean) =>
  askMethod(
    GET_SCHEDULE,
    { LotteryType, ...(asked[LotteryType] ?? { Action: 'EndTime,LotteryNo,Status' }) },
    (it: Readonly<Partial<Record<string, Many<PeriodWire>>>>) => {
      const [period, ...before] = list(it[LotteryType], readPeriod)
      return period && ([period, ...before] as const)
    },
    { quiet },
  )

type Counts = Maybe<Readonly<Record<string, Raw>>>
/** For how many draws each ball has been missing, by its number. */
const readMissing = ({ red, blue }: { readonly red?: Counts; readonly blue?: Counts }) =>
  red ? { red: byName(red, text), blue: byName(blue, text) } : undefined
export const getLost = (type: LotteryCode) =>
  askPath('/lottery/data/lost/', { type, ...user() }, readMissing, { quiet: true })

const readPrize = (it: Wire<'prize_level' | 'prize'>) => ({
  /** The usual prizes hold. */
  isUsual: text(it.prize_level) === '0',
  amount: number(it.prize),
})
export const GET_STATUS = 'mc.data.schedule.getLotteryStatus'
/** What one bet pays, play by play. */
export const getPrizes = (LotteryType: LotteryCode) =>
  askMethod(
    GET_STATUS,
    { LotteryType },
    (it: { readonly prize?: Many<WireOf<typeof readPrize>> }) => list(it.prize, readPrize),
    { fresh: true, quiet: true },
  )

type DrawWire = Wire<'lotteryNo' | 'desc'> & {
  /** Digits, or the balls of each drum; missing until they are drawn. */
  readonly lotteryResult?: Many<Raw | readonly Raw[]>
  readonly tryResult?: Raw | readonly Raw[]
}
function readDraw(it: DrawWire, lottery: LotteryCode) {
  const result = list(it.lotteryResult, entry => [entry].flat().map(text).join(','))
  return {
    no: text(it.lotteryNo),
    balls: result.length > 0 ? drawnBalls(lottery, result.join(isDrums(lottery) ? '|' : ';')) : [],
    /** Two of its digits are the same. */
    hasPair: new Set(result).size < result.length,
    /** The digits of the test before a 3D draw. */
    test: [it.tryResult].flat().map(text).join(' '),
    /** What is said in place of a result. */
    note: text(it.desc),
  }
}
export const getPastDraws = (LotteryType: LotteryCode) =>
  askMethod(
    'mc.data.chart.GetNumTrendData',
    { LotteryType, queryCount: 10 },
    (draws: Many<DrawWire>) => list(draws, draw => readDraw(draw, LotteryType)),
    { quiet: true },
  )

// ---- the quick lottery ----

export const GET_RESULT = 'mc.data.schedule.getinfo'
/** Whether the numbers of a period and what they paid are known. */
export const getIsSettled = (LotteryNo: string) =>
  askMethod(
    'mc.data.schedule.getInfo',
    { LotteryType: 'GDSYY', LotteryNo },
    (it: Wire<'LotteryResult' | 'PrizeOk'>) => text(it.LotteryResult) !== '' && it.PrizeOk === 'Y',
    { quiet: true },
  )

type RowWire = Wire<'p'> & { readonly d?: Readonly<Partial<Record<string, readonly Raw[] | Raw>>> | null }
/** A draw as a row of eleven cells: "-05" where a number was drawn, else for how many draws it was missing. */
function readRow(it: RowWire) {
  const texts = it.d?.['1']
  if (!Array.isArray(texts)) return undefined
  const cells = (texts as readonly Raw[]).map(text)
  return {
    /** "05" of "26122205". */
    no: text(it.p).slice(6),
    cells: cells.map(cell => ({ text: cell.replace('-', ''), isDrawn: cell.includes('-') })),
  }
}
export type QuickDraw = Exclude<ReturnType<typeof readRow>, undefined>
export const GET_TREND = 'mc.data.chart.getTrendData'
export const getQuickDraws = () =>
  askMethod(
    GET_TREND,
    { LotteryType: 'GDSYY', TrendType: 'R', queryCount: 30 },
    // The first one is no draw.
    (rows: Many<RowWire>) => list(rows, row => row).flatMap((row, at) => (at && readRow(row)) || []),
    { quiet: true },
  )
