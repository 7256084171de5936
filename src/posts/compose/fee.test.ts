import { expect, test } from 'vitest'
import { readAttached } from './attached'
import { feeOf } from './fee'

test.each([
  // may ask for money, shared before, its fee, on sale, chosen: what is sent, what the button says and refuses
  ['Y', 1, '8', 'yes', '', '8', '¥8.00', '已分享的选单不可设置收费'],
  ['Y', 1, '', 'yes', '', '', '收费', '已分享的选单不可设置收费'],
  ['Y', 0, '', 'yes', '6', '6', '¥6.00', undefined],
  ['Y', 0, '', 'no', '', '', '收费', '销售已截至的选单不可设置收费'],
  ['N', 1, '8', 'yes', '', '', '收费', '仅授权用户可设置收费'],
  [undefined, 1, '8', 'yes', '', '', undefined, undefined],
])('%s, shared %i at "%s", on sale "%s", asked "%s"', (isFee, is_shared, fee, allow_buy, chosen, ...told) => {
  const { amount, button } = feeOf(isFee, readAttached({ is_shared, fee, allow_buy }), chosen)
  expect([amount, button?.text, button?.refusal]).toEqual(told)
})
