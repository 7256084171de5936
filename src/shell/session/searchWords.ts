import { store } from './storage'

/** How many words are kept. */
const MOST = 5

/** The words last searched for in the place `key`, the newest first. */
export const recallWords = (key: string): readonly string[] =>
  (localStorage.getItem(key) ?? '').split(',').filter(Boolean)

/** A text with commas is kept as typed, and comes back as several words. */
export function keepWord(key: string, text: string) {
  const words = new Set([...text.split(','), ...recallWords(key)].filter(Boolean))
  store(key, [...words].slice(0, MOST).join(','))
}

export const forgetWords = (key: string) => store(key, '')
