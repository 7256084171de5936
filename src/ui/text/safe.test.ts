/*
 * Tries the filters for colours, links and addresses that come from outside, then searches the raw
 * sources for code that writes markup, so that a second such place fails here.
 */
import { expect, test } from 'vitest'
import { home, isWebLink, safeColor, wholeAddress } from './safe'

test('colours and links from outside are let through only if they are nothing else', () => {
  expect(['#f60', ' #FF6600 ', 'rgb(1, 2, 3)', 'red'].every(safeColor)).toBe(true)
  expect(['#f6', 'red; position: fixed', 'url(x)', 'var(--a)', '', undefined].some(safeColor)).toBe(false)
  expect(['http://a.cn', 'HTTPS://a.cn'].every(isWebLink)).toBe(true)
  expect(['javascript:"http://"', '//a.cn', ' http://a.cn', '', undefined].some(isWebLink)).toBe(false)
})

test('addresses without a host belong to the servers that wrote them', () => {
  // `home` is one shared object that `wholeAddress` reads at each call. A leading slash drops
  // `/app/` from the result, and `//` names no host, so the URL constructor throws and null comes
  // back.
  home.address = 'https://api.example/app/'
  const links = ['//cdn.example/a.jpg', '/a.jpg', 'http://a.cn/b', 'javascript:x', '//']
  expect(links.map(wholeAddress)).toEqual([
    'https://cdn.example/a.jpg',
    'https://api.example/a.jpg',
    'http://a.cn/b',
    'javascript:x',
    null,
  ])
})

test('only RichText draws markup', () => {
  // Tests are left out because the pattern below would match its own text.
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
