import { lotteryOf } from '@/lotteries/lotteries'
import { author } from '@/readers/author'
import { readListed } from '@/readers/match'
import type { Sport } from '@/rules/options'
import {
  byName,
  flag,
  idOf,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'

/** By play ("NWDL", "Score" …). */
type ByPlay<T> = Readonly<Partial<Record<string, T>>>
/** By the name that a play's odds have for an option. */
type Odds = Readonly<Partial<Record<string, string>>>

export const POSTPONED = '延期'

type Named =
  | 'MatchID'
  | 'MatchOrder'
  | 'MatchOrderCn'
  | 'LeagueName'
  | 'sportCn'
  | 'HandicapNumber'
  | 'MatchTime'
  | 'isAbs'
  | 'score'
  | 'minute'
type OddsWire = Maybe<Wire<string>>
export interface MatchWire extends Wire<Named | `${'Home' | 'Away'}${'Name' | 'Goals'}`> {
  readonly touzhu?: Maybe<ByPlay<Many<Raw>>>
  readonly SP?: Maybe<ByPlay<OddsWire>>
  readonly processOdds?: Maybe<ByPlay<OddsWire>>
  readonly result?: OddsWire | typeof POSTPONED
}

/** Some channels leave out the first digit of a basketball option. */
const FIRST_DIGIT: Readonly<Partial<Record<string, string>>> = { SportteryHWL: '3', SportteryBS: '4' }
const codeOf = (play: string, raw: Raw) => {
  const code = text(raw)
  return code.length === 1 ? (FIRST_DIGIT[play] ?? '') + code : code
}
const readOdds = (it: OddsWire): Odds => byName(it, text)

/** One match of a ticket. */
export function readTicketMatch(it: MatchWire, sport: Sport = 'football') {
  const isPostponed = it.result === POSTPONED
  const result = byName(it.result === POSTPONED ? null : it.result, (raw, play) => codeOf(play, raw))
  return {
    ...readListed(it, sport),
    /** Its number within the day or the issue. */
    order: text(it.MatchOrder),
    /** The weekday before that number: "周二001". */
    day: text(it.MatchOrderCn),
    /** What is played, where a lottery knows several sports. */
    sportName: text(it.sportCn),
    /** "+1" */
    handicap: text(it.HandicapNumber),
    isBanker: flag(it.isAbs),
    /** The codes of the chosen options. */
    picks: byName(it.touzhu, (codes, play) => list(codes, code => codeOf(play, code))),
    /** The latest odds, and those at which the ticket was handed in. */
    latest: byName(it.SP, readOdds),
    submitted: byName(it.processOdds, readOdds),
    /** What came in, by play; there is none until the match is over. */
    result: isPostponed || Object.keys(result).length > 0 ? result : undefined,
    /** Put off as a whole, whatever was played. */
    isPostponed,
    /** While it is played, in the order in which its sport names the teams. */
    score: text(it.score),
    minute: text(it.minute),
  }
}
export type TicketMatch = ReturnType<typeof readTicketMatch>

/** One team of a ticket on the champion. */
const readTeam = (it: Wire<'no' | 'teamName' | 'odds'>) => ({
  no: text(it.no),
  name: text(it.teamName),
  odds: text(it.odds),
})
export type Team = ReturnType<typeof readTeam>
type TeamWire = WireOf<typeof readTeam>

/** One line of a number ticket: its zones of numbers, or for some plays its positions. */
export type NumberLine = readonly (readonly string[])[]
type LineWire = readonly (Raw | readonly Raw[])[]
const readLine = (it: LineWire | null): NumberLine =>
  (it ?? []).map(zone => (Array.isArray(zone) ? zone.map(text) : [text(zone as Raw)]))

type Entry = MatchWire | TeamWire | LineWire | null
const isLine = (entry: Entry): entry is LineWire | null => entry === null || Array.isArray(entry)
const isRecord = (entry: Entry): entry is MatchWire | TeamWire => typeof entry === 'object' && !isLine(entry)
const isTeam = (entry: Entry): entry is TeamWire => isRecord(entry) && 'teamName' in entry
const isMatch = (entry: Entry): entry is MatchWire => isRecord(entry) && !isTeam(entry)

/** What a sports ticket may win, in yuan, at the odds of one moment. */
const readRange = (it: Wire<'MinBouns' | 'MaxBouns' | 'SurvivalNum'>) => ({
  least: number(it.MinBouns),
  most: number(it.MaxBouns),
  /** How many of its bets can still win. */
  alive: text(it.SurvivalNum),
})
export type PrizeRange = ReturnType<typeof readRange>
type RangeWire = WireOf<typeof readRange>

/** One level of the prizes of a number lottery. */
const readLevel = (it: Wire<'levelCn' | 'nameCn' | 'condition' | 'prizeCn' | 'appendPrizeCn'>) => ({
  name: text(it.levelCn),
  play: text(it.nameCn),
  condition: text(it.condition),
  prize: text(it.prizeCn),
  addOnPrize: text(it.appendPrizeCn),
})
export type PrizeLevel = ReturnType<typeof readLevel>
type LevelWire = WireOf<typeof readLevel>
const isLevels = (it: TicketWire['PrizeTest']): it is readonly LevelWire[] => Array.isArray(it)

/** One step on a ticket's way through a store. */
export const readStep = (it: Wire<'name' | 'nameCn' | 'P' | 'L'>) => ({
  key: text(it.name),
  name: text(it.nameCn),
  isReached: flag(it.P),
  /** How much of the way to the next step is done, from 0 to 1. */
  progress: (number(it.L) ?? 0) / 2,
})
export type Step = ReturnType<typeof readStep>

/** One bet of a ticket whose money is spread unevenly; older answers tell its options as one text. */
export const readBet = (
  it: Wire<'matchs' | 'multiples' | 'jiangj'> & {
    readonly match?: Many<Wire<'name' | 'handicap' | 'wagerCn' | 'sp'>>
  },
) => ({
  options: it.match
    ? list(it.match, ({ name, handicap, wagerCn, sp }) => {
        const details = [handicap, wagerCn, sp].map(text).filter(Boolean)
        return `${text(name)}(${details.join(' ')})`
      })
    : [text(it.matchs)],
  times: text(it.multiples),
  prize: text(it.jiangj),
})
export type Bet = ReturnType<typeof readBet>
type BetWire = WireOf<typeof readBet>

/** A betting model that has chosen the picks. */
const readModel = (it: Wire<'uniquekey' | 'filter' | 'open_str' | 'wager_count' | 'mtitle'>) => ({
  /** There while the model's own page can be told of. */
  isKnown: text(it.uniquekey) !== '',
  name: text(it.mtitle),
  hasFiltered: it.filter === 'yes',
  bets: text(it.wager_count),
  /** Stands in place of the picks that it keeps to itself. */
  note: text(it.open_str),
})

type Told =
  | 'ProjectID'
  | 'WagerID'
  | 'db_wager_id'
  | 'wager_id'
  | 'wager_owner_id'
  | 'SponsorID'
  | 'ChannelId'
  | 'LotteryType'
  | 'LotteryTypeCN'
  | 'lotteryNo'
  | 'subType'
  | 'changci'
  | 'mc_open_str'
  | 'EndTime'
  | 'money'
  | 'wager_money'
  | 'mulit'
  | 'showTest'
  | 'prizeTimeCn'
  | 'is_depute'
  | 'prize'
  | 'mc_bonus'
  | 'mc_bonus_prize'
  | 'ProjectStatus'
  | 'GoodsStat'
  | 'ShowWagerUser'
  | `WagerOwner${'Name' | 'ID' | 'Level'}`
  | 'FsUrl'
  | 'SingleUpload'
  | 'Shrink'
  | 'Sportterytools'
  | 'Method'
  | 'AbsMin'
  | 'AbsMax'
  | 'openUrl'
  | 'ShareUrl'
  | 'wager_share'
  | 'wager_fee'
  | 'WagerCount'
  | 'shareWager'
  | 'huibao'
export interface TicketWire extends Wire<Told> {
  readonly wager?: Many<Entry>
  readonly wagerType?: Raw | readonly Raw[]
  readonly result?: LineWire | string | null
  readonly optimize?: Many<Raw>
  readonly PrizeTest?: Maybe<RangeWire | readonly LevelWire[]>
  readonly processPrizeTest?: Maybe<RangeWire>
  readonly dealPrizeTest?: Maybe<RangeWire>
  readonly lottDetail?: Many<WireOf<typeof readStep>>
  readonly ZorvikMode?: Maybe<WireOf<typeof readModel>>
  readonly pair?: Maybe<{ readonly detail_array?: Maybe<ByPlay<Many<BetWire>>> }>
}

const OUTLOOKS = ['rules', 'estimate'] as const
const TOOLS = [undefined, 'paired', 'spread', 'either'] as const
/** With these the servers may send more matches than they count. */
const COUNTED = ['WDL', 'WL']

/** A ticket of any lottery, on its own pages as well as inside a post or on the board. */
export function ticketOf(it: TicketWire) {
  const lottery = text(it.LotteryType)
  const sport = lotteryOf(lottery)?.group === 'basketball' ? 'basketball' : 'football'
  const entries = typeof it.wager === 'object' && it.wager ? Object.values(it.wager) : []
  const count = COUNTED.includes(lottery) && number(it.changci)
  const matches = entries
    .filter(isMatch)
    .slice(0, count || undefined)
    .map(match => readTicketMatch(match, sport))
  const outlook = OUTLOOKS[number(it.showTest) ?? -1] ?? 'settled'
  const prize = number(it.prize)
  const money = number(it.money) ?? 0
  const multiple = number(it.mulit) ?? 1
  const commission = text(it.mc_bonus)
  const leastBankers = idOf(it.AbsMin)
  return {
    id: text(it.ProjectID),
    /** Of what was picked, by which it can be bought once more. */
    picksId: text(it.WagerID),
    /** By which others see its picks; empty while they can't. */
    sharedId: idOf(it.wager_id) || idOf(it.db_wager_id),
    ownerId: text(it.SponsorID),
    /** Who shares it, though its picks may be somebody else's. */
    sharerId: text(it.wager_owner_id),
    /** Whose picks these are; a ticket may follow somebody else's. */
    author: author(it.WagerOwnerID, it.WagerOwnerName, '', it.WagerOwnerLevel),
    tellsAuthor: flag(it.ShowWagerUser),
    channel: text(it.ChannelId),

    lottery,
    lotteryName: text(it.LotteryTypeCN),
    period: text(it.lotteryNo),
    /** How its matches are joined ("2串1"), or what a number play is called. */
    pass: text(it.subType),
    /** The codes of what is played: one for all lines, or one for each. */
    plays: Array.isArray(it.wagerType) ? it.wagerType.map(text) : [text(it.wagerType as Raw)],

    matches,
    teams: entries.filter(isTeam).map(readTeam),
    lines: entries.every(isLine) ? entries.map(readLine) : [],
    /** What the lines of a pick-3 ticket are called. */
    lineNames: typeof it.optimize === 'object' ? Object.values(it.optimize ?? {}).map(text) : [],
    /** The drawn numbers, by zone; none before the draw. */
    drawn: Array.isArray(it.result) ? readLine(it.result) : [],
    champion: typeof it.result === 'string' ? it.result : '',
    /** Stands in place of its picks until they are public. */
    note: text(it.mc_open_str),

    money,
    /** For a multiple of 1. */
    unitMoney: number(it.wager_money) ?? money / multiple,
    multiple,
    bets: number(it.WagerCount),
    /** "2026-12-22 23:30:00" */
    deadline: text(it.EndTime),
    isOnSale: it.GoodsStat === 'on',
    isOver: it.ProjectStatus === 'End',
    /** Handed to a store, so that the odds of that moment count. */
    isSubmitted: flag(it.is_depute),
    steps: list(it.lottDetail, readStep),

    /** Only the rules are known, or what it may win at most, or what it has won. */
    outlook,
    isWon: outlook === 'settled' && prize !== undefined && prize > 0,
    prize,
    prizeTime: text(it.prizeTimeCn),
    /** What it may win at the latest odds, at those of its submission, and at those that the store took it with. */
    prizes: {
      latest: one(isLevels(it.PrizeTest) ? null : it.PrizeTest, readRange),
      submitted: one(it.processPrizeTest, readRange),
      accepted: one(it.dealPrizeTest, readRange),
    },
    levels: isLevels(it.PrizeTest) ? list(it.PrizeTest, readLevel) : [],
    /** The part of the prize that goes to the author: "5%". */
    commission: commission === '0%' ? '' : commission,
    commissionMoney: number(it.mc_bonus_prize),

    /** How it was made, where that was more than picking by hand. */
    model: one(it.ZorvikMode, readModel),
    /** Its lines lie in a file that was filtered elsewhere. */
    hasFile: text(it.FsUrl) !== '',
    isUploaded: flag(it.SingleUpload) || it.Method === 'SingleUpload',
    isShrunk: flag(it.Shrink),
    method: text(it.Method),
    tool: TOOLS[number(it.Sportterytools) ?? 0],
    /** How many of its bankers have to be right; empty where no such range was set. */
    leastBankers,
    mostBankers: leastBankers && text(it.AbsMax),
    /** What each picked match was paired with, by its `order`. */
    pairs: byName(
      one(it.pair, pair => pair.detail_array),
      bets => list(bets, readBet),
    ),

    /** On the maker's web site. */
    url: text(it.openUrl),
    shareUrl: text(it.ShareUrl),
    isOnBoard: number(it.shareWager) === 2,
    /** It has been shown in a post before, and keeps its price. */
    isShared: flag(it.wager_share),
    price: text(it.wager_fee),
    /** What comes back of the stake by the newest odds: "1260%". */
    returns: text(it.huibao),
  }
}
export type Ticket = ReturnType<typeof ticketOf>

/** None where an answer has nothing in its place. */
export const readTicket = (it: TicketWire | '' | null | undefined): Ticket | undefined =>
  it && it.LotteryType ? ticketOf(it) : undefined
