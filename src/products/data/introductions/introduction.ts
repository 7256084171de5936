/** What a product is good for, in words. */
export interface Introduction {
  use: string
  features: readonly { title: string; text: string; tips?: readonly string[] }[]
  /** Over the questions. */
  heading: string
  questions: readonly (readonly [question: string, answer: string])[]
}
