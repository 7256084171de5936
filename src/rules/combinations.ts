/** The number of ways to take `k` of `n` things. */
export function computeCombineNum(n: number, k: number): number {
  if (!(k >= 0 && k <= n)) return 0
  let ways = 1
  for (let taken = 1; taken <= k; taken++) ways = (ways * (n - k + taken)) / taken
  return ways
}

/** Every way to take `k` entries of a list, each in the list's order. */
export function combinArray<T>(list: readonly T[], k: number): T[][] {
  if (k === 0) return [[]]
  if (k < 0 || k > list.length) return []
  return list.flatMap((first, at) => combinArray(list.slice(at + 1), k - 1).map(rest => [first, ...rest]))
}

/** Every way to take one entry of each list. */
export const arral = <T>(lists: readonly (readonly T[])[]): T[][] =>
  lists.reduce<T[][]>((rows, list) => rows.flatMap(row => list.map(entry => [...row, entry])), [[]])
