import { markRaw, type Component } from 'vue'
import IconBasketball from '~icons/ri/basketball-fill'
import IconDice from '~icons/ri/dice-3-fill'
import IconFootball from '~icons/ri/football-fill'
import IconMore from '~icons/ri/apps-2-line'
import type { MatchBetPage } from '@/betting/page/MatchBetPage'
import type { NumberPage, Wish } from '@/numbers/NumberPage'
import { open } from '@/shell/pages/open'
import type { ByNumberCode, Drums } from './lotteries'

/** A picture, or a sign on a round ground. */
export interface Badge {
  tone: 'blue' | 'orange' | 'red' | 'green' | 'violet' | 'grey'
  picture?: Component
  sign?: string
}
const picture = (tone: Badge['tone'], icon: Component): Badge => ({ tone, picture: markRaw(icon) })
const sign = (tone: Badge['tone'], sign: string): Badge => ({ tone, sign })

/** A lottery that the app sells, or one of its plays. */
export interface Entry {
  badge: Badge
  open: () => unknown
  /** What taps are counted as where all lotteries are listed: on its name, and on a play where that differs. */
  taps: readonly string[]
}

type Screen<P> = () => Promise<{ default: P }>

const matches =
  (badge: Badge) =>
  (screen: Screen<MatchBetPage>, ...taps: string[]): Entry => ({
    badge,
    taps,
    open: () => open(screen(), page => page.enter()),
  })
/** The number lotteries open on the play that is wished for, or else on their usual one. */
const numbers =
  (badge: Badge, screen: Screen<NumberPage>) =>
  (wish: Wish, ...taps: string[]): Entry => ({
    badge,
    taps,
    open: () => open(screen(), page => page.enter(wish)),
  })
const pulled = (badge: Badge, lottery: Drums, ...taps: string[]): Entry => ({
  badge,
  taps,
  open: () => open(import('@/lucky/PullNumbers'), page => page.initLotType(lottery)),
})

const football = matches(picture('blue', IconFootball))
const basketball = matches(picture('orange', IconBasketball))
const single = matches(picture('green', IconFootball))
const pools = matches(sign('green', '胜'))
const ssq = numbers(sign('red', '双'), () => import('@/numbers/DoubleBallPage'))
const superLotto = numbers(sign('red', '大'), () => import('@/numbers/SuperLottoPage'))
const p3 = numbers(picture('violet', IconDice), () => import('@/numbers/ThreeDigitsPage'))
const d3 = numbers(picture('red', IconDice), () => import('@/numbers/ThreeDigitsPage'))
const p5 = numbers(sign('violet', '五'), () => import('@/numbers/FiveDigitsPage'))
const p7 = numbers(sign('violet', '七'), () => import('@/numbers/SevenDigitsPage'))
const eleven = numbers(sign('orange', '11'), () => import('@/numbers/ElevenPage'))

/** What is sold, by the code that the servers know it by: its mark, and the screen that sells it. */
const sold = {
  SportteryWDL: football(
    () => import('@/betting/football/WinDrawLosePage'),
    '点击竞彩足球文字链',
    '点击竞彩胜平负',
  ),
  SportteryScore: football(() => import('@/betting/football/ScorePage'), '点击竞彩比分'),
  SportteryTotalGoals: football(() => import('@/betting/football/TotalGoalsPage'), '点击竞彩总进球'),
  SportteryHalfFull: football(() => import('@/betting/football/HalfFullPage'), '点击竞彩半全场'),
  SportterySoccerMix: football(() => import('@/betting/football/MixedPage'), '点击竞彩混合过关'),
  SportteryOne: football(() => import('@/betting/single/SingleMatchPage'), '点击竞彩猜一场'),
  SportteryBasketMix: basketball(() => import('@/betting/basketball/BasketballPage'), '点击竞彩篮球文字链'),

  WDL: single(() => import('@/betting/beijing/WinDrawLosePage'), '点击足球单场文字链', '点击足球单场胜平负'),
  WL: single(() => import('@/betting/beijing/WinLosePage'), '点击足球单场胜负过关'),
  Score: single(() => import('@/betting/beijing/ScorePage'), '点击足球单场比分'),
  TotalGoals: single(() => import('@/betting/beijing/TotalGoalsPage'), '点击足球单场总进球'),
  ToTo: pools(() => import('@/betting/pools/FourteenPage'), '点击传统足彩文字链', '点击足彩14场'),
  NineToTo: pools(() => import('@/betting/pools/NinePage'), '点击足彩任选9'),

  SSQ_P: ssq({}, '点击双色球文字链', '点击双色球普通投注'),
  SSQ_D: ssq({ play: 'bile' }, '点击双色球定胆投注'),
  SSQ_L: pulled(sign('red', '双'), 'SSQ', '点击双色球拉靓号'),
  SuperLotto_P: superLotto({}, '点击大乐透文字链', '点击大乐透普通投注'),
  SuperLotto_D: superLotto({ play: 'bile' }, '点击大乐透定胆投注'),
  SuperLotto_L: pulled(sign('red', '大'), 'SuperLotto', '点击大乐透拉靓号'),
  P3_P: p3({ lottery: 'P3' }, '点击排列3文字链', '点击排列3直选投注'),
  P3_C: p3({ lottery: 'P3', play: 'z3z6' }, '点击排列3组选投注'),
  '3D_P': d3({ lottery: '3D' }, '点击福彩3D文字链', '点击福彩3D直选投注'),
  '3D_C': d3({ lottery: '3D', play: 'z3z6' }, '点击福彩3D组选投注'),
  P5: p5({}, '点击排列五文字链'),
  P7: p7({}, '点击七星彩文字链'),
  GDSYY_R2: eleven({ play: 'R2' }, '点击广东11选5文字链', '点击广东11选5任选二'),
  GDSYY_R3: eleven({ play: 'R3' }, '点击广东11选5任选三'),
  GDSYY_R4: eleven({ play: 'R4' }, '点击广东11选5任选四'),
  GDSYY_R5: eleven({}, '点击广东11选5任选五'),
  GDSYY_R6: eleven({ play: 'R6' }, '点击广东11选5任选六'),
  GDSYY_R7: eleven({ play: 'R7' }, '点击广东11选5任选七'),
  GDSYY_R8: eleven({ play: 'R8' }, '点击广东11选5任选八'),

  MORE: {
    badge: picture('grey', IconMore),
    taps: [],
    open: () => open(import('@/home/AllLotteries'), page => page.getData()),
  },
} satisfies Readonly<Record<string, Entry>>
const entries = new Map<string, Entry>(Object.entries(sold))

/** What the home page, banners and links call a lottery as a whole, where the table may have only its plays. */
const wholes = new Map<string, string>(
  Object.entries({
    SportterySoccerMix: 'SportteryWDL',
    SSQ: 'SSQ_P',
    SuperLotto: 'SuperLotto_P',
    P3: 'P3_P',
    '3D': '3D_P',
    P5: 'P5',
    P7: 'P7',
    GDSYY: 'GDSYY_R5',
  } satisfies ByNumberCode<keyof typeof sold>),
)

/** The entry of a play. */
export const playEntry = (code: string) => entries.get(code)
/** The entry of a lottery as a whole. */
export const lotteryEntry = (name: string) => entries.get(wholes.get(name) ?? name)
