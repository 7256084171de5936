/*
 * Defines a record maker for each kind of match list. Groups of fields that several lists share
 * stand first and are spread into the makers, where recordType fills in what the data lacks and
 * drops what no group names. Fields for single options are derived from the plays, so an option
 * added there brings its fields along. One name may have another kind in another list:
 * BetWDLTotalNum is a number in WDLBetList but text in BJWDLBetList.
 */
import { basketballPlays, footballPlays, type SportsPlay } from './options'
import { all, each, number, off, on, open, recordType, text } from './record'

const codesOf = (...plays: readonly SportsPlay[]) =>
  plays.flatMap(({ options }) => options.map(({ code }) => code))
/**
 * Names fields by place, not by code: the first option gives IsScore0 and Odds0. Reordering the
 * options would therefore shift which one a field belongs to.
 */
const positionsOf = ({ options }: SportsPlay) => options.map((_, position) => position)

const { SportteryNWDL, SportteryWDL, SportteryTotalGoals, SportteryHalfFull, SportteryScore } = footballPlays
/**
 * The codes become field names behind IsMix and odds, so they must differ between plays; two equal
 * ones would merge into one field.
 */
const footballCodes = codesOf(
  SportteryTotalGoals,
  SportteryWDL,
  SportteryNWDL,
  SportteryHalfFull,
  SportteryScore,
)
const basketballCodes = codesOf(...Object.values(basketballPlays))
/** The result at half time and the final one: "31". */
const halfFullCodes = SportteryHalfFull.options.map(({ value }) => value.replace('-', ''))

const match = {
  ...all(
    text,
    'LotteryType MatchID MatchOrder MatchOrderCn MatchTime BetTime EnableBuy LeagueID LeagueCnName BgColor HomeName AwayName HomeGoals AwayGoals HandicapNumber',
  ),
  ...all(off, 'IsDan IsBet'),
}
const day = all(text, 'Order DayCn DateCn EndTime')
const league = all(text, 'LeagueName')
const halfTime = all(text, 'HalfHomeGoals HalfAwayGoals')
const results = all(text, 'WDLResult WDLResultCn')
const plainResults = all(text, 'NWDLResult NWDLResultCn')
const ranks = all(text, 'homeRank homeRankLeague awayRank awayRankLeague')
const teams = all(text, 'HomeID AwayID HomeRanks AwayRanks')
/**
 * `open` passes values on untouched, so these stay undefined when the data lacks them, where
 * `text` would give an empty string.
 */
const sales = all(open, 'Marketing Mix')
const singles = all(open, 'PassTypeList')
const reference = all(text, 'WinOdds DrawOdds LoseOdds')
/**
 * `off` goes by Boolean: missing, null and 0 give false, but the text "0" gives true.
 */
const resultPicks = all(off, 'IsWin IsDraw IsLose')

/** Football matches of pages that sell one or more plays. */
export const WDLBetList = recordType(
  { ...match, ...day, ...league, ...halfTime, ...results, ...plainResults, ...ranks, ...teams },
  { ...sales, ...singles, ...resultPicks },
  each(off, 'IsMix', footballCodes),
  each(text, 'odds', footballCodes),
  all(
    text,
    'Odds jian IsDGWDL IsDGNWDL IsDGScore IsDGHalfFull IsDGTotalGoals TeamName TeamNo BetTopOdds match_popular extra_desc home_bear draw_bear away_bear a_desc a_tui a_win a_draw a_lost',
  ),
  all(number, 'BetNWDLTotalNum BetWDLTotalNum BetHalfFullTotalNum BetTotalGoalsTotalNum BetScoreTotalNum'),
  all(on, 'ShowNWDL ShowWDL ShowHalfFull ShowTotalGoals ShowScore'),
  all(off, 'IsBetOtherType IsTopOne IsActive'),
  all(
    open,
    'HasDanguanTip NWDLOptions WDLOptions HalfFullOptions TotalGoalsOptions ScoreOptions NWDLBetHtml WDLBetHtml HalfFullBetHtml TotalGoalsBetHtml ScoreBetHtml TopOneType TopOneOdds is_hot',
  ),
)

/** Beijing single matches. */
export const BJWDLBetList = recordType(
  { ...match, ...day, ...league, ...halfTime, ...results, ...resultPicks },
  all(text, 'HomeRank AwayRank odds3 odds1 odds0 BetWDLTotalNum BetWLTotalNum sport_id sportCn'),
)

/**
 * The Show flags start as false here, while those of WDLBetList start as true, so a page has to
 * open a group of scores itself.
 */
export const ScoreBetList = recordType(
  { ...match, ...day, ...league, ...reference },
  each(off, 'IsScore', positionsOf(SportteryScore)),
  each(text, 'Odds', positionsOf(SportteryScore)),
  all(off, 'ShowWinOption ShowDrawOption ShowLoseOption'),
  all(open, 'SelWinOpt SelDrawOpt SelLoseOpt'),
  all(number, 'BetWinTotalNum BetDrawTotalNum BetLoseTotalNum'),
)

/**
 * Takes in no `day` group, so Order, DayCn, DateCn and EndTime are dropped even if the data has
 * them.
 */
export const BasketBetList = recordType(
  { ...match, ...league, ...halfTime, ...teams, ...sales, ...singles },
  each(off, 'IsMix', basketballCodes),
  each(text, 'odds', basketballCodes),
  all(
    text,
    'Odds Result homerank awayrank WLBetHtml HWLBetHtml BSBetHtml WSBetHtml BSHandicap HWLHandicap IsDGWL IsDGHWL IsDGBS IsDGWS',
  ),
  all(off, 'IsWin IsDrawn IsLost IsBetOtherType'),
  all(number, 'WagerTotalNum BetTotalNum BetWLTotalNum BetHWLTotalNum BetBSTotalNum BetWSTotalNum'),
  all(on, 'ShowWL ShowHWL ShowBS ShowWS'),
  all(open, 'MixResult MixHandicap WLOptions HWLOptions BSOptions WSOptions'),
)

/** Matches of the football pools. */
export const NineToToBetList = recordType(
  { ...match, ...day, ...halfTime, ...results, ...plainResults, ...ranks, ...teams, ...sales },
  all(text, 'Odds jian odds3 odds1 odds0'),
  all(off, 'IsMix3 IsMix1 IsMix0'),
  all(number, 'BetNWDLTotalNum BetWDLTotalNum'),
)

const onePlay = { ...match, ...day, ...league, ...reference, ...singles, ...all(text, 'BetNum BetOptions') }

export const TotalGoalsBetList = recordType(
  onePlay,
  each(off, 'IsTotalGoals', positionsOf(SportteryTotalGoals)),
  each(text, 'Odds', positionsOf(SportteryTotalGoals)),
  all(text, 'IsDGTotalGoals'),
)

/**
 * Fields are named after the two results, not the place: the value "3-1" gives IsHalfFull_31 and
 * Odds31.
 */
export const HalfFullBetList = recordType(
  onePlay,
  each(off, 'IsHalfFull_', halfFullCodes),
  each(text, 'Odds', halfFullCodes),
  all(text, 'IsDGHalfFull'),
)
