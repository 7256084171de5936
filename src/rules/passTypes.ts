/**
 * Every pass type: "4_11" joins four matches, and a bet is placed on each two, three and all four of them. The
 * name's second number is how many bets that makes with one option a match.
 */
const sizes: Readonly<Record<string, readonly number[]>> = {
  '2_3': [1, 2],
  '3_3': [2],
  '3_4': [2, 3],
  '3_7': [1, 2, 3],
  '4_4': [3],
  '4_5': [3, 4],
  '4_6': [2],
  '4_11': [2, 3, 4],
  '4_15': [1, 2, 3, 4],
  '5_5': [4],
  '5_6': [4, 5],
  '5_10': [2],
  '5_16': [3, 4, 5],
  '5_20': [2, 3],
  '5_26': [2, 3, 4, 5],
  '5_31': [1, 2, 3, 4, 5],
  '6_6': [5],
  '6_7': [5, 6],
  '6_15': [2],
  '6_20': [3],
  '6_22': [4, 5, 6],
  '6_35': [2, 3],
  '6_42': [3, 4, 5, 6],
  '6_50': [2, 3, 4],
  '6_57': [2, 3, 4, 5, 6],
  '6_63': [1, 2, 3, 4, 5, 6],
  '7_7': [6],
  '7_8': [6, 7],
  '7_21': [5],
  '7_35': [4],
  '7_120': [2, 3, 4, 5, 6, 7],
  '8_8': [7],
  '8_9': [7, 8],
  '8_28': [6],
  '8_56': [5],
  '8_70': [4],
  '8_247': [2, 3, 4, 5, 6, 7, 8],
}

/** The most matches that one bet can join. */
const MOST_MATCHES = 15

/** How many matches the bets of a pass type join; none for a name that isn't one. */
export function passSizes(pass: string): readonly number[] {
  const [matches = 0, bets] = pass.split('_').map(Number)
  if (bets === 1 && matches >= 1 && matches <= MOST_MATCHES) return [matches]
  return sizes[pass] ?? []
}

/** How many matches a pass type joins altogether. */
export const passMatches = (pass: string) => parseInt(pass, 10)

export const passTypes = [
  ...Array.from({ length: MOST_MATCHES }, (_, at) => `${at + 1}_1`),
  ...Object.keys(sizes),
]
