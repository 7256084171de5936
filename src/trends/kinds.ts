import type { Drums } from '@/lotteries/lotteries'
import type { KillType } from './api'

export interface Kind {
  readonly type: KillType
  readonly name: string
  readonly colour: 'red' | 'blue'
  /** What a run of right guesses is called. */
  readonly runs: string
}

const ofDrum = (
  one: KillType,
  two: KillType,
  drum: string,
  colour: Kind['colour'],
  runs = '全中',
): Kind[] => [
  { type: one, name: `${drum}杀1`, colour, runs },
  { type: two, name: `${drum}杀2`, colour, runs: '连续全中' },
]

/** What experts rule out, in either drum: one number, or two. */
export const kinds: Readonly<Record<Drums, readonly Kind[]>> = {
  SSQ: [...ofDrum('fn', 'fn2', '红球', 'red', '连中'), ...ofDrum('en', 'en2', '蓝球', 'blue')],
  SuperLotto: [...ofDrum('fn', 'fn2', '前区', 'red'), ...ofDrum('en', 'en2', '后区', 'blue')],
}
export const kindOf = (lottery: Drums, type: KillType) => kinds[lottery].find(kind => kind.type === type)
