/** The colours of charts, by their names in the theme. */
export type Tone = 'red' | 'blue' | 'ink' | 'gold' | 'green' | 'orange' | 'violet' | 'ink-3' | 'rim'

export const colourOf = (tone: Tone) => `var(--${tone})`
