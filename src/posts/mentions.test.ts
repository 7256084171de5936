import { expect, test } from 'vitest'
import { wordsOf } from './mentions'

test.each([
  ['跟@竞彩老张 学了', ['跟', { name: '竞彩老张' }, ' 学了']],
  ['//@老张:同意//@小李:好', ['//', { name: '老张' }, ':同意//', { name: '小李' }, ':好']],
  ['@老张，你怎么看', ['@老张，你怎么看']],
  ['谢谢@老张', ['谢谢', { name: '老张' }]],
  ['me@mail.com', ['me@mail.com']],
  ['', []],
])('%s', (text, words) => {
  expect(wordsOf(text)).toEqual(words)
})
