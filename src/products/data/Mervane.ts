/*
 * Publishes the product that looks for likely upsets. The readers in upsets make the matches, both
 * for the list and one by one; the rest is wording and settings for the shared page.
 */
import { PAGE_SIZE } from './api'
import { introduction } from './introductions/mervane'
import MervaneHits from './MervaneHits.vue'
import { publishProduct } from './ProductPage'
import { readUpset, readUpsets } from './upsets'

/**
 * The first of the sorts is in force until the user chooses another, so serial_no_asc goes out
 * under the name sort. With hidesList the list counts as locked for whoever doesn't hold the
 * product, even if the servers answer.
 */
export default publishProduct('GoodsMervaneController', {
  key: 'mervane',
  path: 'cold',
  slogan: lottery => [`${lottery}冷门大势，标记符号 “精” 的比赛可重点关注`],
  promise: '下盘投注最佳工具，提供冷门值博建议',
  introduction,
  tabs: [
    ['list', 'Mervane'],
    ['extra', '博冷成绩'],
  ],
  extra: MervaneHits,

  listParams: { limit: PAGE_SIZE },
  hidesList: true,
  readList: readUpsets,
  readMatch: readUpset,
  heads: ['博冷建议', '冷门值博系数'],
  subject: '博冷建议',
  sorts: [
    { value: 'serial_no_asc', text: '竞猜序号排序' },
    { value: 'cold_desc', text: '值博系数倒序', way: 'down' },
    { value: 'cold_asc', text: '值博系数正序', way: 'up' },
  ],
  sortedBy: '冷门值博系数',
  orderName: 'sort',
  factors: {
    title: '冷门值博系数',
    index: ['lengmen_exponent', '冷门值博系数'],
    advice: '博冷选项',
    heading: '冷门五要素',
    factors: {
      expert_pro: ['专家态度', '专家博冷态度'],
      yidong_odds_pro: ['冷赔异动', '冷赔异动'],
      jiaofeng_pro: ['交锋惯性', '交锋惯性'],
      zhuangtai_pro: ['状态支撑度', '状态支撑度'],
      avg_odds_pro: ['庄家态度', '庄家操盘态度'],
    },
  },
})
