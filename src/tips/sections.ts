/*
 * Turns records into sections, each a fixed look joined with what is read from its list. `section`
 * does the joining for whatever content a reader yields; `tips` builds on it for lists of previews
 * and leaves praise, text, gain and mark to a small function for each kind. `byType` gathers the
 * readers by type, and `hasGap` judges a finished section by its type and its number of tips.
 */
import type { Kind } from '@/posts/kinds'
import { readAuthor, type Author } from '@/readers/author'
import { byType, list, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { MASTERS, TRICKS, type Lead } from './lead'
import { readExpert, type Expert, type Praise } from './tip'

/** One current tip: whose it is, how good he has been, and what it is about. */
export interface Preview {
  author: Author
  praise: Praise
  /**
   * `wager` unless the section's own reader says otherwise, as `confidence` does for notes.
   */
  kind: Kind
  id: string
  text?: string
  /** How many times the stake it may return. */
  gain?: string
  mark?: string
}

/**
 * The part of a section that is fixed in the app and doesn't depend on the record.
 */
interface Look extends Lead {
  title: string
  more: string
  /** What is special about such tips. */
  note?: string
}
/** A few current tips of one kind, or the experts or articles that stand among them. */
export interface Section extends Look {
  /**
   * The readers passed to `byType` don't set it themselves, yet `hasGap` needs it to tell
   * `confidence` from the rest.
   */
  type: string
  /**
   * Each reader below fills just one of `tips`, `experts` and `articles`. Where this one is
   * absent, `hasGap` counts no tips and finds no gap.
   */
  tips?: readonly Preview[]
  experts?: readonly Expert[]
  articles?: readonly { id: string; title: string; author: Author }[]
}
/**
 * What a reader has to add to the look: the lists alone, so it can't replace a title or a
 * destination.
 */
type Content = Omit<Section, keyof Look | 'type'>

/** What comes as a list of `W` under a heading. */
const section =
  <W>(look: Look, read: (all: Many<W>) => Content) =>
  (it: { readonly list?: Many<W> }) => ({ ...look, ...read(it.list) })

/**
 * What tickets, notes and articles have in common: the author's fields and the id.
 */
type Shared = WireOf<typeof readAuthor> & Wire<'entity_id'>
/**
 * Spreads what `about` returns last, so that it can override the defaults above it. That is how a
 * note in `confidence` turns `wager` into `match_note`, while tickets there keep the default.
 */
const tips = <W extends Shared>(
  look: Look,
  about: (it: W) => Pick<Preview, 'praise'> & Partial<Preview>,
): ((it: { readonly list?: Many<W> }) => Look & Content) =>
  section(look, (all: Many<W>) => ({
    tips: list(all, it => ({
      id: text(it.entity_id),
      kind: 'wager' as const,
      author: readAuthor(it),
      ...about(it),
    })),
  }))

/**
 * `matches` doesn't read `hit_num`; it is here for the praise in `2_1` and `hight`.
 */
type MatchesTicket = Shared & Wire<'league_list' | 'match_count' | 'hit_num'>
/**
 * The leagues 英超 and a count of 3 give 本单包含英超等3场比赛.
 */
const matches = (it: Wire<'league_list' | 'match_count'>) =>
  `本单包含${text(it.league_list)}等${text(it.match_count)}场比赛`
/**
 * `hit_num` serves the praise of all three pools sections; `issue` needs the other two fields.
 */
type PoolsTicket = Shared & Wire<'lottery_no' | 'lottery_type_cn' | 'hit_num'>
const issue = (it: Wire<'lottery_no' | 'lottery_type_cn'>) =>
  `第${text(it.lottery_no)}期${text(it.lottery_type_cn)}`

/** Nothing for kinds that the app doesn't know. */
export const readSection = byType({
  confidence: tips(
    {
      title: '高手信心之限量不中退',
      more: '查看全部',
      event: '点击不中退更多锦囊',
      // The import stands inside a function, so the page's module is asked for only when `to` is
      // called, not when the sections are read.
      to: () => import('./detail/ConfidentTips'),
    },
    (it: Shared & Wire<'entity_type' | 'hit_num' | 'home_name' | 'away_name' | 'huibao'>) =>
      it.entity_type === 'Match_Note'
        ? {
            kind: 'match_note',
            praise: ['比赛建议每10场中', text(it.hit_num), '场'],
            text: `${text(it.home_name)} VS ${text(it.away_name)}`,
            mark: '信心比赛不中退',
          }
        : {
            praise: ['竞彩推单每10单中', text(it.hit_num), '单'],
            gain: text(it.huibao),
            mark: '信心推单不赚退',
          },
  ),
  '2_1': tips(
    {
      title: '高返奖率2串1投注锦囊',
      more: '查看更多',
      note: '竞彩2串1是除单关外返奖率最高的投注方式',
      event: '点击2串1更多锦囊',
      to: () => import('./detail/Doubles'),
    },
    (it: MatchesTicket & Wire<'num'>) => ({
      praise: [`Ta2串1选单近30日${text(it.num)}单中`, text(it.hit_num), '单'],
      text: matches(it),
      mark: '2串1锦囊',
    }),
  ),
  hight: tips(
    {
      title: '幸运大奶最佳锦囊',
      more: '查看更多',
      note: '我们把预期20倍以上的单叫大奶',
      event: '点击幸运大奶更多锦囊',
      // That page asks for tickets of the type `hight`, the same word as the key of this section.
      // `bonus` and `single` match their pages in the same way.
      to: () => import('./detail/Longshots'),
    },
    (it: MatchesTicket & Wire<'huibao'>) => ({
      praise: ['Ta近3月抓住', text(it.hit_num), '单大奶'],
      gain: text(it.huibao),
      text: matches(it),
    }),
  ),
  bonus: tips(
    {
      title: '优化大师最佳锦囊',
      more: '查看更多',
      note: '好的优化可以帮助你提高投注返奖率',
      event: '点击优化大师更多锦囊',
      to: () => import('./detail/SpreadTips'),
    },
    (it: MatchesTicket & Wire<'avg_return_rate'>) => ({
      praise: ['近30日优化单平均回报', text(it.avg_return_rate)],
      text: matches(it),
      mark: '优化锦囊',
    }),
  ),
  expert: section(
    { title: '高手', more: '查看更多', event: '点击更多高手', to: MASTERS },
    (all: Many<WireOf<typeof readExpert>>) => ({ experts: list(all, readExpert) }),
  ),
  news: section(
    { title: '绝招', more: '查看更多', event: '点击更多绝招', to: TRICKS },
    (all: Many<Shared & Wire<'title'>>) => ({
      articles: list(all, it => ({ id: text(it.entity_id), title: text(it.title), author: readAuthor(it) })),
    }),
  ),
  '14_1': tips(
    {
      title: '胜负彩小刀神锦囊',
      more: '查看更多',
      note: '单倍投入2-256元的14场小单',
      event: '点击胜负彩小刀神更多锦囊',
      to: () => import('./detail/Fourteen'),
    },
    (it: PoolsTicket) => ({
      praise: ['小单近10期平均14中', text(it.hit_num)],
      text: issue(it),
      mark: '胜负彩锦囊',
    }),
  ),
  '9_1': tips(
    {
      title: '任选九小刀神锦囊',
      more: '查看更多',
      note: '单倍投入2-64元的足彩任9小单',
      event: '点击任选九小刀神更多锦囊',
      to: () => import('./detail/PickNine'),
    },
    (it: PoolsTicket) => ({
      praise: ['小单近10期平均9中', text(it.hit_num)],
      text: issue(it),
      mark: '任选九锦囊',
    }),
  ),
  single: tips(
    {
      title: '足彩单选王锦囊',
      more: '查看更多',
      event: '点击足彩单选王更多锦囊',
      to: () => import('./detail/PoolsSingles'),
    },
    (it: PoolsTicket & Wire<'num'>) => ({
      praise: [`近10期他单选${text(it.num)}场命中`, text(it.hit_num), '场'],
      text: issue(it),
      mark: '足彩锦囊',
    }),
  ),
})
/**
 * The records that `readSection` takes, each type with the fields that its own reader needs.
 */
export type SectionWire = WireOf<typeof readSection>

/** A section with a gap at its end fills it with a way to the user's own pick. */
export const hasGap = ({ type, tips = [] }: Section) =>
  tips.length === 1 || (tips.length === 3 && type !== 'confidence')
