/*
 * Checks which entries of a community list are followed by advertisements, first by the bare
 * arithmetic and then on a list that loads, refreshes and asks a stubbed server for them.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { answered, bare } from '@/shell/requests/request'
import { answerAll } from '@/shell/testServers'
import { readPost, type Post } from '../post'
import { AdList, adPlaces } from './AdList'

afterEach(() => vi.unstubAllGlobals())

// Counting runs on across pages of ten: on page 2 the entry at 1 is the twelfth, and 12 % 4 is 0.
test.each([
  // page, its entries with the line at the foot, and which of them are followed by an advertisement
  [1, 11, [3, 7]],
  [2, 11, [1, 5, 9]],
  [3, 11, [3, 7]],
  [2, 6, [1, 5]],
  [1, 3, []],
])('Page %i of %i entries', (page, count, places) => {
  expect(adPlaces(page, count)).toEqual(places)
})

test('The advertisements stand there again when the list is brought up to date', async () => {
  answerAll({ '/ad/game/show/': { code: 0, info: [{ url: 'https://ads.example/' }] } })
  // Each call makes new records, so an advertisement kept under an old one is no longer found.
  const fetch = () => answered(bare<readonly Post[]>([1, 2, 3, 4, 5].map(feed_id => readPost({ feed_id })!)))
  const list = new AdList('livefollow', { fetch })
  const adsUnderFourth = () => list.items.slice(3, 4).flatMap(post => list.adsUnder(post)).length
  await list.reload()
  await vi.waitFor(() => expect(adsUnderFourth()).toBe(1))
  await list.refresh()
  await vi.waitFor(() => expect(adsUnderFourth()).toBe(1))
})
