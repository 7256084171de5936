/*
 * Checks that the readers bring differently named and typed answers to the same records. Fields
 * are given as strings in one place and numbers in another on purpose, as both forms must be
 * understood.
 */
import { expect, test } from 'vitest'
import { readAuthor } from './author'
import { readListed, readMatch } from './match'
import { readDiscount, readPrice } from './price'

test('a user is known by one record, whichever names he comes under', () => {
  const known = { id: '7', name: '老王', picture: 'a.jpg', isVerified: true }
  expect(readAuthor({ user_id: 7, user_name: '老王', user_img: 'a.jpg', user_level: '1' })).toEqual(known)
  expect(readAuthor({ user_id: '7', user_name: '老王', user_avatar: 'a.jpg', user_level: 2 })).toEqual(known)
})

test('teams and goals stand in the order of their sport, and -1 is no score', () => {
  const names = { home_name: '主', away_name: '客', home_goals: '101', away_goals: 99 }
  // Basketball names the away side first, and the goals must turn with the teams: 101 at home and
  // 99 away become [99, 101].
  expect(readMatch({ sport_id: 8, ...names })).toMatchObject({ teams: ['客', '主'], goals: [99, 101] })
  expect(readMatch({ sport_id: '1', ...names })).toMatchObject({ teams: ['主', '客'], goals: [101, 99] })
  expect(readListed({ HomeGoals: '-1', AwayGoals: '-1' }, 'football').goals).toBeUndefined()
  // Empty and null must not be taken for 0, or an unplayed match would show 0:0.
  expect(readListed({ HomeGoals: '', AwayGoals: null }, 'football').goals).toBeUndefined()
})

test('a discount counts while it lasts', () => {
  const sale = { price: '298', discount: '8.5', now: 1000 }
  expect(readDiscount({ ...sale, end_time: 1060 })).toMatchObject({ former: 298, tenths: '8.5' })
  // No seconds left already counts as over.
  expect(readDiscount({ ...sale, end_time: '1000' })).toBeUndefined()
  expect(readPrice({ fee: '8.00', original_fee: '10', promotion_type: 'rebate' }).former).toBeUndefined()
})
