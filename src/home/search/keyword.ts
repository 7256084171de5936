/** The text around every place where the word stands in it, however its letters are written. */
export function splitAt(text: string, word: string): readonly string[] {
  const plain = word.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
  return plain ? text.split(new RegExp(plain, 'i')) : [text]
}
