/*
 * Holds the table heads, the counted event, the text for an empty table and the request for either
 * sport, so that one lookup by sport yields them all.
 */
import type { Sport } from '@/rules/options'
import type { Answer } from '@/shell/requests/request'
import { getBasketballSquads, getFootballSquads, type BySide, type Squad } from './api'

interface SquadPlan {
  /** What taps are counted under. */
  event: string
  heads: readonly string[]
  emptyText: string
  load: (matchId: string) => Answer<BySide<Squad>>
}

/**
 * The sport's figures are spliced into one shared sentence, once, when the module loads.
 */
const emptyText = (figures: string) =>
  `亲，目前级别较高的赛事中可以查看对阵双方的球员，以及球员同赛事${figures}数据。本场比赛暂无内容`

/** What is known of the players in each sport. */
export const squads: Readonly<Record<Sport, SquadPlan>> = {
  football: {
    event: 'zuqiushuju',
    heads: ['位置', '出场(首)', '进球', '助攻'],
    emptyText: emptyText('出场次数，进球助攻，伤停'),
    load: getFootballSquads,
  },
  basketball: {
    event: 'lanqiushuju',
    heads: ['上场', '得分', '篮板', '助攻', '抢断'],
    emptyText: emptyText('上场时间，得分篮板助攻抢断'),
    load: getBasketballSquads,
  },
}
