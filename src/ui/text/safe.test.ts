import { expect, test } from 'vitest'
import { isWebLink, safeColor } from './safe'

test('colours and links from outside are let through only if they are nothing else', () => {
  expect(['#f60', ' #FF6600 ', 'rgb(1, 2, 3)', 'red'].every(safeColor)).toBe(true)
  expect(['#f6', 'red; position: fixed', 'url(x)', 'var(--a)', '', undefined].some(safeColor)).toBe(false)
  expect(['http://a.cn', 'HTTPS://a.cn'].every(isWebLink)).toBe(true)
  expect(['javascript:"http://"', '//a.cn', ' http://a.cn', '', undefined].some(isWebLink)).toBe(false)
})

test('only RichText draws markup', () => {
  const sources = import.meta.glob<string>(['/src/**/*.{vue,ts}', '!/src/**/*.test.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  })
  const drawing = Object.entries(sources).filter(([, source]) =>
    /v-html|(inner|outer|Adjacent)HTML|srcdoc/.test(source),
  )
  expect(drawing.map(([file]) => file)).toEqual(['/src/ui/text/RichText.vue'])
})
