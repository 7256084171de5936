/*
 * Describes a free product that compares the money value of two teams and of their missing
 * players, and publishes its page as soon as it is imported. Being free, the page opens on the
 * list without asking about ownership or prices.
 */
import type { Numeric } from '@/shell/requests/values'
import type { ProductMatch } from './api'
import { describe, type Cell } from './product'
import { publishProduct } from './ProductPage'

/** What the teams and their missing players are worth, in euros. */
interface Worth extends ProductMatch {
  homeTeamPrice: Numeric
  awayTeamPrice: Numeric
  home: Numeric
  draw: Numeric
  away: Numeric
  homePrice: Numeric
  awayPrice: Numeric
  homeweaknumber: Numeric
  awayweaknumber: Numeric
}

/**
 * Home stands over away: 120 and 95 with '€' give the lines €120 and €95.
 */
const both = (home: Numeric, away: Numeric, unit = ''): Cell => ({
  lines: [{ text: `${unit}${home}` }, { text: `${unit}${away}` }],
})

const holtren = describe<Worth, readonly Worth[]>({
  key: 'holtren',
  path: 'price',
  isFree: true,
  slogan: () => [
    'Quelra独家球队身价对比数据，大型赛事可提供独家伤停球员身价对比。身价是直观的实力对比数据。',
  ],
  tabs: [['list', '身价']],
  rows: list => list,
  heads: ['身价/欧元', '99家赔率', '伤停身价', '伤停人数'],
  // One cell for each head, in the same order.
  cells: row => [
    both(row.homeTeamPrice, row.awayTeamPrice, '€'),
    { lines: [{ text: row.home }, { text: row.draw }, { text: row.away }] },
    both(row.homePrice, row.awayPrice, '€'),
    both(row.homeweaknumber, row.awayweaknumber),
  ],
})

export default publishProduct('GoodsHoltrenController', holtren)
