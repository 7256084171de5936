import { parsed } from '../requests/values'

/** Where the words that a user has searched for are kept; they go with him. */
export const searched = { home: 'homelist_searchhistory', stores: 'lotterystore_searchhistory' }

/** Keeps a text on the device. When its storage is full, the text is forgotten with the end of the run. */
export function store(key: string, value: string) {
  try {
    localStorage.setItem(key, value)
  } catch {
    // Nothing that is kept here is worth stopping the user for.
  }
}

/** What is kept as JSON; undefined if there is nothing, or nothing legible. */
export const recall = (key: string) => parsed(localStorage.getItem(key) ?? '') ?? undefined
