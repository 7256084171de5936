import { store } from '@/shell/session/storage'

/** How many words are kept. */
const MOST = 5

/** The words last searched for in the place `key`, the newest first. */
export const recallWords = (key: string): readonly string[] =>
  (localStorage.getItem(key) ?? '').split(',').filter(Boolean)

export const keepWord = (key: string, word: string) =>
  store(key, [word, ...recallWords(key).filter(kept => kept !== word)].slice(0, MOST).join(','))

export const forgetWords = (key: string) => store(key, '')
