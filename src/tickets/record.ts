import type { Flag, Numeric } from '@/shell/requests/values'

/** By play ("NWDL", "Score" …). */
type ByPlay<T> = Readonly<Partial<Record<string, T>>>
/** By the name that a play's odds have for an option. */
export type OddsRecord = ByPlay<Numeric>

/** One match of a sports ticket. */
export interface MatchEntry {
  MatchID?: string
  MatchOrder: Numeric
  /** The weekday and the number within the day: "周二001". */
  MatchOrderCn?: string
  LeagueName?: string
  sportCn?: string
  HomeName: string
  AwayName: string
  HandicapNumber?: Numeric
  /** "2026-12-22 23:30:00" */
  MatchTime?: string
  isAbs?: string
  /** The chosen options. */
  touzhu?: ByPlay<readonly Numeric[]>
  /** The latest odds, and those at which the ticket was handed in. */
  SP?: ByPlay<OddsRecord>
  processOdds?: ByPlay<OddsRecord>
  /** What came in, by play; there is none until the match is over. */
  result?: OddsRecord | '延期' | null
  HomeGoals?: Numeric
  AwayGoals?: Numeric
  /** While the match is played. */
  score?: string
  minute?: Numeric
}

/** One team of a ticket on the champion. */
export interface TeamEntry {
  no: Numeric
  teamName: string
  odds: Numeric
}

/** One line of a number ticket: a list of zones, or for some plays a list of digits. */
export type NumberLine = readonly (string | readonly string[])[]

export interface SportsPrize {
  MinBouns?: Numeric
  MaxBouns?: Numeric
  SurvivalNum?: Numeric
}
export interface PrizeLevel {
  levelCn?: string
  nameCn?: string
  condition: string
  prizeCn: string
  appendPrizeCn?: string
}

/** One step on a ticket's way through a store. */
export interface StatusStep {
  name: string
  nameCn: string
  /** 1: the step has been reached. */
  P?: Flag
  /** How much of the way to the next step is done: 0, 1 for half, 2 for all of it. */
  L?: Flag
}

export interface PairLine {
  matchs: string
  multiples: Numeric
  jiangj: Numeric
}

/** A ticket as the servers tell it, on the ticket pages as well as inside a post. */
export interface TicketRecord {
  ProjectID?: string
  WagerID?: string
  db_wager_id?: Numeric
  SponsorID?: string
  ChannelId?: Numeric
  LotteryType: string
  LotteryTypeCN?: string
  lotteryNo?: string
  subType?: string
  wagerType?: string | readonly string[]
  changci?: Numeric
  wager?: readonly (MatchEntry | TeamEntry | NumberLine | null)[]
  /** The draw of a number lottery, or the champion. */
  result?: readonly (string | readonly string[])[] | string | null
  optimize?: readonly string[]
  mc_open_str?: string
  EndTime?: string
  money?: Numeric
  mulit?: Numeric
  /** 0: only the rules are known, 1: what it may win at most, 2: what it has won. */
  showTest?: Flag
  prizeTimeCn?: string
  PrizeTest?: SportsPrize | readonly PrizeLevel[] | null
  processPrizeTest?: SportsPrize | null
  dealPrizeTest?: SportsPrize | null
  /** 1: handed over to a store, so that the odds of that moment count. */
  is_depute?: Flag
  prize?: Numeric
  mc_bonus?: string
  mc_bonus_prize?: Numeric
  ProjectStatus?: string
  GoodsStat?: string
  lottDetail?: readonly StatusStep[]
  ShowWagerUser?: string
  WagerOwnerName?: string
  WagerOwnerID?: string
  WagerOwnerLevel?: Flag
  ZorvikMode?: {
    uniquekey?: string
    filter?: string
    open_str?: string
    wager_count?: Numeric
    mtitle?: string
  }
  FsUrl?: string | null
  SingleUpload?: Flag
  Shrink?: Flag
  Sportterytools?: Flag
  Method?: string
  AbsMin?: Flag
  AbsMax?: Flag
  openUrl?: string
  ShareUrl?: string
  wager_share?: Flag
  wager_fee?: Numeric
  WagerCount?: Numeric
  shareWager?: Flag
  /** By the `MatchOrder` of the picked match. */
  pair?: { detail_array?: Readonly<Partial<Record<string, readonly PairLine[]>>> }
  /** Set by whoever draws a pools ticket for sale: its heading tells the price and the deadline. */
  _newTitle?: boolean
  /** Yuan, for a multiple of 1. */
  wager_money?: Numeric
}

/** The ticket's lines lie in a file that was filtered elsewhere. */
export const hasFile = ({ FsUrl }: TicketRecord) => Boolean(FsUrl)
