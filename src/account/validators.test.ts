/*
 * Runs the validators over texts they must accept and refuse, then masks one number in both ways.
 */
import { expect, test } from 'vitest'
import { checkIdCard, checkMobile, checkRealName, isPhoneNum, maskMobile, maskMobileMore } from './validators'

// 14600138000 tells the first two apart: 146 is no prefix that isPhoneNum knows, while checkMobile
// takes 1 and any ten digits.
test.each([
  [
    isPhoneNum,
    ['13800138000', '8613800138000', '1795119912345678'],
    ['14600138000', '1380013800', '+8613800138000'],
  ],
  [checkMobile, ['14600138000'], ['23800138000', '1380013800', '1380013 8000', '138001380001']],
  [checkRealName, ['李娜', '买买提·艾力'], ['李', '·李娜', '李娜·', '李·娜·娜', 'Li娜']],
  [checkIdCard, ['110101900307123', '11010119900307123x'], ['1101011990030712', 'a110101900307123']],
])('%o', (check, right, wrong) => {
  // Comparing with an empty list makes a failure name the offending texts.
  expect(right.filter(text => !check(text))).toEqual([])
  expect(wrong.filter(text => check(text))).toEqual([])
})

test('a number keeps its middle to itself', () => {
  expect([maskMobile('13812345678'), maskMobileMore('13812345678')]).toEqual(['138****5678', '138******78'])
})
