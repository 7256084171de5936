/** A number, or its text. */
export type Numeric = number | string
