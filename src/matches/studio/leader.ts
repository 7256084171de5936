/** Which side is ahead in a score such as "54-60", the guests' points first; nothing when it is none. */
export function leaderOf(score: string): 'home' | 'away' | 'level' | undefined {
  const [away, home] = score.split('-').map(Number)
  if (away === undefined || home === undefined) return undefined
  return away === home ? 'level' : away < home ? 'home' : 'away'
}
