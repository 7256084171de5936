/** A name after "@", up to a blank, a colon or the end of the text. */
const MENTION = /@([\u4e00-\u9fa5A-Za-z0-9_、]+)(?=[ :<]|$)/g

type Word = string | { name: string }

/** A text in pieces: plain text, and the users that it mentions. */
export function wordsOf(text = ''): Word[] {
  const words: Word[] = []
  let end = 0
  for (const { 0: all, 1: name = '', index } of text.matchAll(MENTION)) {
    if (index > end) words.push(text.slice(end, index))
    words.push({ name })
    end = index + all.length
  }
  if (end < text.length) words.push(text.slice(end))
  return words
}

/** Marks the mentions in markup for `RichText`, which tells a tap on one as the hook `MENTION_HOOK`. */
export const MENTION_HOOK = 'jsGoToHomePage'
export const markMentions = (markup: string) =>
  markup.replace(MENTION, (mention: string) => `<a class="${MENTION_HOOK}">${mention}</a>`)
