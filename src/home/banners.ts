import { toDrawHistory, toScores } from '@/lotteries/leads'
import { lotteries } from '@/lotteries/lotteries'
import { drawnBalls, type DrawnBall } from '@/lotteries/results'
import { config } from '@/shell/config'
import { session } from '@/shell/session/session'
import type { Banner, BannerRecord, Bet } from './api'
import { bannerLink } from './hooks'
import { toEntity, toFollowedScores, toMyBets } from './links'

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
  bets?: readonly Bet[]
  notes?: readonly string[]
}

const draw =
  (lottery: 'SSQ' | 'SuperLotto', tone: Slide['tone']) =>
  (record?: BannerRecord): Slide => ({
    open: () => toDrawHistory(lottery),
    tone,
    title: `${lotteries[lottery].name} 第${record?.issue ?? ''}期 开奖`,
    balls: record?.balls ? drawnBalls(lottery, record.balls) : [],
    notes: record?.notes,
  })

const matches =
  (title: string, tone: Slide['tone'], none: string, open: () => unknown) =>
  (record?: BannerRecord): Slide => {
    const [first, ...rest] = record?.lines.slice(0, 3) ?? []
    const subject = record?.subject ? [record.subject] : []
    return { open, tone, title, lines: first ? [first, ...subject, ...rest] : [none] }
  }

/** Banners that are drawn even when nothing is known of them. */
const known = new Map<string, (record: BannerRecord | undefined) => Slide>([
  ['adsSSQLive', draw('SSQ', 'red')],
  ['adsSuperLottoLive', draw('SuperLotto', 'blue')],
  [
    'adsSportteryLive',
    matches('竞彩完场', 'green', '近24小时竞彩暂无完场比赛', () => toScores('SportteryWDL')),
  ],
  ['adsSportteryMatch', matches('竞彩足球', 'green', '正在获取比赛信息，请稍等', () => toFollowedScores())],
])
const basketball = matches('篮彩完场', 'gold', '近24小时篮彩暂无完场比赛', () => toScores('SportteryHWL'))

/** What stands there when the servers have no banners at all, or a picture doesn't come. */
export const plainSlide: Slide = {
  open: () => toScores('SportteryWDL'),
  tone: 'green',
  title: '比分直播',
  lines: ['进球第一时间知道', '关注你的比赛，比分随时更新'],
}

/** None when there is nothing to show. */
export function toSlide(banner: Banner): Slide | undefined {
  const { type, record } = banner
  if (type === 'matchNoteAds') return noteSlide(banner)
  if (type === 'admybet') return betSlide(banner)
  const always = known.get(type)
  if (always) return always(record)
  if (!record) return undefined
  if (type === 'adsBasketLive') return basketball(record)
  const open = bannerLink(record)
  if (!record.isText) return { open, picture: record.picture, title: record.title || '活动' }
  return { open, tone: 'blue', title: record.title, lines: [record.lines.join(' '), record.subject] }
}

function noteSlide({ note }: Banner): Slide | undefined {
  return (
    note && {
      open: () => toEntity('match_note', note.id),
      tone: 'gold',
      author: {
        name: note.rank,
        src: `${config.WebSite}home/user/avatar/?uid=${encodeURIComponent(note.authorId)}`,
      },
      title: `TA是Quelra ${note.rank}`,
      lines: [`最高 ${note.streak}连红`, `他怎么看“${note.home}”？`],
    }
  )
}

function betSlide({ bets, hasNoBets }: Banner): Slide {
  const slide: Slide = { open: toMyBets, tone: 'blue', title: '我的投注' }
  if (bets) return { ...slide, bets }
  // The servers aren't told who asks, and may take a user for a guest.
  const unknown = session.access_token ? '查看投注记录' : '登录后查看近期投注记录'
  return { ...slide, lines: [hasNoBets ? '您近期未保存过投注记录' : unknown] }
}
