import { lotteryOf } from './lotteries'

export interface DrawnBall {
  number: string
  colour: 'red' | 'blue'
}

/** The balls of a result such as "3,7,12,20,28,33|5" or "4;0;7"; they are empty until it is there. */
export function drawnBalls(lottery: string, result: string): DrawnBall[] {
  const [red, blue] = lotteryOf(lottery)?.result ?? [0, 0]
  const numbers = result ? result.split(/[,|;]/) : []
  // Digits stand as they are; balls have two.
  const width = result.includes('|') ? 2 : 1
  return Array.from({ length: red + blue }, (_, at) => ({
    number: numbers[at]?.padStart(width, '0') ?? '',
    colour: at < red ? 'red' : 'blue',
  }))
}
