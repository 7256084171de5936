import { lotteries } from '@/lotteries/lotteries'
import { drawnBalls, type DrawnBall } from '@/rules/results'
import { config } from '@/shell/config'
import type { BannerList, BannerRecord, BetBanner } from './api'
import { bannerLink, toDrawHistory, toEntity, toFollowedScores, toMyBets, toScores } from './links'

/** What one banner shows, and where a tap on it leads. */
export interface Slide {
  open?: () => unknown
  /** Fills the banner; it has nothing else then. */
  picture?: string
  tone?: 'red' | 'blue' | 'green' | 'gold'
  author?: { name: string; src: string }
  title?: string
  balls?: readonly DrawnBall[]
  /** The first is large. */
  lines?: readonly string[]
  bets?: readonly BetBanner[]
  notes?: readonly string[]
}

const draw =
  (lottery: 'SSQ' | 'SuperLotto', tone: Slide['tone']) =>
  ({ LotteryNo = '', LotteryResult = '', NowEndtimeCn = '', NowPoolCn = '' }: BannerRecord = {}): Slide => ({
    open: () => toDrawHistory(lottery),
    tone,
    title: `${lotteries[lottery].name} 第${LotteryNo}期 开奖`,
    balls: LotteryResult ? drawnBalls(lottery, LotteryResult) : [],
    notes: [NowPoolCn, NowEndtimeCn],
  })

const matches =
  (title: string, tone: Slide['tone'], none: string, open: () => unknown) =>
  ({ desc = '', subject }: BannerRecord = {}): Slide => {
    const [first, ...rest] = [desc].flat().filter(Boolean).slice(0, 3)
    return { open, tone, title, lines: first ? [first, ...(subject ? [subject] : []), ...rest] : [none] }
  }

/** Banners that are drawn even when nothing is known of them. */
const known = new Map<string, (record: BannerRecord | undefined) => Slide>([
  ['adsSSQLive', draw('SSQ', 'red')],
  ['adsSuperLottoLive', draw('SuperLotto', 'blue')],
  ['adsSportteryLive', matches('竞彩完场', 'green', '近24小时竞彩暂无完场比赛', () => toScores(1))],
  ['adsSportteryMatch', matches('竞彩足球', 'green', '正在获取比赛信息，请稍等', () => toFollowedScores())],
])
const basketball = matches('篮彩完场', 'gold', '近24小时篮彩暂无完场比赛', () => toScores(2))

/** What stands there when the servers have no banners at all. */
export const plainSlide: Slide = {
  open: () => toScores(1),
  tone: 'green',
  title: '比分直播',
  lines: ['进球第一时间知道', '关注你的比赛，比分随时更新'],
}

/** The banner of a type; none when there is nothing to show. */
export function toSlide(type: string, list: BannerList): Slide | undefined {
  if (type === 'matchNoteAds') return noteSlide(list[0])
  if (type === 'admybet') return betSlide(list)
  const record = list[type]
  const always = known.get(type)
  if (always) return always(record)
  if (!record) return undefined
  if (type === 'adsBasketLive') return basketball(record)
  const open = bannerLink(record)
  if (String(record.show_type) !== '2') return { open, picture: record.pic }
  const { name_cn: title, desc = '', subject = '' } = record
  return { open, tone: 'blue', title, lines: [[desc].flat().join(' '), subject] }
}

function noteSlide(note: BannerList[0]): Slide | undefined {
  if (!note) return undefined
  const { note_id, user_id, user_type, max_continue_hit, home_name } = note
  return {
    open: () => toEntity('match_note', note_id),
    tone: 'gold',
    author: { name: user_type, src: `${config.WebSite}home/user/avatar/?uid=${encodeURIComponent(user_id)}` },
    title: `TA是Quelra ${user_type}`,
    lines: [`最高 ${max_continue_hit}连红`, `他怎么看“${home_name}”？`],
  }
}

function betSlide({ state, admybet = [] }: BannerList): Slide {
  const slide: Slide = { open: toMyBets, tone: 'blue', title: '我的投注' }
  if (String(state) === '2') return { ...slide, bets: admybet }
  return { ...slide, lines: [String(state) === '1' ? '您近期未保存过投注记录' : '登录后查看近期投注记录'] }
}
