import { store } from './storage'

/** How many words are kept. */
const MOST = 5

/** The words last searched for in the place `key`, the newest first. */
export const recallWords = (key: string): readonly string[] =>
  (localStorage.getItem(key) ?? '').split(',').filter(Boolean)

export function keepWord(key: string, text: string) {
  // A comma of its own would make two of it.
  const word = text.replaceAll(',', '，')
  store(key, [word, ...recallWords(key).filter(kept => kept !== word)].slice(0, MOST).join(','))
}

export const forgetWords = (key: string) => store(key, '')
