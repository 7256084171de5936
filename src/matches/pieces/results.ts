import { number, type Raw } from '@/shell/requests/read'

/** How a match went for one of its sides. */
export type Result = 'win' | 'draw' | 'loss'
export const resultNames: Readonly<Record<Result, string>> = { win: '胜', draw: '平', loss: '负' }

/** The servers' codes: 3 won, 1 drawn, anything else lost. */
export const resultOf = (code: Raw): Result =>
  (({ 3: 'win', 1: 'draw' }) as const)[number(code) as 3 | 1] ?? 'loss'
