import type { Kind } from '@/posts/kinds'
import type { Numeric } from '@/shell/requests/values'
import type { Author, Section, Tips } from './api'
import { MASTERS, TRICKS, type Lead } from './lead'
import type { Praise } from './tip'

/** One current tip: whose it is, how good he has been, and what it is about. */
export interface Preview {
  by: Author
  praise: Praise
  kind: Kind
  id: Numeric
  text?: string
  /** How many times the stake it may return. */
  gain?: Numeric
  mark?: string
}

interface SectionLook<Item> extends Lead {
  title: string
  more: string
  /** What is special about such tips. */
  note?: string
  /** None for sections that aren't made of tips. */
  preview?: (item: Item) => Preview
}

const matches = ({ league_list, match_count }: { league_list: string; match_count: Numeric }) =>
  `本单包含${league_list}等${match_count}场比赛`
const issue = ({ lottery_no, lottery_type_cn }: { lottery_no: Numeric; lottery_type_cn: string }) =>
  `第${lottery_no}期${lottery_type_cn}`
const ticket = (by: Author & { entity_id: Numeric }) => ({ by, id: by.entity_id, kind: 'wager' as const })

export const sectionLooks: { readonly [T in keyof Tips]: SectionLook<Tips[T]> } = {
  confidence: {
    title: '高手信心之限量不中退',
    more: '查看全部',
    event: '点击不中退更多锦囊',
    to: () => import('./detail/ConfidentTips'),
    preview: tip =>
      tip.entity_type === 'Match_Note'
        ? {
            ...ticket(tip),
            kind: 'match_note',
            praise: ['比赛建议每10场中', tip.hit_num, '场'],
            text: `${tip.home_name} VS ${tip.away_name}`,
            mark: '信心比赛不中退',
          }
        : {
            ...ticket(tip),
            praise: ['竞彩推单每10单中', tip.hit_num, '单'],
            gain: tip.huibao,
            mark: '信心推单不赚退',
          },
  },
  '2_1': {
    title: '高返奖率2串1投注锦囊',
    more: '查看更多',
    note: '竞彩2串1是除单关外返奖率最高的投注方式',
    event: '点击2串1更多锦囊',
    to: () => import('./detail/Doubles'),
    preview: tip => ({
      ...ticket(tip),
      praise: [`Ta2串1选单近30日${tip.num}单中`, tip.hit_num, '单'],
      text: matches(tip),
      mark: '2串1锦囊',
    }),
  },
  hight: {
    title: '幸运大奶最佳锦囊',
    more: '查看更多',
    note: '我们把预期20倍以上的单叫大奶',
    event: '点击幸运大奶更多锦囊',
    to: () => import('./detail/Longshots'),
    preview: tip => ({
      ...ticket(tip),
      praise: ['Ta近3月抓住', tip.hit_num, '单大奶'],
      gain: tip.huibao,
      text: matches(tip),
    }),
  },
  bonus: {
    title: '优化大师最佳锦囊',
    more: '查看更多',
    note: '好的优化可以帮助你提高投注返奖率',
    event: '点击优化大师更多锦囊',
    to: () => import('./detail/SpreadTips'),
    preview: tip => ({
      ...ticket(tip),
      praise: ['近30日优化单平均回报', tip.avg_return_rate],
      text: matches(tip),
      mark: '优化锦囊',
    }),
  },
  expert: { title: '高手', more: '查看更多', event: '点击更多高手', to: MASTERS },
  news: { title: '绝招', more: '查看更多', event: '点击更多绝招', to: TRICKS },
  '14_1': {
    title: '胜负彩小刀神锦囊',
    more: '查看更多',
    note: '单倍投入2-256元的14场小单',
    event: '点击胜负彩小刀神更多锦囊',
    to: () => import('./detail/Fourteen'),
    preview: tip => ({
      ...ticket(tip),
      praise: ['小单近10期平均14中', tip.hit_num],
      text: issue(tip),
      mark: '胜负彩锦囊',
    }),
  },
  '9_1': {
    title: '任选九小刀神锦囊',
    more: '查看更多',
    note: '单倍投入2-64元的足彩任9小单',
    event: '点击任选九小刀神更多锦囊',
    to: () => import('./detail/PickNine'),
    preview: tip => ({
      ...ticket(tip),
      praise: ['小单近10期平均9中', tip.hit_num],
      text: issue(tip),
      mark: '任选九锦囊',
    }),
  },
  single: {
    title: '足彩单选王锦囊',
    more: '查看更多',
    event: '点击足彩单选王更多锦囊',
    to: () => import('./detail/PoolsSingles'),
    preview: tip => ({
      ...ticket(tip),
      praise: [`近10期他单选${tip.num}场命中`, tip.hit_num, '场'],
      text: issue(tip),
      mark: '足彩锦囊',
    }),
  },
}

/** The tips of a section as they are shown; none for one that isn't made of tips. */
export function previews({ type, list }: Section): readonly Preview[] {
  const { preview } = sectionLooks[type] as SectionLook<never>
  return preview ? list.map(item => preview(item as never)) : []
}

/** A section with a gap at its end fills it with a way to the user's own pick. */
export const hasGap = ({ type, list }: Section) =>
  list.length === 1 || (list.length === 3 && type !== 'confidence')
