import { all, each, number, off, open, recordType, text, type Read } from './record'

/** The last row of a list that comes in pages: 1 there is more, 2 it is on its way, 3 that was all. */
const footer = all(text, 'isloading current_status')

/** A ball or digit to pick; `selected` is "0", "1", or "2" for a banker. */
export const SSQballsList = recordType(all(text, 'num selected extraValue css'), all(number, 'singlePrize'))

const ticketLine = {
  ...all(text, 'wc type id wagerTypeStr redBallStr blueBallStr detail wagerType subType betStr'),
  ...all(open, 'wager betArr'),
}
/** A line of a number ticket, as it waits to be confirmed. */
export const NumLotConfirm = recordType(ticketLine, all(text, 'subTypeCN'))
export const NumLotConfirmIntelligent = recordType(ticketLine)

/** A draw. */
export const PrizeList = recordType(
  all(
    text,
    'LotteryType LotteryTypeStr LotteryNo StartTime EndTime PrizeOk LotteryResultInfo LotteryResult LotteryResultHtml LotteryResult1 LotteryResult2 ImageUrl remaintime remaintimeCn week samplenumstr',
  ),
  each(text, 'LotteryResult_', [1, 2, 3, 4, 5, 6, 7, 8]),
)

/** A row of any list of the user's tickets, plans and orders. */
export const BetRecordList = recordType(
  all(
    text,
    'bet_time_m bet_time_d LotteryType LotteryTypeStr prize_status1 prize_status2 detail total_money plan_money total_prize total_child progress progressStr lottery_id lottery_no prize plan_id project_id color mc_compensate_str pay_type progressStyle progressStrStyle child_nums styleTypeCn storeCn statusCn lotteryId create_time OrderID deal_time OrderInfo CnOrderState PayMethodCn SubOrderTypeCn OrderAmount EstimateTime style Date StatusCn Desc Amount IsShowDetail ScoreType ScorePrizeStatus sub_summary id order_type order_id order_type_cn prize_cn luckytree_id prize_time status day_str lottery_cn remain_times remain_times_cn type_id',
  ),
  all(number, 'money'),
  footer,
)

/** Money that came or went. */
export const BonusInEach = recordType(
  all(text, 'SummaryCn Coin Remain CoinType Url Urloidid'),
  all(open, 'Urlprojectid Urlpuserid m d'),
)

const goals: Read<string> = value => String(value ?? '0')
const options = '16 15 14 13 11 10 30 33 40 43 20 23'.split(' ')
const periods = [0, 1, 2, 3, 4, 5]

/** A match of a live list or a league, or a message from its studio. */
export const LiveScore = recordType(
  all(goals, 'HomeGoals AwayGoals'),
  all(
    text,
    'MatchID AwayName HomeName Status HomeOtGoals AwayOtGoals LeagueName isGoal MatchOrderCn MatchOrder MatchTime RealMatchTime StatusCn Result Reversion isAbs HandicapNumber HasLiveLink Url ScoreBetHtml TotalGoalsBetHtml HalfFullBetHtml oddsWin oddsDrawn oddsLost betClsWin betClsDrawn betClsLost WLBetHtml WSBetHtml HWLResult BSResult LiveTime HWLHandicap BSHandicap away_name home_name MatchDay Matchhour round_name Flag DaytoMonth RoundName LeagueID SeasonID GroupID StageID RoundID operator score message add_time opt_title prize_score',
  ),
  all(off, 'isEnd isGoing Attention hasWDL hasNWDL hasHWL hasBS hasWL'),
  all(open, 'mcStatus SP StatusLanStr'),
  all(number, 'scorestatus'),
  each(text, 'odds', options),
  each(text, 'betCls', options),
  each(open, 'AwayGoal', periods),
  each(open, 'HomeGoal', periods),
)

/** A row of the community: a post, an answer, a message or a lucky number. */
export const ForumList = recordType(
  all(
    text,
    'count fid LotteryType name subject author user_id dateline message is_sub sub_message is_reply reply_user_img reply_author reply_authorid reply_datelinestr reply_message summary tid title mcapp typeidname projecthtml pichtml replies views position projects hasProject projectid ProjectStatus relpytype relpytypestr from_id from_idtype new type note pid authorid lucky_id lucktypestr isHold runtimestr holdDay lottery_type numhtml lucky_type lucky_num sharetxt history mcrecommend_add datelinestr user_img mcrecommend_have mcrecommend_str starhtml content replyhtml user_avatar user_name create_time entity_content entity_comment entity_display weibo_display count_like count_relay is_like feed_id match_id entity_id comment entity_type user_relation create_time_str entity_info entity_menu entity_detail is_open user_level group_name',
  ),
  all(open, 'entity'),
  footer,
)

/** A row of a ranking, of followed users or of shared tickets. */
export const ZorvikToolsList = recordType(
  all(
    text,
    'mtitle reward buycount totalprize uniquekey costunit mtitlecolor user_name user_history manner_cn huibao user_star wager_buy_count wager_buy_money wager_id wager_owner_id wager_prize_txt starthtmlstr userid profit_costunit user_img user_relation prevRank open_status wager_result wager_result_cls wager_count mc_bonus user_level atteNum fansNum role zhanji',
  ),
  footer,
)

/** A lottery store, a line of its bill, or a user. */
export const LotteryStore = recordType(
  all(
    text,
    'id icon name address status default moods distance myMoods remain lotteryTypestr phone1 phone2 cash date type typeCn amount servicehtml starhtml payhtml comment is_send user_level',
  ),
  footer,
)
