/*
 * Feeds the record makers thin data to pin down their defaults: lacking fields get the empty value
 * of their kind, unnamed ones vanish, and present ones are converted.
 */
import { expect, test } from 'vitest'
import { BetRecordList, LiveScore, SSQballsList } from './listRecords'
import { BJWDLBetList, ScoreBetList, WDLBetList } from './matchRecords'

test('a match that nobody has bet on', () => {
  const match = WDLBetList({ HomeName: '海港', EnableBuy: 'Y', unknown: 1 })
  const named = (part: RegExp) => Object.entries(match).filter(([name]) => part.test(name))
  expect(match).toMatchObject({ HomeName: '海港', AwayName: '', IsBet: false, PassTypeList: undefined })
  expect(match).not.toHaveProperty('unknown')
  // One IsMix field for each option of the five football plays, 54 in all; a changed option list
  // changes this count.
  expect(named(/^IsMix\d\d$/).map(([, picked]) => picked)).toEqual(Array(54).fill(false))
  expect(named(/^Show/).map(([, isOpen]) => isOpen)).toEqual(Array(5).fill(true))
  expect(named(/TotalNum$/).map(([, count]) => count)).toEqual(Array(5).fill(0))
})

test('fields keep their kinds', () => {
  expect(BJWDLBetList({ BetWDLTotalNum: 2 }).BetWDLTotalNum).toBe('2')
  // null counts as missing and gives an empty string, not "null". Odds30 is there without data
  // because the score play has an option at position 30.
  expect(ScoreBetList({ Odds0: 7.5, Odds1: null })).toMatchObject({ Odds0: '7.5', Odds1: '', Odds30: '' })
  expect(LiveScore()).toMatchObject({ HomeGoals: '0', AwayGoals: '0', HomeName: '' })
  expect(BetRecordList({ isloading: 1 })).toMatchObject({ isloading: '1', money: 0, detail: '' })
  expect(SSQballsList({ num: '01', selected: 2 })).toMatchObject({ selected: '2' })
})
