/** What of a match is told, by the servers' codes. */
export const eventKinds = [
  { codes: ['10', '30'], name: '进球', look: 'goal' },
  { codes: ['20'], name: '点球', look: 'penalty' },
  { codes: ['11'], name: '乌龙', look: 'own' },
  { codes: ['50'], name: '红牌', look: 'red' },
  { codes: ['40'], name: '黄牌', look: 'yellow' },
] as const

export type EventKind = (typeof eventKinds)[number]

export const kindOf = (type: string): EventKind | undefined =>
  eventKinds.find(({ codes }) => (codes as readonly string[]).includes(type))
