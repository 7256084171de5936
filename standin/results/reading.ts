/*
 * Answers requests for announcements and forecasts out of a few fixed texts, and gives the home
 * page its issue numbers. No article is stored: lists and single articles are worked out again
 * from a position, so an id taken from a list leads back to the same title. Announcement ids count
 * down from a fixed number, while a forecast's id holds its category and its position.
 */
import type {
  getAnnouncement,
  getAnnouncements,
  getForecast,
  getForecasts,
  getInfosHome,
} from '../../src/results/reading/api'
import { drawnBalls } from '../../src/lotteries/results'
import { getNameByType, lotteries } from '../../src/lotteries/lotteries'
import { pageOf, refuse, type AnswerOf, type Request } from '../answer'
import type { World } from '../world'
import type { NumberLottery } from '../world/draws'
import { DAY, dayOf, timeText } from '../world/time'

// ---- announcements ----

const ANNOUNCEMENTS: readonly (readonly [title: string, text: string])[] = [
  ['春节休市安排', '休市期间暂停销售，已保存的方案不受影响。开市时间以官方公告为准，开奖结果会照常通知。'],
  ['双色球派奖活动开始', '从本期起连续二十期派奖，六等奖翻倍。奖金由彩店直接兑付，无需额外操作。'],
  [
    '防范假冒客服',
    '我们不会向您索要登录密码和短信验证码。遇到自称客服的来电，请先挂断，再从应用内联系我们。',
  ],
  ['比分直播升级', '进球提醒平均快了三秒，并可按联赛设置。如果您没有收到提醒，请检查手机的通知权限。'],
  [
    '理性购彩倡议',
    '彩票是一种公益，也是一种娱乐。请设定自己的预算，量力而行；未满十八周岁的人不得购买彩票。',
  ],
  ['彩店上门核验通知', '本月将对新加入的彩店逐一核验。已核验的彩店会在名称旁显示标记，请放心提交方案。'],
  ['开奖时间调整', '受赛程影响，足彩本期开奖推迟到次日中午。竞彩不受影响。'],
]
/**
 * The texts repeat in turn, and ids and dates both fall with the position, so the newest comes
 * first. Position 0 is one day old; position 7 shows the first text again with id 8116, 43 days
 * old. Dates hang on the world's clock and move along with it.
 */
const all = ({ now }: World) =>
  Array.from({ length: 23 }, (_, at) => {
    const [title = '', text = ''] = ANNOUNCEMENTS[at % ANNOUNCEMENTS.length] ?? []
    return { tid: 8123 - at, title, text, at: new Date(now.getTime() - (at * 6 + 1) * DAY) }
  })

export const announcements = (request: Request): AnswerOf<typeof getAnnouncements> => ({
  lists: pageOf(all(request.world), request).map(({ tid, title, text, at }) => ({
    tid,
    title,
    dateline: dayOf(at),
    summary: text,
  })),
})

export function announcement({ params, world }: Request): AnswerOf<typeof getAnnouncement> {
  // Ids are compared as strings because the parameter arrives as one; a request without `tid`
  // matches nothing and is refused.
  const found = all(world).find(({ tid }) => String(tid) === params.tid)
  if (!found) throw refuse(43, '公告不存在')
  const message = `<p>尊敬的用户：</p><p>${found.text}</p><p style="text-align: right">Quelra运营团队</p>`
  return { lists: [{ subject: found.title, dateline: timeText(found.at).slice(0, 16), message }] }
}

// ---- forecasts ----

const codeOf = (category = '') =>
  Object.entries(lotteries).find(
    ([, lottery]) => 'forecasts' in lottery && String(lottery.forecasts) === category,
  )?.[0] as NumberLottery | undefined

const ANGLES = ['走势分析', '冷热号对比', '胆码推荐', '和值与跨度', '奇偶大小比']
const AUTHORS = ['老张', '北极星', '数据控', '清风']

/** One for each angle on the draw to come, then on those before it. */
function titleOf(lottery: NumberLottery, at: number, { draws }: World) {
  // Five angles use up one issue before the next begins. Position 7 takes the second issue, the
  // third angle and, as 7 % 4 is 3, the fourth author. The 24 positions reach no further than the
  // fifth of these six issues.
  const issues = [draws.current(lottery), ...draws.past(lottery, 5)]
  const issue = issues[Math.floor(at / ANGLES.length)]?.no ?? ''
  return `${AUTHORS[at % AUTHORS.length]}：${getNameByType(lottery)}第${issue}期${ANGLES[at % ANGLES.length]}`
}
const FORECASTS = 24

export const forecasts = ({ params, world }: Request): AnswerOf<typeof getForecasts> => {
  const lottery = codeOf(params.type1)
  if (!lottery) return []
  // Pages count from 1. With 10 to a page, page 3 starts at 20 and gets the 4 that remain; page 4
  // would get -6, which becomes an empty list. Without a page number the length is NaN, which also
  // yields an empty list.
  const from = (Number(params.p) - 1) * Number(params.num)
  return Array.from({ length: Math.max(0, Math.min(Number(params.num), FORECASTS - from)) }, (_, at) => ({
    nid: `${params.type1}${String(from + at).padStart(3, '0')}`,
    title: titleOf(lottery, from + at, world),
  }))
}

export function forecast({ params, world }: Request): AnswerOf<typeof getForecast> {
  // Takes apart the id that `forecasts` puts together: two characters of category, then the
  // position, so "12007" means category 12 and position 7. That works only while categories are
  // two characters long. The text looks back at the last draw, so a lottery without a past one is
  // refused too.
  const lottery = codeOf(params.nid?.slice(0, 2))
  const last = lottery && world.draws.past(lottery, 1)[0]
  if (!lottery || !last) throw refuse(43, '文章不存在')
  const numbers = last.zones.map(zone => zone.join(' ')).join(' + ')
  return {
    title: titleOf(lottery, Number(params.nid?.slice(2)), world),
    date: timeText(new Date(world.now.getTime() - DAY / 4)).slice(0, 16),
    body: `<h3>上期回顾</h3><p>第${last.no}期开出 <b style="color: #e5484d">${numbers}</b>，共${drawnBalls(lottery, '').length}个号码，整体偏散。</p>
      <h3>本期思路</h3><p>大号连续三期走热，可以适当防小。遗漏超过二十期的号码留意一两个，不宜全包。</p>
      <ul><li>重点关注：上期邻号</li><li>参考比例：奇偶 3:3</li></ul><p>以上仅为个人看法，请理性购彩。</p>`,
  }
}

export const infosHome = ({ world }: Request): AnswerOf<typeof getInfosHome> => {
  // The title above is that of the newest announcement, since `all` gives the first text to
  // position 0.
  const issue = (lottery: NumberLottery) => world.draws.current(lottery).no
  return {
    gonggao_title: ANNOUNCEMENTS[0]?.[0],
    ssq_no: issue('SSQ'),
    suppelott_no: issue('SuperLotto'),
    D3_no: issue('3D'),
    P3_no: issue('P3'),
    P5_no: issue('P5'),
    P7_no: issue('P7'),
  }
}
