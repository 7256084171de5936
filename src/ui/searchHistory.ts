/** How many words are kept. */
const MOST = 5

/** The words last searched for in the place `key`, the newest first. */
export function recallWords(key: string): readonly string[] {
  try {
    const words: unknown = JSON.parse(localStorage.getItem(key) ?? '[]')
    return Array.isArray(words) ? words.map(String) : []
  } catch {
    return []
  }
}

export function keepWord(key: string, word: string) {
  const words = [word, ...recallWords(key).filter(kept => kept !== word)].slice(0, MOST)
  try {
    localStorage.setItem(key, JSON.stringify(words))
  } catch {
    // With a full storage the search goes on without a history.
  }
}

export const forgetWords = (key: string) => localStorage.removeItem(key)
