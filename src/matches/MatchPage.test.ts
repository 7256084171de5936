import { afterEach, expect, test, vi } from 'vitest'
import { Global } from '@/shell/Global'
import soccer from './FootballMatchPage'

vi.stubGlobal('fetch', () => new Promise(() => {}))
afterEach(() => void Object.assign(Global, { globalIsHide: false, globalIsFastTheme: false }))

const ODDS = 2
const ATTITUDES = 4

/** The tab that a match opens on for whoever asks for none, for one that may be hidden, and for another one. */
test.each([
  ['the whole app', {}, '盈盘赔析态赛阵测', '析赔态'],
  ['a reduced one', { globalIsHide: true }, '盈析态赛阵测', '析析态'],
  ['the news', { globalIsFastTheme: true }, '析赛阵', '阵阵阵'],
])('The tabs of a football match in %s', (_, switches, tabs, opened) => {
  Object.assign(Global, switches)
  expect(soccer.tabs.map(({ text }) => text).join('')).toBe(tabs)
  const texts = [undefined, ODDS, ATTITUDES].map(place => {
    soccer.getData('1', place)
    return soccer.tabs[soccer.match?.index ?? -1]?.text
  })
  expect(texts.join('')).toBe(opened)
  soccer.destroy()
})
