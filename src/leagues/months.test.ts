/*
 * Checks how the seasons' months are laid in one strip and which of them is shown first, with two
 * seasons that both have matches in August 2020.
 */
import { expect, test } from 'vitest'
import { monthsOf, presentMonth } from './months'

const season = (id: number, starts: string, ends: string) => ({ id: String(id), name: '', starts, ends })
const seasons = [season(2, '2020-08-11', '2021-02-28'), season(1, '2020-03-05', '2020-08-02')]

test('The strip runs from the oldest season to the newest, over the turn of the year', () => {
  const months = monthsOf(seasons)
  expect(months.map(({ season, date }) => `${season.id} ${date}`)).toEqual([
    ...['03', '04', '05', '06', '07', '08'].map(month => `1 2020-${month}`),
    ...['08', '09', '10', '11', '12'].map(month => `2 2020-${month}`),
    '2 2021-01',
    '2 2021-02',
  ])
})

// June 2021 lies in no season, so the newest season's first month is expected. The times name no
// zone and are read as local, which is how `presentMonth` takes the month.
test.each([
  ['2021-01-31T12:00', '2021-01'],
  ['2020-12-31T12:00', '2020-12'],
  ['2021-06-15T12:00', '2020-08'],
])('On %s the matches of %s come first', (now, date) => {
  const months = monthsOf(seasons)
  expect(months[presentMonth(months, new Date(now))]?.date).toBe(date)
})
