import type { Part } from '../../pictures/shapes'

/** What a product is good for, in words and pictures. */
export interface Introduction {
  use: string
  /** Shows the product as a whole. */
  overview: readonly Part[]
  features: readonly Feature[]
  /** Stands on both sides of the headings. */
  ornament?: '★' | '/'
  /** Over the questions. */
  heading: string
  questions: readonly (readonly [question: string, answer: string])[]
}
export interface Feature {
  title: string
  text: string
  picture: readonly Part[]
  tips?: readonly string[]
}
