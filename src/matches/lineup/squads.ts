import type { Sport } from '@/rules/options'
import type { Reply } from '@/shell/requests/request'
import { is, type Numeric } from '@/shell/requests/values'
import {
  getBasketballPlayers,
  getFootballPlayers,
  type Absentees,
  type BasketballPlayer,
  type FootballPlayer,
  type FootballPlayers,
  type Sides,
} from '../api'
import { filled } from '../figures'

export interface PlayerRow {
  name: string
  marks: readonly string[]
  cells: readonly { text: Numeric; isBest?: boolean }[]
}
/** The players of a team and, in football, what those who are missing mean to it. */
export interface Squad {
  rows: readonly PlayerRow[]
  missing?: Absentees
}
type Squads = Readonly<Record<'home' | 'away', Squad>>

interface SquadPlan {
  event: string
  heads: readonly string[]
  emptyText: string
  load: (matchId: string) => Promise<Reply<Squads>>
}

const known = (value: Numeric | undefined | null): Numeric => value ?? '-'
const isPlayer = <P>(player: P | null): player is P => player !== null && !Array.isArray(player)

function rowsOf<P>(players: readonly (P | null)[] | undefined, toRow: (player: P) => PlayerRow) {
  return (players ?? []).filter(isPlayer).map(toRow)
}

const footballRow = (player: FootballPlayer): PlayerRow => ({
  name: player.name.slice(0, 5),
  marks: [player.desc ?? ''],
  cells: [
    { text: known(player.pos) },
    {
      text: `${known(player.Appearance)}(${known(player.First)})`,
      isBest: is(player.max_Appearance, 1),
    },
    { text: known(player.GoalsForTeam), isBest: is(player.max_GoalsForTeam, 1) },
    { text: known(player.AssistForTeam), isBest: is(player.max_AssistForTeam, 1) },
  ],
})

const BASKETBALL = ['smin', 'spts', 'stot', 'sast', 'sst'] as const
const basketballRow = ({ player, ...figures }: BasketballPlayer): PlayerRow => ({
  name: player.name,
  marks: [is(player.injury, 1) ? '伤' : '', is(player.miss, 1) ? '停' : ''],
  cells: BASKETBALL.map(figure => ({
    text: known(figures[figure]),
    isBest: is(figures[`${figure}_max`], 1),
  })),
})

/** The same reply, with what is made of its `info`. */
async function read<T>(request: Promise<Reply<T>>, make: (info: T) => Squads): Promise<Reply<Squads>> {
  const reply = await request
  return reply.ok ? { ...reply, info: make(reply.info) } : reply
}

function footballSquads(info: FootballPlayers | undefined): Squads {
  const players = filled(info?.playerStatistics)
  return {
    home: { rows: rowsOf(players?.home, footballRow), missing: info?.homePlayer ?? [] },
    away: { rows: rowsOf(players?.away, footballRow), missing: info?.awayPlayer ?? [] },
  }
}
const basketballSquads = (info: Sides<readonly (BasketballPlayer | null)[]> | undefined): Squads => ({
  home: { rows: rowsOf(info?.home, basketballRow) },
  away: { rows: rowsOf(info?.away, basketballRow) },
})

const emptyText = (figures: string) =>
  `亲，目前级别较高的赛事中可以查看对阵双方的球员，以及球员同赛事${figures}数据。本场比赛暂无内容`

/** What is known of the players in each sport. */
export const squads: Readonly<Record<Sport, SquadPlan>> = {
  football: {
    event: 'zuqiushuju',
    heads: ['位置', '出场(首)', '进球', '助攻'],
    emptyText: emptyText('出场次数，进球助攻，伤停'),
    load: id => read(getFootballPlayers(id), footballSquads),
  },
  basketball: {
    event: 'lanqiushuju',
    heads: ['上场', '得分', '篮板', '助攻', '抢断'],
    emptyText: emptyText('上场时间，得分篮板助攻抢断'),
    load: id => read(getBasketballPlayers(id), basketballSquads),
  },
}
