import { expect, test } from 'vitest'
import { readAttached } from './api'
import { feeOf } from './fee'

test.each([
  // may ask for money, shared before, its fee, on sale, chosen: what is sent, what the button says and refuses
  [true, 1, '8', 'yes', '', '8', '¥8.00', '已分享的选单不可设置收费'],
  [true, 1, '', 'yes', '', '', '收费', '已分享的选单不可设置收费'],
  [true, 0, '', 'yes', '6', '6', '¥6.00', undefined],
  [true, 0, '', 'no', '', '', '收费', '销售已截至的选单不可设置收费'],
  [false, 1, '8', 'yes', '', '', '收费', '仅授权用户可设置收费'],
  [undefined, 1, '8', 'yes', '', '', undefined, undefined],
])(
  '%s, shared %i at "%s", on sale "%s", asked "%s"',
  (mayCharge, is_shared, fee, allow_buy, chosen, ...told) => {
    const { amount, button } = feeOf(mayCharge, readAttached({ is_shared, fee, allow_buy }), chosen)
    expect([amount, button?.text, button?.refusal]).toEqual(told)
  },
)
