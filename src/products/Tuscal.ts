/*
 * Sets up the product that suggests one result for each match, with its popularity and an index,
 * and publishes its page. Out of one answer, rows takes the matches, issue the number of the
 * period and figures the totals, while pickCells makes the table cells. The three heads have to
 * stay in the order in which pickCells returns its cells.
 */
import { PAGE_SIZE } from './api'
import { pickCells, type SinglePick, type Picks } from './bankers'
import { introduction } from './introductions/tuscal'
import { describe, matchCount, percent } from './product'
import { publishProduct } from './ProductPage'
import TuscalBankers from './TuscalBankers.vue'

const tuscal = describe<SinglePick, Picks>({
  key: 'tuscal',
  path: 'radar',
  hasPools: true,
  slogan: lottery => [`${lottery}定胆大势，标记符号`, '的比赛可重点关注'],
  promise: '获取单选建议和Tuscal评测',
  introduction,
  tabs: [
    ['extra', '绝胜三胆'],
    ['list', 'Tuscal'],
  ],
  extra: TuscalBankers,

  listParams: { limit: PAGE_SIZE },
  markedParams: { type: 'tuscal' },
  hidesList: true,
  // The matches come under radar in this answer; there is no list beside it.
  rows: ({ radar }) => radar,
  issue: ({ lottery_no }) => lottery_no,
  // Without an edition the titles speak of today and yesterday, with one of the present and the
  // last period. The numbers come from the same fields either way.
  figures: (info, edition) => [
    { title: '平均', value: percent(info?.head?.danqi_avg) ?? '--', note: edition ? '当期胆气' : '今日胆气' },
    { title: '热标', value: matchCount(info?.head?.hot_count), note: '热标胆场' },
    {
      title: edition ? '上期中' : '昨日中',
      value: matchCount(info?.head?.sandan_hit),
      note: '绝胜三胆',
    },
  ],
  heads: ['单选建议', '定胆人气', '雷达指数'],
  cells: pickCells,
  subject: '单选建议',
  sorts: [
    { value: 'serial_no_asc', text: '竞彩序号排序' },
    { value: 'radar_desc', text: '雷达指数降序' },
    { value: 'radar_asc', text: '雷达指数升序' },
  ],
  sortedBy: '雷达指数',
  orderName: 'sort',
  factors: {
    title: 'Tuscal图',
    index: ['leida_exponent', '雷达指数'],
    advice: '单选建议',
    heading: '定胆五要素',
    factors: {
      renqi_pro: ['彩民定胆比例', '彩民定胆比例'],
      zhuke_pro: ['主客支撑度', '主客支撑度'],
      zhuangtai_pro: ['状态支撑', '状态支撑度'],
      avg_odds_pro: ['庄家信心', '庄家开盘信心'],
      expert_pro: ['专家信心', '专家单选信心'],
    },
  },
})

export default publishProduct('GoodsTuscalController', tuscal)
