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
export const openRound = (league: string, { round, roundKey }: Fixture) =>
  showRound({ league, name: round, key: roundKey })
