import { priceText } from '@/rules/money'
import type { Bounty } from '../words'

/** What is said of a bounty, or how to get it: text, with the names of users as records of their own. */
type Said = readonly (string | { name: string })[]

export function describe({ state, isPublic, price, winner, winners }: Bounty): Said {
  if (state === 'running')
    return [isPublic ? '参与讨论，将有机会获得全部悬赏' : '关注提问者并参与讨论，将有机会获得全部悬赏']
  if (state === 'paying') return ['正在派赏中，请耐心等待']
  if (winner) return [`悬赏奖金${priceText(price)}已派发给 `, { name: winner }]
  if (winners) return [`悬赏奖金${priceText(price)}已分给${winners}位回答者`]
  return ['很遗憾，悬赏已结束，仍未找到最佳回答']
}
