import { is } from '@/shell/requests/values'
import type { Bounty } from '../entity'

/** What is said of a bounty: text, with the names of users as records of their own. */
type Said = readonly (string | { name: string })[]

const over: Readonly<Record<string, (bounty: Bounty) => Said>> = {
  0: () => ['很遗憾，悬赏已结束，仍未找到最佳回答'],
  1: ({ price, prize_user_name = '' }) => [`悬赏奖金￥${price}已派发给 `, { name: prize_user_name }],
  2: ({ price, prize_user_num }) => [`悬赏奖金￥${price}已分给${prize_user_num}位回答者`],
}

const stages: Readonly<Record<string, (bounty: Bounty) => Said>> = {
  1: ({ target }) => [
    is(target, 1) ? '参与讨论，将有机会获得全部悬赏' : '关注提问者并参与讨论，将有机会获得全部悬赏',
  ],
  2: () => ['正在派赏中，请耐心等待'],
  3: bounty => over[String(bounty.prize_status)]?.(bounty) ?? [],
}

/** How it stands with a bounty, or how to get it. */
export const describe = (bounty: Bounty): Said => stages[String(bounty.status)]?.(bounty) ?? []
