/*
 * Checks the shape of the province and city tables, and what `citiesOf` gives for the placeholder,
 * a listed province and an unknown one.
 */
import { expect, test } from 'vitest'
import { citiesOf, ProvinceArray, tCitys } from './places'

test('every province has its cities', () => {
  expect(ProvinceArray).toHaveLength(32)
  // The first entry is exempt from ending in 其他.
  expect(tCitys.slice(1).every(cities => cities.length > 1 && cities.at(-1)?.startsWith('其他'))).toBe(true)
})

test.each([
  ['请选择开户省份', ['请选择开户城市']],
  ['上海', ['上海', '其他地区']],
])('%s offers %j', (province, cities) => expect(citiesOf(province)).toEqual(cities))

test('an unknown province offers the cities of the first', () =>
  expect(citiesOf('瑞士')).toEqual(citiesOf('北京')))
