import { withApp } from './app'
import { benchRules } from './rules'
import { benchBetting } from './betting'
import { benchDownload } from './download'
import type { Figure } from './figure'
import { benchList } from './list'
import { benchStart } from './start'

function tell({ name, value, unit, goal }: Figure) {
  const mark = goal === undefined ? '' : `  ${value <= goal ? '✓' : '✗'} at most ${goal}`
  console.log(`${name.padEnd(44)} ${value.toFixed(2).padStart(9)} ${unit}${mark}`)
}

const figures = [
  ...(await withApp(benchDownload)),
  ...(await benchStart()),
  ...(await withApp(async (page, url, standin) => {
    await page.goto(url)
    return [...(await benchBetting(page, standin)), ...(await benchList(page))]
  })),
  ...benchRules(),
]
figures.forEach(tell)
