/*
 * Publishes a free product that compares what two teams and their missing players are worth.
 * readWorth makes four cells of a match, in the order of heads, and serves both the list and a
 * single match.
 */
import { list, text, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { matchReader, type Cell } from './product'
import { publishProduct } from './ProductPage'

/** What the teams and their missing players are worth, in euros. */
type Worth = Wire<`${'home' | 'away'}${'TeamPrice' | 'Price' | 'weaknumber'}` | 'home' | 'draw' | 'away'>

/**
 * Puts each value on a line of its own behind the unit: "€" with 1200 and 800 gives "€1200" and
 * "€800".
 */
const lines = (unit: string, ...values: readonly Raw[]): Cell => ({
  lines: values.map(value => ({ text: unit + text(value) })),
})
const readWorth = matchReader((it: Worth) => [
  lines('€', it.homeTeamPrice, it.awayTeamPrice),
  lines('', it.home, it.draw, it.away),
  lines('€', it.homePrice, it.awayPrice),
  lines('', it.homeweaknumber, it.awayweaknumber),
])

export default publishProduct('GoodsHoltrenController', {
  key: 'holtren',
  path: 'price',
  isFree: true,
  slogan: () => [
    'Quelra独家球队身价对比数据，大型赛事可提供独家伤停球员身价对比。身价是直观的实力对比数据。',
  ],
  tabs: [['list', '身价']],
  // Here the answer is itself the list of matches, with no object around it.
  readList: (info: readonly WireOf<typeof readWorth>[]) => ({ matches: list(info, readWorth) }),
  readMatch: readWorth,
  heads: ['身价/欧元', '99家赔率', '伤停身价', '伤停人数'],
})
