import { markRaw, type Component } from 'vue'
import IconBasketball from '~icons/ri/basketball-fill'
import IconDice from '~icons/ri/dice-3-fill'
import IconFootball from '~icons/ri/football-fill'
import IconMore from '~icons/ri/apps-2-line'
import type { MatchBetPage } from '@/betting/page/MatchBetPage'
import type { NumberPage, Wish } from '@/numbers/NumberPage'
import { open } from '@/shell/pages/open'

/** A picture, or a sign on a round ground. */
export interface Badge {
  tone: 'blue' | 'orange' | 'red' | 'green' | 'violet' | 'grey'
  picture?: Component
  sign?: string
}
const picture = (tone: Badge['tone'], icon: Component): Badge => ({ tone, picture: markRaw(icon) })
const sign = (tone: Badge['tone'], sign: string): Badge => ({ tone, sign })

const football = picture('blue', IconFootball)
const basketball = picture('orange', IconBasketball)
const single = picture('green', IconFootball)
const pools = sign('green', '胜')
const ssq = sign('red', '双')
const superLotto = sign('red', '大')
const p3 = picture('violet', IconDice)
const p5 = sign('violet', '五')
const p7 = sign('violet', '七')
const d3 = picture('red', IconDice)
const eleven = sign('orange', '11')

const toMatches = (screen: Promise<{ default: MatchBetPage }>) => open(screen, page => page.enter())

/** The number lotteries open on the play that is given, or else on their usual one. */
const toNumbers = (screen: Promise<{ default: NumberPage }>, wish?: Wish) =>
  open(screen, page => page.enter(wish))
const toSSQ = (play?: 'bile') => toNumbers(import('@/numbers/DoubleBallPage'), { play })
const toSuperLotto = (play?: 'bile') => toNumbers(import('@/numbers/SuperLottoPage'), { play })
const toP33D = (lottery: 'P3' | '3D', play?: 'z3z6') =>
  toNumbers(import('@/numbers/ThreeDigitsPage'), { lottery, play })
const toGDSYY = (play?: `R${2 | 3 | 4 | 6 | 7 | 8}`) => toNumbers(import('@/numbers/ElevenPage'), { play })
const toPullNumBet = (lottery: 'SSQ' | 'SuperLotto') =>
  open(import('@/lucky/PullNumbers'), page => page.initLotType(lottery))

export interface Entry {
  badge: Badge
  open: () => unknown
}

/** Every lottery and play that the app sells, by the code that the servers know it by. */
const entries = new Map<string, Entry>(
  Object.entries({
    SportteryWDL: { badge: football, open: () => toMatches(import('@/betting/football/WinDrawLosePage')) },
    SportteryScore: {
      badge: football,
      open: () => toMatches(import('@/betting/football/ScorePage')),
    },
    SportteryTotalGoals: {
      badge: football,
      open: () => toMatches(import('@/betting/football/TotalGoalsPage')),
    },
    SportteryHalfFull: {
      badge: football,
      open: () => toMatches(import('@/betting/football/HalfFullPage')),
    },
    SportterySoccerMix: {
      badge: football,
      open: () => toMatches(import('@/betting/football/MixedPage')),
    },
    SportteryOne: { badge: football, open: () => toMatches(import('@/betting/single/SingleMatchPage')) },
    SportteryBasketMix: {
      badge: basketball,
      open: () => toMatches(import('@/betting/basketball/BasketballPage')),
    },

    WDL: { badge: single, open: () => toMatches(import('@/betting/beijing/WinDrawLosePage')) },
    WL: { badge: single, open: () => toMatches(import('@/betting/beijing/WinLosePage')) },
    Score: { badge: single, open: () => toMatches(import('@/betting/beijing/ScorePage')) },
    TotalGoals: { badge: single, open: () => toMatches(import('@/betting/beijing/TotalGoalsPage')) },
    ToTo: { badge: pools, open: () => toMatches(import('@/betting/pools/FourteenPage')) },
    NineToTo: { badge: pools, open: () => toMatches(import('@/betting/pools/NinePage')) },

    SSQ_P: { badge: ssq, open: () => toSSQ() },
    SSQ_D: { badge: ssq, open: () => toSSQ('bile') },
    SSQ_L: { badge: ssq, open: () => toPullNumBet('SSQ') },
    SuperLotto_P: { badge: superLotto, open: () => toSuperLotto() },
    SuperLotto_D: { badge: superLotto, open: () => toSuperLotto('bile') },
    SuperLotto_L: { badge: superLotto, open: () => toPullNumBet('SuperLotto') },
    P3_P: { badge: p3, open: () => toP33D('P3') },
    P3_C: { badge: p3, open: () => toP33D('P3', 'z3z6') },
    '3D_P': { badge: d3, open: () => toP33D('3D') },
    '3D_C': { badge: d3, open: () => toP33D('3D', 'z3z6') },
    P5: { badge: p5, open: () => toNumbers(import('@/numbers/FiveDigitsPage')) },
    P7: { badge: p7, open: () => toNumbers(import('@/numbers/SevenDigitsPage')) },
    GDSYY_R2: { badge: eleven, open: () => toGDSYY('R2') },
    GDSYY_R3: { badge: eleven, open: () => toGDSYY('R3') },
    GDSYY_R4: { badge: eleven, open: () => toGDSYY('R4') },
    GDSYY_R5: { badge: eleven, open: () => toGDSYY() },
    GDSYY_R6: { badge: eleven, open: () => toGDSYY('R6') },
    GDSYY_R7: { badge: eleven, open: () => toGDSYY('R7') },
    GDSYY_R8: { badge: eleven, open: () => toGDSYY('R8') },

    MORE: {
      badge: picture('grey', IconMore),
      open: () => open(import('@/home/AllLotteries'), page => page.getData()),
    },
  }),
)

/** What the home page, banners and links call a lottery as a whole, where the table has only its plays. */
const wholes = new Map([
  ['SportterySoccerMix', 'SportteryWDL'],
  ['SSQ', 'SSQ_P'],
  ['SuperLotto', 'SuperLotto_P'],
  ['P3', 'P3_P'],
  ['3D', '3D_P'],
  ['GDSYY', 'GDSYY_R5'],
])

/** The entry of a play. */
export const playEntry = (code: string) => entries.get(code)
/** The entry of a lottery as a whole. */
export const lotteryEntry = (name: string) => entries.get(wholes.get(name) ?? name)
