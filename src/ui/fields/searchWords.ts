import { recall, store } from '@/shell/session/storage'

/** How many words are kept. */
const MOST = 5

/** The words last searched for in the place `key`, the newest first. */
export function recallWords(key: string): readonly string[] {
  const words = recall(key)
  return Array.isArray(words) ? words.map(String) : []
}

export function keepWord(key: string, word: string) {
  const words = [word, ...recallWords(key).filter(kept => kept !== word)].slice(0, MOST)
  store(key, JSON.stringify(words))
}

export const forgetWords = (key: string) => localStorage.removeItem(key)
