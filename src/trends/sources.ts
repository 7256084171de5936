/*
 * Ties each lottery that has a chart to its rules and to the page that confirms a bet on it. Pages
 * are given as functions, so that their code is loaded when a bet gets that far. Entries are
 * marked raw to keep Vue from wrapping them in reactive proxies.
 */
import { markRaw } from 'vue'
import type { LotteryCode, NumberCode } from '@/lotteries/lotteries'
import { ssq, superLotto } from '@/numbers/balls'
import type { ConfirmPage } from '@/numbers/confirm/ConfirmPage'
import { d3, p3, p5, p7 } from '@/numbers/digits'
import type { NumberLottery } from '@/numbers/play'

/** A lottery, and the page where its numbers become a ticket. */
export interface Source {
  readonly lottery: NumberLottery
  readonly confirm: () => Promise<{ default: ConfirmPage }>
}

/**
 * P3 and 3D share this import, and so the same page module.
 */
const p33d = () => import('@/numbers/confirm/ThreeDigitsConfirm')

/** The quick lottery has no chart. */
export type ChartCode = Exclude<NumberCode, 'GDSYY'>
/**
 * The check against ChartCode makes a missing lottery a compile error, while each entry keeps its
 * exact type.
 */
export const sources = {
  SSQ: markRaw({ lottery: ssq, confirm: () => import('@/numbers/confirm/DoubleBallConfirm') }),
  SuperLotto: markRaw({
    lottery: superLotto,
    confirm: () => import('@/numbers/confirm/SuperLottoConfirm'),
  }),
  P3: markRaw({ lottery: p3, confirm: p33d }),
  '3D': markRaw({ lottery: d3, confirm: p33d }),
  P5: markRaw({ lottery: p5, confirm: () => import('@/numbers/confirm/FiveDigitsConfirm') }),
  P7: markRaw({ lottery: p7, confirm: () => import('@/numbers/confirm/SevenDigitsConfirm') }),
} as const satisfies Readonly<Record<ChartCode, Source>>

/**
 * The same table under a wider key type: a lottery without a chart gives undefined.
 */
const byCode: Readonly<Partial<Record<LotteryCode, Source>>> = sources
export const sourceOf = (lottery: LotteryCode) => byCode[lottery]
