import type { SportsOption } from '@/rules/options'
import type { BetPlay, Picked } from '../page/play'

const orders = (picked: readonly Picked[]) => picked.map(({ match }) => match.MatchOrder).join(',')

/** Every match with its options, such as "20261222001:3,1;20261222002:0". */
export const listPicks = (
  picked: readonly Picked[],
  word: (option: SportsOption) => string,
  [within, between]: BetPlay['marks'] = [':', ';'],
) => picked.map(({ match, options }) => match.MatchOrder + within + options.map(word).join(',')).join(between)

/** The picks in the servers' words. */
export function writePicks(play: BetPlay, picked: readonly Picked[]) {
  const [first, second] = play.plays.filter(play => picked.some(({ plays }) => plays.includes(play)))
  const LotteryType = play.splitsByPlay && first && !second ? first.type : play.LotteryType
  // On a ticket of its play alone an option needs no code that tells it from those of other plays.
  const isAlone = play.plays.some(({ type }) => type === LotteryType)
  const word = ({ code, value }: SportsOption) => (isAlone ? value : code)

  const bankers = picked.filter(({ isBanker }) => isBanker)
  return {
    LotteryType,
    Matches: listPicks(picked, word, play.marks),
    prizeMatches: listPicks(picked, option => option.prizeValue ?? word(option)),
    MatchOrderStr: orders(picked),
    AbsOrder: orders(bankers),
    danNum: bankers.length,
  }
}
