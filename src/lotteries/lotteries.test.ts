/*
 * Checks the names looked up by code, and that whatever has none gives an empty text.
 */
import { expect, test } from 'vitest'
import { getNameByType, getTypeStrByType, getYueFen } from './lotteries'

// "WL" is listed with an empty name; "constructor" would be found on a plain object, but not in a
// `Map`.
test.each([
  [getNameByType, 'SportteryHWL', '篮彩让分胜负'],
  [getNameByType, '3D', '3D'],
  [getNameByType, 'WL', ''],
  [getNameByType, 'constructor', ''],
  [getTypeStrByType, 'STAR2R', '任选二'],
  [getTypeStrByType, 'Z3', ''],
  [getYueFen, '09', '9月'],
  [getYueFen, '12', '12月'],
  [getYueFen, '13', ''],
  [getYueFen, '9', ''],
  [getYueFen, '00', ''],
])('%o of "%s" is "%s"', (name, code, text) => expect(name(code)).toBe(text))
