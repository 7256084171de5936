/*
 * Reads one raw tipster and checks both the sentences about him and how far his web is filled.
 */
import { expect, test } from 'vitest'
import { readTipster } from './api'
import { abilitiesOf, linesOf } from './tipster'

test('Parts are rounded up, but not past what they are; what is unknown says so', () => {
  const tipster = readTipster({
    stable_ability: 0.25,
    stable_num: 20,
    friendly_ability: 0.07,
    serious_ability: '-',
    hight_ability: { num: 12, highest_return: '46.8' },
  })
  // `trim` also strips the wide blanks that pad some labels.
  const lines = Object.fromEntries(linesOf(tipster).map(({ label, text }) => [label.trim(), text]))
  expect(lines).toMatchObject({
    稳定: '平均每20单能中5单',
    交流: '7%推单会与购买者讨论交流',
    高返单: '还没有该项能力统计数据',
    '认　真': '还没有该项能力统计数据',
  })
  // Unknown figures fill nothing, 0.07 of 0.5 gives 0.14, and 12 of 5 is capped at 1.
  expect(abilitiesOf(tipster).map(({ filled }) => filled)).toEqual([0, 0.14, 1, 0.5, 0])
})
