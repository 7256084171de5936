import { open } from '@/shell/pages/open'
import type { Fixture, RoundKey } from './api'

/** A round, and what its page calls it and its league. */
export interface Round {
  league: string
  name: string
  key: RoundKey
}

export const showRound = (round: Round) =>
  open(import('./RoundPage'), page => {
    page.setData(round)
    void page.getData()
  })

/** Opens the round that a match belongs to. */
export function openRound(league: string, match: Fixture) {
  const {
    round_name = '',
    league_id = '',
    season_id = '',
    group_id = '',
    stage_id = '',
    round_id = '',
  } = match
  void showRound({ league, name: round_name, key: { league_id, season_id, group_id, stage_id, round_id } })
}
