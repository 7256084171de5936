/*
 * Builds two lotteries with a red and a blue zone, and reads plain texts into lines for them.
 * `playsOf` makes a common play and one with bankers out of one table, so both count, write and
 * refuse alike. `lineOf` and `readBalls` use just the first play, the common one.
 */
import { getSSQZhuShu, getSuperLottoZhuShu, type Parts } from '@/rules/numbers'
import {
  defineLottery,
  definePlay,
  nothing,
  plain,
  sizeOf,
  zonesOf,
  type Chosen,
  type Line,
  type NumberLottery,
  type Play,
} from './play'

// The lotteries whose balls come from two drums.

const partsOf = ({ bankers, others }: Chosen): Parts => [bankers.length, others.length]

/** "01,05" or, with bankers, "[胆:03,08]01,05". */
export const bankersFirst = ({ bankers, others }: Chosen) =>
  `${bankers.length > 0 ? `[胆:${bankers}]` : ''}${others}`

interface Drums {
  zones: Play['zones']
  least: readonly [red: number, blue: number]
  /**
   * One below `least` in both tables here; the common play sets its own to 0.
   */
  bankers: readonly [red: number, blue: number]
  count: (red: Parts, blue: Parts) => number
}

function playsOf({ zones, least, bankers, count }: Drums): readonly Play[] {
  const bets = ([red = nothing, blue = nothing]: readonly Chosen[]) => count(partsOf(red), partsOf(blue))
  // With `least` 6, a zone of size 6 passes without bankers but is refused with them, as those
  // need 7. An empty text means no objection.
  const refuse = (chosen: Chosen, at: number) => {
    const { name } = zones[at] ?? { name: '' }
    const needed = least[at] ?? 0
    if (sizeOf(chosen) < needed) return `${name}选择不能少于${needed}个`
    if (chosen.bankers.length > 0 && sizeOf(chosen) === needed)
      return `${name}定胆需至少选${needed + 1}个号码`
    return ''
  }
  const common = definePlay({
    code: 'common',
    name: '普通投注',
    WagerType: 'P',
    zones,
    columns: 8,
    least,
    bankers: [0, 0],
    count: bets,
    // One zone with bankers is enough to put the whole wager under `AbsComb`. Each zone gets a
    // leading bar, so `readBalls` must drop the empty piece before the first.
    write: chosen => ({
      [chosen.some(zone => zone.bankers.length > 0) ? 'AbsComb' : 'Common']: {
        wc: String(bets(chosen)),
        wager: chosen.map(zone => `|${bankersFirst(zone)}`).join(''),
      },
    }),
    // Zones are asked in order, so a complaint about red hides one about blue.
    refusal: chosen => chosen.map(refuse).find(Boolean) ?? '',
  })
  const withBankers = { code: 'bile', name: '定胆投注', bankers, tip: '点击红球2次可设胆' }
  // The second spread must come last, or the common code, name and bankers would win.
  return [common, definePlay({ ...common, ...withBankers })]
}

type WithPlays = Pick<NumberLottery, 'plays'>

/** A line without bankers. */
export const lineOf = (
  { plays: [play] }: WithPlays,
  zones: readonly (readonly string[])[],
): Line | undefined => play && { play, zones: plain(zones) }
/** The same from a text such as "|01,05,12,20,27,33|09". */
export const readBalls = (lottery: WithPlays, text: string) =>
  lineOf(
    lottery,
    text
      .split('|')
      .slice(1)
      .map(zone => zone.split(',')),
  )

export const ssq = defineLottery({
  LotteryType: 'SSQ',
  name: '双色球',
  event: 'shuangseqiu',
  view: 'ssq',
  countsMissing: true,
  plays: playsOf({
    zones: zonesOf('SSQ', ['红球', '蓝球'], 1),
    least: [6, 1],
    bankers: [5, 0],
    count: getSSQZhuShu,
  }),
})

export const superLotto = defineLottery({
  LotteryType: 'SuperLotto',
  name: '大乐透',
  event: 'daletou',
  view: 'dlt',
  countsMissing: true,
  plays: playsOf({
    zones: zonesOf('SuperLotto', ['红球', '蓝球'], 1),
    least: [5, 2],
    bankers: [4, 1],
    count: getSuperLottoZhuShu,
  }),
})

export const drums = { SSQ: ssq, SuperLotto: superLotto }
