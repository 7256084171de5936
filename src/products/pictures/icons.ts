import type { ProductKey } from '../catalogue'
import type { Part } from './shapes'

/** A sign for each product: what it is known by, without words. */
export const icons: Readonly<Record<ProductKey, Part>> = {
  korrin: {
    kind: 'lines',
    lines: [
      { tone: 'red', values: [9, 9, 8, 7] },
      { tone: 'ink', values: [4, 4, 6, 6], hasSteps: true },
      { tone: 'blue', values: [1, 2, 1, 3] },
    ],
  },
  fendri: {
    kind: 'lines',
    lines: [
      { tone: 'red', values: [2, 3, 5, 9] },
      { tone: 'blue', values: [8, 7, 4, 1] },
    ],
  },
  tuscal: { kind: 'web', shares: [0.9, 0.6, 0.8, 0.7, 0.5] },
  mervane: { kind: 'columns', shares: [0.25, 0.35, 0.3, 1], tone: 'red' },
  quorline: { kind: 'lines', lines: [{ tone: 'violet', values: [8, 5, 2, 0, 6, 9] }] },
  pelvoss: { kind: 'columns', shares: [0.5, 1, 0.75, 0.4], tone: 'green' },
  dravik: {
    kind: 'bars',
    bars: [
      { name: '', share: 0.9, tone: 'red' },
      { name: '', share: 0.5, tone: 'ink' },
      { name: '', share: 0.25, tone: 'blue' },
    ],
  },
  holtren: { kind: 'ring', share: 0.7, text: '€', tone: 'orange' },
  zembo: { kind: 'web', shares: [0.9, 0.7, 0.9, 0.5, 0.8, 0.6] },
}
