import type { Tone } from '@/ui/charts/tones'
import { outcomes } from '@/matches/pieces/outcomes'
import type { AttitudeList, NodeType, OptionType, SportId } from './api'

/** What is particular to the attitudes of a sport. */
export interface AttitudePlan {
  sportId: SportId
  /** What taps are counted under. */
  event: string
  views: readonly { value: NodeType; text: string; event: readonly [id: string, label: string] }[]
  /** What attitudes can be about, where there is a choice. */
  subjects?: readonly { value: OptionType; text: string }[]
  bars: readonly { code: string; name: string; tone: Tone; share: 'win' | 'draw' | 'lost' }[]
  /** Says that there are none: of a kind, or for a reason that the servers give. */
  none: Readonly<Record<NodeType, string>>
  reasons: Readonly<Record<'won' | 'cheap', Readonly<Record<string, string>>>>
  gameAd?: string
  /** An author says who wins, in text alone; more isn't told of him, and comments are written at once. */
  isPlain?: boolean
}

const SHARES = { home: 'win', draw: 'draw', away: 'lost' } as const
const EVENT = 'zuqiubisaitaidu'
const NONE = '暂无该类表态，去看看其他内容吧!'

export const footballAttitudes: AttitudePlan = {
  sportId: 1,
  event: EVENT,
  views: [
    { value: 'all', text: '全部', event: [EVENT, '点击全部态度'] },
    { value: 'verify', text: '专家', event: ['zuqiubisaitaiduwang', '点击态度王'] },
    { value: 'fee', text: '手气旺', event: [EVENT, '点击专家'] },
    { value: 'relation', text: '关注', event: [EVENT, '点击我的关注'] },
  ],
  subjects: [
    { value: 'all', text: '全部玩法' },
    { value: 'nwdl', text: '胜平负' },
    { value: 'wdl', text: '让球胜负' },
    { value: 'score', text: '比分' },
  ],
  bars: outcomes.map(({ key, code, name, tone }) => ({ code, name, tone, share: SHARES[key] })),
  none: { all: NONE, verify: NONE, relation: NONE, fee: '暂无该类表态，去看看其他内容吧！' },
  reasons: {
    won: {
      1001: '本场比赛太冷门了，没有中奖笔记~',
      1002: 'Pimbo全力计算中，请耐心等待~',
      1003: '比赛还未结束，还不知道谁会中奖哦~',
    },
    cheap: { 1004: '亲，比赛已经超过付费截止时间', 1005: '亲，本场笔记暂时还没有优惠' },
  },
  gameAd: 'matchtai',
}

/** How the users' attitudes are spread; nothing while there are none. */
export function spreadOf({ bars }: AttitudePlan, votes: AttitudeList['votelist']) {
  const shares = bars.map(bar => {
    const value =
      votes && !Array.isArray(votes) ? Number.parseInt(String(shareOf(votes, bar.share)), 10) || 0 : 0
    return { ...bar, label: bar.name, value, text: `${value}%` }
  })
  return shares.some(({ value }) => value > 0) ? shares : []
}
const shareOf = (votes: object, share: string) => (votes as Record<string, { rate?: string }>)[share]?.rate
