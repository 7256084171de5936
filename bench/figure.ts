export interface Figure {
  name: string
  value: number
  unit: string
  /** The most that it should be. */
  goal?: number
}

/** Each figure at its best in several rounds, since whatever else the machine does only adds to it. */
export async function bestOf(rounds: number, measure: () => Promise<Figure[]>): Promise<Figure[]> {
  let best = await measure()
  for (let round = 1; round < rounds; round++) {
    const next = await measure()
    best = best.map((figure, at) => ({ ...figure, value: Math.min(figure.value, next[at]?.value ?? NaN) }))
  }
  return best
}
