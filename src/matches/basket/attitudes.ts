/*
 * Lays down how opinions on basketball matches are sorted, counted and worded; the `value` of each
 * view is also a key of `none`, so a new view needs its text for an empty list there.
 */
import type { AttitudePlan } from '@/opinions/plans'

/**
 * Shared by the plan and its views, so their clicks are counted under one name.
 */
const EVENT = 'lanqiubisaitaidu'

/** There is no draw, and what users write is text alone. */
export const basketAttitudes: AttitudePlan = {
  sportId: 8,
  event: EVENT,
  isPlain: true,
  views: [
    { value: 'all', text: '全部', event: [EVENT, '点击全部态度'] },
    { value: 'fee', text: '专家', event: [EVENT, '点击有料'] },
    { value: 'relation', text: '关注', event: [EVENT, '点击我的关注'] },
  ],
  bars: [
    { code: '0', name: '负', tone: 'blue', share: 'lost' },
    { code: '3', name: '胜', tone: 'red', share: 'win' },
  ],
  none: {
    all: '还没有人表态\n您可以率先表态',
    verify: '',
    fee: '还没有人发表付费态度！',
    relation: '您关注的用户还没有对本场比赛发表看法！',
  },
  reasons: {
    won: {
      1001: '很遗憾本场没有命中，一起努力加油吧~',
      1002: 'Pimbo全力计算中，请耐心等待~',
      1003: '比赛还未结束，还不知道谁会中奖哦~',
    },
    cheap: { 1005: '亲，本场笔记暂时还没有优惠', 1004: '亲，比赛已经超过付费截止时间' },
  },
}
