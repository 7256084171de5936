import { getTypeStrByType } from '@/lotteries/lotteries'
import { SYY_DRAWN, SYYjisuan, type SYYPlay } from '@/rules/numbers'
import { defineLottery, definePlay, nothing, sizeOf, zonesOf, type Chosen, type Play } from './play'

// Guangdong's quick lottery: five of eleven numbers, every ten minutes.

const zones = zonesOf('GDSYY', ['选号'])

/** Where the prize of each play stands among those that the servers tell. */
const PRIZE_AT: Readonly<Record<SYYPlay, number>> = { R2: 1, R3: 4, R4: 7, R5: 8, R6: 9, R7: 10, R8: 11 }
const prizeOf = (prizes: readonly number[], play: SYYPlay) => prizes[PRIZE_AT[play]] ?? 0

/** A bet on as many numbers as its code says. */
function anyPlay(code: SYYPlay): Play {
  const size = Number(code.slice(1))
  const count = (chosen: readonly Chosen[]) => {
    const [{ bankers, others } = nothing] = chosen
    return SYYjisuan(code, bankers, others)
  }
  return definePlay({
    code,
    name: getTypeStrByType(code),
    WagerType: code,
    zones,
    columns: 6,
    least: [size],
    bankers: [size - 1],
    count: chosen => count(chosen).zhushu,
    write: chosen =>
      chosen.map(({ bankers, others }) => `${bankers.length > 0 ? `${bankers}$` : ''}${others}`).join(''),
    refusal: ([chosen = nothing]) => {
      if (sizeOf(chosen) < size) return `至少选${size}个球`
      return chosen.bankers.length >= size ? `胆选择不能多于${size - 1}个` : ''
    },
    // Bets on eight numbers have always been sent as single ones.
    SingleMulti: chosen => (code === 'R8' || count(chosen).zhushu <= 1 ? 'Single' : 'Multi'),
    tip: '点号码2次可设胆',
    win: (prizes, chosen) => {
      const { minnum, maxnum } = count(chosen)
      // With all numbers chosen, the most there can be is what there is, unless bankers that aren't drawn take up room.
      const hasAll = size <= SYY_DRAWN && chosen.some(zone => sizeOf(zone) === zones[0]?.numbers.length)
      const prize = prizeOf(prizes, code)
      return [prize * (hasAll ? maxnum : minnum), prize * maxnum]
    },
  })
}

const PLAYS: readonly SYYPlay[] = ['R2', 'R3', 'R4', 'R5', 'R6', 'R7', 'R8']

export const eleven = defineLottery({
  LotteryType: 'GDSYY',
  name: '广东11选5',
  event: 'gdsyy',
  view: 'gdsyy',
  plays: PLAYS.map(anyPlay),
  usual: 'R5',
  prizes: [0, 6, 0, 0, 19, 0, 0, 78, 540, 90, 26, 9],
  unmixable: '不支持混合投注！',
  keepsNumbers: true,
})
