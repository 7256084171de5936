import { BET_PRICE } from '@/rules/price'
import { drums, lineOf } from '@/numbers/balls'
import { writeLine, type HeldLine } from '@/numbers/confirm/api'
import { savePlan, type PlanMaker } from '@/numbers/confirm/save'
import { writeTicket } from '@/numbers/ticket'
import type { Loader } from '@/shell/requests/Loader'
import type { Drums } from '@/lotteries/lotteries'
import { generate } from './api'
import type { LuckyInput } from './input'

/** One line of numbers, with what it comes from. */
interface LuckyLine extends LuckyInput {
  readonly lottery: Drums
  readonly numbers: HeldLine
}
/** A new one, with what the servers say of it. */
export interface NewLine extends LuckyLine {
  /** The period on sale. */
  readonly issue: string
  readonly history: string
}

/** Has a line made from the input; another one each time. */
export async function makeLine(
  lottery: Drums,
  input: LuckyInput,
  loader: Loader,
): Promise<NewLine | undefined> {
  const reply = await loader.load(generate(lottery, input), { silence: '数据加载失败，请重试！' })
  return reply?.ok ? { ...input, lottery, ...reply.info } : undefined
}

/** For how many periods numbers can be held. */
export const spans = [
  [3, '一周'],
  [15, '一月'],
  [155, '一年'],
] as const
export const priceOf = (periods: number) => periods * BET_PRICE

/** Bets on a line in each of the next periods. */
export function hold(
  { lottery, numbers, luckyType, luckyNum }: LuckyLine,
  LotteryNo: string,
  periods: number,
  page: PlanMaker,
) {
  const { red, blue } = numbers
  const line = lineOf(
    drums[lottery],
    [red, blue].map(zone => zone.map(({ number }) => number)),
  )
  savePlan(
    {
      ticket: {
        LotteryType: lottery,
        LotteryNo,
        WagerType: 'P',
        WagerStore: writeTicket(line ? [line] : []),
        MultiNum: 1,
        Manner: '0',
        money: priceOf(periods),
      },
      periods,
      StopType: 'Over',
      described: { Manner: 23 },
      made: { luckyType, luckyNum, wager: writeLine(numbers), activity_id: 'mynum' },
    },
    page,
  )
}
