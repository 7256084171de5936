/*
 * Turns server records into tickets and checks what is told of them: the prize, how they were made
 * and what a share says. The table rows override a few fields of one base ticket whose three prize
 * ranges have different tops, so the resulting number tells which odds were used.
 */
import { expect, it } from 'vitest'
import { prizeFigure } from './prizes'
import { remarkOf } from './remark'
import { postCard, shareCard } from './share'
import { ticketOf, type TicketWire } from './ticket'

const PrizeTest = { MinBouns: 12.5, MaxBouns: 123.9, SurvivalNum: 4 }
const ticket: TicketWire = {
  LotteryType: 'SportteryNWDL',
  showTest: 1,
  PrizeTest,
  processPrizeTest: { ...PrizeTest, MaxBouns: 98.7 },
  dealPrizeTest: { ...PrizeTest, MaxBouns: 101 },
  money: 8,
}
/**
 * A missing figure becomes three times undefined through `?? {}`. Of each sheet row only the first
 * cell is kept, which names the moment or the prize level.
 */
const figure = (rest: TicketWire, isWhole = true) => {
  const view = isWhole ? { hasOutcome: true, hasStoreOdds: true, knowsRules: true } : {}
  const { label, yuan, sheet } = prizeFigure(ticketOf({ ...ticket, ...rest }), view) ?? {}
  return [label, yuan, sheet?.rows.map(([first]) => first)]
}

// Fractions are cut off, so 123.9 reads 123 and 98.7 reads 98. With `is_depute` set the top comes
// from `processPrizeTest`, or from `PrizeTest` when that is null.
it.each<[string, TicketWire, boolean, unknown[]]>([
  ['at the latest odds', {}, true, ['最高奖金', '123', ['提交赔率算', '接单赔率算', '最新赔率算']]],
  ['at those that the store took it with', { is_depute: '1' }, true, ['最高奖金', '98', expect.anything()]],
  [
    'at the latest, for want of others',
    { is_depute: 1, processPrizeTest: null },
    true,
    ['最高奖金', '123', expect.anything()],
  ],
  ['without the store’s, for a look at it', {}, false, ['最高奖金', '123', ['提交赔率算', '最新赔率算']]],
  ['as it ended', { showTest: 2, prize: '58.00' }, true, ['预计奖金', '58', expect.anything()]],
  ['as nothing', { showTest: 2, prize: '' }, true, ['未中奖', undefined, expect.anything()]],
  [
    'nowhere but on its own page when it has ended',
    { showTest: 2, prize: '58.00' },
    false,
    [undefined, undefined, undefined],
  ],
  ['by its final odds in Beijing', { LotteryType: 'WDL' }, true, ['最高奖金', '123', ['最新SP值数']]],
  [
    'by rules that the app knows itself',
    { LotteryType: 'P7', showTest: 0 },
    true,
    ['计奖规则', undefined, expect.arrayContaining(['一等奖'])],
  ],
])('A ticket tells its prize %s', (_name, rest, isWhole, told) => {
  expect(figure(rest, isWhole)).toEqual(told)
})

it.each<[TicketWire, string | undefined]>([
  [{ Sportterytools: '2', FsUrl: 'x' }, 'lines'],
  [{ Method: 'Random' }, '定胆机选'],
  [{ AbsMin: '2', AbsMax: '' }, '最少中2场'],
  [{ AbsMin: '2', Sportterytools: 3 }, '二选一'],
  [{ LotteryType: 'SSQ', wager: [[['01'], ['02']]], Shrink: 1 }, '缩水投注'],
  [{ LotteryType: 'SSQ', wager: [[[], ['02']]], Shrink: 1 }, undefined],
])('%j was made by %s', (rest, told) => {
  const remark = remarkOf(ticketOf({ ...ticket, ...rest }))
  // A range has a `tool` as well, so `range` must be asked for first; a remark with neither gives
  // its kind.
  expect(remark && ('range' in remark ? remark.range : 'tool' in remark ? remark.tool : remark.kind)).toBe(
    told,
  )
})

it('A ticket is shared with what it returns', () => {
  // 98.7 / 8 = 12.3375, which is cut to 12 here but rounded to 12.34 for the post.
  expect(shareCard(ticketOf(ticket)).text).toContain('[12]倍')
  expect(postCard(ticketOf(ticket))).toMatchObject({
    state: 'open',
    gain: '12.34',
    isOnSale: false,
  })
  // Without the odds of submission the return is 0; it does not fall back to the latest 123.9.
  expect(postCard(ticketOf({ ...ticket, processPrizeTest: null })).gain).toBe('0.00')
})
