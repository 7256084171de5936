import type { Bar } from '@/ui/charts/Bars.vue'
import type { Tone } from '@/ui/charts/tones'
import type { Subject } from '@/posts/kinds'

/** Two bars that are compared with each other. */
export interface Pair {
  title: string
  bars: readonly [Bar, Bar]
}
export interface Dial {
  name: string
  tone: Tone
  /** How full it is. */
  percent: number
  /** Nothing where there is no figure. */
  text?: string
}
/** What many figures come to, at a glance. */
export interface Card {
  title: string
  dials?: readonly [Dial, Dial]
  pairs?: readonly Pair[]
  /** Every second part stands out. */
  words?: readonly string[]
  help?: { text: string; post?: Subject; /** What a tap on it is counted as. */ event?: string }
}

/** Whole percent, never rounded up. */
export const percent = (count: number, total: number) => Math.trunc((count * 100) / (total || 1))

export const rateBar = (label: string, tone: Tone, count: number, total: number): Bar => {
  const value = percent(count, total)
  return { label, tone, value, text: `${value}%` }
}
