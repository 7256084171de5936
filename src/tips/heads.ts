import type { Head, Leaders } from './api'
import { MASTERS, TRICKS, type Lead } from './lead'

interface HeadLook<Leader> extends Lead {
  title: string
  line: (leader: Leader) => string
}

const looks: { readonly [T in keyof Leaders]: HeadLook<Leaders[T]> } = {
  swordsman: {
    title: '口碑十剑客',
    event: '点击十剑客建议',
    to: () => import('./detail/BestTen'),
    line: ({ user_name, home_name }) => `${user_name} (${home_name})`,
  },
  tiger: {
    title: '热门五虎将',
    // The statistics know it with its blank.
    event: '点击五虎将建议 ',
    to: () => import('./detail/HotFive'),
    line: ({ league_name, home_name, user_name }) => `${league_name} · ${home_name} (${user_name})`,
  },
  talent: {
    title: '连红达人',
    event: '点击连红达人',
    to: () => import('./detail/WinningStreaks'),
    line: ({ user_name, continue_hit }) => `${user_name} (${continue_hit}连红)`,
  },
  news: { title: '投注绝招', event: '点击投注绝招', to: TRICKS, line: ({ title }) => title },
  expert: { title: '口碑高手', event: '点击口碑高手', to: MASTERS, line: ({ user_name }) => user_name },
}

/** A short list of leaders. */
export interface HeadCard extends Lead {
  title: string
  logo?: string
  lines: readonly { text: string; avatar?: string }[]
}

/** Nothing for kinds that the app doesn't know. */
export function headCard({ type, logo, list }: Head): HeadCard | undefined {
  const look = looks[type] as HeadLook<Leaders[typeof type]> | undefined
  if (!look) return undefined
  const { title, event, to, line } = look
  const lines = list.map(leader => ({
    text: line(leader as never),
    avatar: 'user_avatar' in leader ? leader.user_avatar : undefined,
  }))
  return { title, event, to, logo, lines }
}
