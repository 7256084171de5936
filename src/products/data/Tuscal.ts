/*
 * Publishes the product whose list gives one suggested result per match, with a second tab for the
 * bankers. A page of the list goes through `readPicks` and a single marked match through
 * `readPick`, so both show the same cells.
 */
import { PAGE_SIZE } from './api'
import { readPick, readPicks } from './bankers'
import { introduction } from './introductions/tuscal'
import { publishProduct } from './ProductPage'
import TuscalBankers from './TuscalBankers.vue'

/**
 * The three `heads` follow the order of the cells from `readPick`, and `sortedBy` repeats the last
 * of them word for word. The keys under `factors` are field names in the servers' answer, so
 * renaming one loses its value.
 */
export default publishProduct('GoodsTuscalController', {
  key: 'tuscal',
  path: 'radar',
  // Two parts, since the fire goes between them; for "竞彩" the first reads "竞彩定胆大势，标记符号".
  slogan: lottery => [`${lottery}定胆大势，标记符号`, '的比赛可重点关注'],
  promise: '获取单选建议和Tuscal评测',
  introduction,
  tabs: [
    ['extra', '绝胜三胆'],
    ['list', 'Tuscal'],
  ],
  extra: TuscalBankers,

  listParams: { limit: PAGE_SIZE },
  keptParams: { type: 'tuscal' },
  hidesList: true,
  readList: readPicks,
  readMatch: readPick,
  heads: ['单选建议', '定胆人气', '雷达指数'],
  subject: '单选建议',
  sorts: [
    { value: 'serial_no_asc', text: '竞彩序号排序' },
    { value: 'radar_desc', text: '雷达指数降序', way: 'down' },
    { value: 'radar_asc', text: '雷达指数升序', way: 'up' },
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
