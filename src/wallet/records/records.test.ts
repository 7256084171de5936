/*
 * Checks that filters reach the servers together, and that entering the ticket page again loads
 * its list anew. `answerAll` answers the requests and keeps them, so the tests look at what was
 * asked.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { answerAll } from '@/shell/testServers'
import { Records } from './Records'
import page from './TicketRecords'
import { bets, plans, saved } from './tickets'

// Takes back stubbed globals, so that no test runs with those of the one before.
afterEach(() => vi.unstubAllGlobals())

const basketball = { lottery_type: 'SportteryBasketMix' }

test.each([
  [
    '/ruvo/account/betlist/',
    () => new Records(bets),
    ['竞彩篮球', '已中奖'],
    { ...basketball, prize_status: 'prize' },
  ],
  [
    'mc.user.list.getLaunchList',
    () => new Records(saved),
    ['竞彩篮球', '未开奖'],
    { ...basketball, prize_status: 'no' },
  ],
  [
    'mc.user.list.getPlanList',
    () => new Records(plans),
    ['全部彩种', '进行中'],
    { lottery_type: 'all', status: '0' },
  ],
])('%s is asked for what all filters leave', async (name, make, texts, sent) => {
  const asked = answerAll()
  const records = make()
  await records.open()
  for (const [at, text] of texts.entries()) {
    const choice = records.filters[at]?.find(it => it.text === text)
    if (choice) await records.choose(at, choice)
  }
  // Opening and each choice send a request of their own, and only the last one carries both
  // filters. Parameters such as the page may be there besides.
  expect(asked.findLast(one => one.name === name)?.params).toMatchObject(sent)
})

// Both visits use the one published page. `select` loads only a list that isn't open, so the
// second request comes only if `getData` has reset the lists first.
test('Who enters his tickets again while they still lie open finds what he has saved since', async () => {
  const asked = answerAll()
  for (const visits of [1, 2]) {
    page.getData('', 3)
    // Waits until the list has settled, so that the second visit doesn't begin during the first
    // load.
    await vi.waitFor(() => expect(page.saved.list.state).not.toMatch(/idle|loading/))
    expect(asked.filter(({ name }) => name === 'mc.user.list.getLaunchList')).toHaveLength(visits)
  }
})
