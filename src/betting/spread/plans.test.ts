/*
 * Checks how a ticket's picks are written out, how the servers' plans are offered and paid for,
 * and how the lines of a plan react to changes. Real slips over skeletal matches feed the two
 * pages, while a stubbed `fetch` plays the servers, so a test follows data from picks to request
 * to page state. Both pages are single shared instances, which is why they are destroyed before
 * each test that uses them. The expected sums rest on a price of 2 yuan a bet.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { basketballPlays, bjsinglePlays, footballPlays, type SportsPlay } from '@/rules/options'
import { plainCount } from '../slip/count'
import type { BetMatch } from '../page/match'
import type { BetPlay, Play } from '../page/play'
import { Slip } from '../slip/Slip'
import type { BetTicket } from '../ticket/ticket'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { readUser } from '@/shell/session/api'
import { endSession, session } from '@/shell/session/session'
import { readPlan } from './api'
import { plainTicket } from './plans'
import Confirm from './SpreadPage'
import Detail from './SpreadLines'
import { winningLines } from './winningLines'

/** The ticket of a page that sells `plays`, with these options of its matches picked. */
function handOver(
  LotteryType: string,
  plays: readonly SportsPlay[],
  picks: readonly string[],
  passes = ['2_1'],
) {
  // With no `singles`, a ticket needs at least two matches, so the slip by itself chooses `2_1`
  // for two of them.
  const matches = picks.map(
    (_, at) => ({ order: String(at + 1), odds: {}, singles: {} }) as unknown as BetMatch,
  )
  const marks = ['WL', 'Score', 'TotalGoals'].includes(LotteryType) ? (['|', '/'] as const) : undefined
  const play = {
    slip: { plays: plays.map((play): Play => ({ ...play, most: 8 })), passes, count: plainCount },
    ticket: { LotteryType, marks },
    look: {},
  } as unknown as BetPlay
  const slip = new Slip(play.slip, () => matches)
  // `set` brings the pass types in line after every match: the first leaves none on offer, the
  // second brings in `2_1`.
  picks.forEach((codes, at) => slip.set(matches[at] as BetMatch, new Set(codes.split(','))))
  return { play, slip, LotteryNo: 'day', refused: vi.fn() }
}

const football = Object.values(footballPlays)
const basketball = Object.values(basketballPlays)
const { WDL, WL, Score, TotalGoals } = bjsinglePlays
// Options come out in the order of the play, not of the picking: `00,16,11` becomes `11,16,00`.
// The last column is given only where the prize request writes the matches differently from the
// ticket.
test.each<[string, readonly SportsPlay[], string[], string, string?]>([
  ['SportterySoccerMix', football, ['00,16,11', '30,27'], '1:11,16,00;2:27,30'],
  ['SportteryBasketMix', basketball, ['01,43,20', '16'], '1:20,43,01;2:16'],
  ['SportteryScore', [footballPlays.SportteryScore], ['42,30', '43'], '1:1:0,胜其他;2:0:0'],
  ['SportteryTotalGoals', [footballPlays.SportteryTotalGoals], ['07,00', '02'], '1:0,7+;2:2'],
  ['WDL', [WDL], ['3', '0,1'], '1:3;2:1,0', '1|Win/2|Drawn,Lost'],
  ['WL', [WL], ['0', '3'], '1|Lost/2|Win'],
  ['Score', [Score], ['42,30', '43'], '1|1:0,胜其他/2|0:0'],
  ['TotalGoals', [TotalGoals], ['07,00', '02'], '1|TotalGoals0,TotalGoals7/2|TotalGoals2'],
])('the picks of %s', (type, plays, picks, Matches, prizeMatches = Matches) => {
  const { play, slip } = handOver(type, plays, picks)
  expect(plainTicket(play, slip, 'day')).toMatchObject({ LotteryType: type, Matches, prizeMatches })
})

const line = (val: string, num: number, prize: number) => ({
  val,
  passType: '2_1',
  num,
  prize,
  totalPrize: num * prize,
  line: [],
})
/**
 * The first line can pay 3 × 4 = 12 and the second 2 × 10 = 20. No outcome here lets both win, so
 * the most is 20 and not 32.
 */
const wire = {
  PrizeResult: { MinMoney: '12.00', MaxMoney: '20.00' },
  LineList: [line('2:3;4:1', 3, 4), line('12:3;4:1', 2, 10)],
  // Only the second line wins in the first of these ways, though "2:3" is a part of "12:3".
  LineGroup: { a: '12:3;4:1', b: ['2:3', '4:1', '7:0'] },
}

const plan = readPlan(wire)

describe('a plan leans to some lines only', () => {
  // Each call builds a new `Response`, since a body can be read only once. `Hot` is in the reply
  // every time, so where it is not offered, `planOf` has held it back.
  const fetched = vi.fn(
    async () => new Response(JSON.stringify({ code: 0, info: { Balance: wire, Hot: wire } })),
  )
  beforeEach(() => {
    Confirm.destroy()
    vi.stubGlobal('fetch', fetched)
  })
  // The columns are pass types, multiple, sum and whether `Hot` is offered. One `2_1` bet costs 2
  // yuan, so 6 leaves money to spare and 2 does not. With a multiple of 3 the ticket itself costs
  // 6, and the multiple alone suffices.
  test.each([
    ['with money to spare', ['2_1'], 1, 6, true],
    ['not without', ['2_1'], 1, 2, false],
    ['or with a multiple', ['2_1'], 3, 6, true],
    ['and with all matches on every line', ['1_1'], 3, 12, false],
    ['in a single way', ['1_1', '2_1'], 3, 18, false],
  ])('%s', async (_, passes, multiple, money, leans) => {
    const list = handOver('SportterySoccerMix', football, ['16', '16'], ['1_1', '2_1'])
    // The slip has already chosen `2_1`; toggling that off first leaves just the row's own pass
    // types. Otherwise the rows with `2_1` would switch it off.
    for (const pass of [...list.slip.passes, ...passes]) list.slip.togglePass(pass)
    list.slip.multiple.set(multiple)
    await Confirm.setData(list)
    Confirm.money.set(money)
    await Confirm.load()
    expect([Confirm.chosen, Confirm.planOf('Hot') !== undefined]).toEqual(['Balance', leans])
  })

  test('a refused sum gives way to that of the plans shown or, without any, of the ticket', async () => {
    const refuse = () => fetched.mockResolvedValueOnce(Response.json({ code: 8, code_str: '暂不支持' }))
    const list = handOver('SportterySoccerMix', football, ['16', '16'])
    refuse()
    await Confirm.setData(list)
    const sums = [Confirm.money.value]
    // Without plans the sum falls back to the ticket's 2 yuan. Once 20 is accepted it becomes the
    // cost of the plans shown, so the refused 40 returns to 20.
    for (const [sum, isRefused] of [
      [30, true],
      [20, false],
      [40, true],
    ] as const) {
      Confirm.money.set(sum)
      if (isRefused) refuse()
      await Confirm.load()
      sums.push(Confirm.money.value)
    }
    expect(sums).toEqual([2, 2, 20, 20])
  })

  test('an answer without any plan can be asked for again', async () => {
    // An empty list in place of a plan reads as a plan without lines. With no kind left the reader
    // gives nothing, which the loader counts as a failure.
    fetched.mockResolvedValueOnce(Response.json({ code: 0, info: { Balance: [] } }))
    const list = handOver('SportterySoccerMix', football, ['16', '16'])
    await Confirm.setData(list)
    expect(Confirm.loading.hasFailed).toBe(true)
    await Confirm.load()
    expect(Confirm.chosen).toBe('Balance')
  })

  test('nothing is saved for the old sum while plans for a new one are on their way', async () => {
    const list = handOver('SportterySoccerMix', football, ['16', '16'])
    await Confirm.setData(list)
    // Forgets the request made by `setData` but keeps the stubbed answer, so the counts below
    // cover only the new plans and then the save.
    fetched.mockClear()
    Confirm.money.set(30)
    const loading = Confirm.load()
    await Confirm.save()
    await loading
    expect(fetched).toHaveBeenCalledTimes(1)
    await Confirm.save()
    expect(fetched).toHaveBeenCalledTimes(2)
  })

  test('what was spread before is never saved with the matches of another ticket', async () => {
    await Confirm.setData(handOver('SportterySoccerMix', football, ['16', '16']))
    fetched.mockResolvedValueOnce(Response.json({ code: 8, code_str: '暂不支持' }))
    await Confirm.setData(handOver('SportterySoccerMix', football, ['13', '13']))
    expect(Confirm.planned).toMatchObject({ Matches: '1:13;2:13', money: 2 })
    // Only a plan's lines fill `MatchesDetail`, so its absence shows that nothing of the first
    // ticket's plan was merged in.
    expect(Confirm.planned?.MatchesDetail).toBeUndefined()
  })

  test('its cost is even, and no less than that of the ticket', () => {
    Confirm.money.least = 10
    const refusalOf = (money: number) => {
      Confirm.money.set(money)
      return Confirm.money.refusal
    }
    // Zero is even, so it needs its own message ahead of the parity check; the least sum is
    // compared last.
    expect([0, 11, 8, 10].map(refusalOf)).toEqual([
      '金额不能为0',
      '金额不能为奇数',
      '请输入至少大于10元偶数金额',
      '',
    ])
  })
})

test('however many lines share a pick, an outcome is asked for it once', () => {
  let asked = 0
  const outcomes = [
    ['1:3', '2:3', '3:0'],
    ['1:0', '2:3', '3:0'],
  ].map(right =>
    Object.assign(right, {
      // Counts each question. It goes through `indexOf` because calling `includes` here would call
      // this method again without end.
      includes(pick: string) {
        asked++
        return right.indexOf(pick) >= 0
      },
    }),
  )
  const lines = ['1:3;2:3', '1:3;3:0', '2:3;3:0', '1:0;2:3'].map(picks => ({ picks }))
  expect(winningLines(lines, outcomes)).toEqual([
    [0, 1, 2],
    [2, 3],
  ])
  // Four different picks asked of two outcomes make 8 questions; asking for all eight picks in the
  // lines would make 16.
  expect(asked).toBe(8)
})

describe('the lines of a plan', () => {
  // The lines hold 3 + 2 = 5 bets, which would cost 10 yuan, so the 12 here shows whose count is
  // in use.
  const planned = { PassType: '2_1', bets: 4, money: 12 } as BetTicket
  const refused = vi.fn()
  beforeEach(() => {
    Detail.destroy()
    hideMsg()
    // The servers count otherwise than the lines do; their word holds until something is changed.
    Detail.setData(plan, { planned, sides: new Map(), refused })
  })
  const state = () => [Detail.rows.map(({ bets }) => bets), Detail.money, ...Detail.range.map(Number)]

  test('stay as the servers sent them until one is changed', () => {
    expect([...state(), Detail.unsaved]).toEqual([[3, 2], 12, 12, 20, ''])
    Detail.step(0, 1)
    // The cost is 12 again, but now as 6 bets at 2 yuan. The first line pays 4 × 4 = 16, which
    // raises the least.
    expect([...state(), Detail.unsaved]).toEqual([[4, 2], 12, 16, 20, '放弃对注数的修改？'])
  })

  test('are multiplied, and a change goes on from there', () => {
    Detail.multiple.set(3)
    expect(state()).toEqual([[9, 6], 30, 36, 60])
    Detail.step(1, -1)
    // The step starts from the multiplied 9 and 6, and the multiple returns to 1; left at 3, it
    // would multiply those bets a second time.
    expect([...state(), Detail.multiple.value]).toEqual([[9, 5], 28, 36, 50, 1])
  })

  test('take the bets that come nearest to a prize', () => {
    Detail.openPrize(1)
    // The first key replaces the 20 shown: 9 / 10 rounds to 1 bet. The next makes it 96, and 9.6
    // rounds to 10 bets.
    Detail.wanted.type(9)
    expect(state()).toEqual([[3, 1], 8, 10, 12])
    Detail.wanted.type(6)
    expect(state()).toEqual([[3, 10], 26, 12, 100])
    Detail.wanted.erase()
    Detail.wanted.erase()
    expect(state()).toEqual([[3, 0], 6, 0, 12])
  })

  test('send a refused ticket’s user back to a list that is up to date', async () => {
    session.userInfo = readUser({ UserID: '1' })
    vi.stubGlobal('fetch', async () => Response.json({ code: 7, code_str: '比赛已截止' }))
    // Not awaited, so that the test can wait for the message box and close it before looking for
    // the call to `refused`.
    void Detail.save()
    await vi.waitFor(() => expect(messageBox.box?.message).toBe('比赛已截止'))
    hideMsg()
    await vi.waitFor(() => expect(refused).toHaveBeenCalled())
    endSession()
  })

  test('are unsaved again once they differ from what was saved', async () => {
    session.userInfo = readUser({ UserID: '1' })
    vi.stubGlobal('fetch', async () => Response.json({ code: 0, info: { projectId: '9' } }))
    Detail.step(0, 1)
    await Detail.save()
    // The line still counts as changed, but the ticket equals the saved one, so there is nothing
    // to lose until the next step.
    expect(Detail.unsaved).toBe('')
    Detail.step(0, 1)
    expect(Detail.unsaved).toBe('放弃对注数的修改？')
    endSession()
  })

  test('never hold less than no bet', () => {
    Detail.openPrize(0)
    Detail.wanted.erase()
    Detail.step(0, -1)
    expect([messageBox.notice?.message, Detail.rows[0]?.bets]).toEqual(['不能小于0注', 0])
  })
})
