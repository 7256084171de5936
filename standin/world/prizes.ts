import type { NumberLottery } from './draws'

/** Yuan for at least so many hits in each zone, the best first. Rows that pay the same are one level. */
const prizes: Readonly<
  Record<NumberLottery, readonly (readonly [front: number, back: number, yuan: number])[]>
> = {
  SSQ: [
    [6, 1, 6_800_000],
    [6, 0, 210_000],
    [5, 1, 3000],
    [5, 0, 200],
    [4, 1, 200],
    [4, 0, 10],
    [3, 1, 10],
    [0, 1, 5],
  ],
  SuperLotto: [
    [5, 2, 8_000_000],
    [5, 1, 120_000],
    [5, 0, 10_000],
    [4, 2, 3000],
    [4, 1, 300],
    [3, 2, 200],
    [4, 0, 100],
    [3, 1, 15],
    [2, 2, 15],
    [3, 0, 5],
    [2, 1, 5],
    [0, 2, 5],
  ],
  '3D': [[3, 0, 1040]],
  P3: [[3, 0, 1040]],
  P5: [[5, 0, 100_000]],
  P7: [
    [6, 1, 5_000_000],
    [6, 0, 30_000],
    [5, 1, 3000],
    [5, 0, 500],
    [4, 1, 500],
    [4, 0, 30],
    [3, 1, 30],
    [3, 0, 5],
    [0, 1, 5],
  ],
  '7LC': [
    [7, 0, 2_000_000],
    [6, 1, 30_000],
    [6, 0, 2000],
    [5, 1, 200],
    [5, 0, 50],
    [4, 1, 10],
    [4, 0, 5],
  ],
  GDSYY: [[5, 0, 540]],
}

/** What each level of a lottery pays, the first first. */
export const levelsOf = (lottery: NumberLottery) => [...new Set(prizes[lottery].map(([, , yuan]) => yuan))]

/** What a bet with so many hits is paid. */
export const prizeFor = (lottery: NumberLottery, front: number, back: number) =>
  prizes[lottery].find(([most, least]) => front >= most && back >= least)?.[2] ?? 0
