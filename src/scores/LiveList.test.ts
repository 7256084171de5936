/*
 * Loads four matches from a stubbed server and narrows them by league, comparing the ids left in
 * sight.
 */
import { expect, test } from 'vitest'
import { answerAll } from '@/shell/testServers'
import { LiveList } from './LiveList'
import { lotteries } from './lotteries'

test('Only the matches of ticked leagues are in sight; without any tick, all of them', async () => {
  const matchs = ['英超', '西甲', '英超', '德甲'].map((LeagueName, at) => ({ MatchID: at + 1, LeagueName }))
  answerAll({ 'mc.live.jc.info': { code: 0, info: { matchs } } })
  const list = new LiveList(lotteries[0], () => false)
  await list.load()
  for (const [ticked, seen] of [
    [['英超'], ['1', '3']],
    [
      ['西甲', '德甲'],
      ['2', '4'],
    ],
    [[], ['1', '2', '3', '4']],
  ] as const) {
    // Ticking alone hides nothing; `narrow` makes it count. With 英超 ticked, matches 1 and 3
    // remain.
    list.ticked = ticked
    list.narrow()
    expect(list.groups.flatMap(({ rows }) => rows.map(({ id }) => id))).toEqual(seen)
  }
})
