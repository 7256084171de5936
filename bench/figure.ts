export interface Figure {
  name: string
  value: number
  unit: string
  /** The most that it should be. */
  goal?: number
}
