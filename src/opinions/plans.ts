import { outcomes } from '@/matches/pieces/outcomes'
import type { Sport } from '@/rules/options'
import type { Tone } from '@/ui/charts/tones'
import type { Code, OpinionPage, Topic, View } from './api'

/** What is particular to the opinions on matches of a sport. */
export interface OpinionPlan {
  sport: Sport
  /** What taps are counted under. */
  event: string
  views: readonly { value: View; text: string; event: readonly [id: string, label: string] }[]
  /** What opinions can be about, where there is a choice. */
  topics?: readonly { value: Topic; text: string }[]
  bars: readonly { code: Code; name: string; tone: Tone }[]
  /** Says that there are none: of a kind, or for a reason that the servers give. */
  none: Readonly<Partial<Record<View, string>>>
  reasons: Readonly<Record<'won' | 'cheap', Readonly<Record<string, string>>>>
  gameAd?: string
  /** An author says who wins, in text alone; more isn't told of him, and comments are written at once. */
  isPlain?: boolean
}

const FOOTBALL = 'zuqiubisaitaidu'
const NONE = '暂无该类表态，去看看其他内容吧!'
const LATER = {
  1002: 'Pimbo全力计算中，请耐心等待~',
  1003: '比赛还未结束，还不知道谁会中奖哦~',
}
const CHEAP = { 1004: '亲，比赛已经超过付费截止时间', 1005: '亲，本场笔记暂时还没有优惠' }

export const footballOpinions: OpinionPlan = {
  sport: 'football',
  event: FOOTBALL,
  views: [
    { value: 'all', text: '全部', event: [FOOTBALL, '点击全部态度'] },
    { value: 'experts', text: '专家', event: ['zuqiubisaitaiduwang', '点击态度王'] },
    { value: 'paid', text: '手气旺', event: [FOOTBALL, '点击专家'] },
    { value: 'followed', text: '关注', event: [FOOTBALL, '点击我的关注'] },
  ],
  topics: [
    { value: 'all', text: '全部玩法' },
    { value: 'result', text: '胜平负' },
    { value: 'handicap', text: '让球胜负' },
    { value: 'score', text: '比分' },
  ],
  bars: outcomes,
  none: { all: NONE, experts: NONE, followed: NONE, paid: '暂无该类表态，去看看其他内容吧！' },
  reasons: { won: { 1001: '本场比赛太冷门了，没有中奖笔记~', ...LATER }, cheap: CHEAP },
  gameAd: 'matchtai',
}

const BASKETBALL = 'lanqiubisaitaidu'

/** There is no draw. */
export const basketballOpinions: OpinionPlan = {
  sport: 'basketball',
  event: BASKETBALL,
  isPlain: true,
  views: [
    { value: 'all', text: '全部', event: [BASKETBALL, '点击全部态度'] },
    { value: 'paid', text: '专家', event: [BASKETBALL, '点击有料'] },
    { value: 'followed', text: '关注', event: [BASKETBALL, '点击我的关注'] },
  ],
  bars: outcomes.filter(({ key }) => key !== 'draw').toReversed(),
  none: {
    all: '还没有人表态\n您可以率先表态',
    paid: '还没有人发表付费态度！',
    followed: '您关注的用户还没有对本场比赛发表看法！',
  },
  reasons: { won: { 1001: '很遗憾本场没有命中，一起努力加油吧~', ...LATER }, cheap: CHEAP },
}

/** How the users' opinions are spread; nothing while there are none. */
export function spreadOf({ bars }: OpinionPlan, shares: OpinionPage['shares'] | undefined) {
  if (!shares || !bars.some(({ code }) => shares[code] > 0)) return []
  return bars.map(bar => ({ ...bar, label: bar.name, value: shares[bar.code], text: `${shares[bar.code]}%` }))
}
