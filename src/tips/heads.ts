/*
 * Turns short lists of leaders into cards. For each kind, `head` makes a reader from a fixed look,
 * a template for the lines and the names of the fields that the template needs; `byType` gathers
 * these readers by type. Title, event and destination come from the look, logo and lines from the
 * record.
 */
import { byType, list, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { MASTERS, TRICKS, type Lead } from './lead'

/** A short list of leaders. */
export interface HeadCard extends Lead {
  title: string
  logo: string
  lines: readonly { text: string; picture: string }[]
}

/**
 * `Names` ties the template to the listed fields: it can use only what is named after it, so a new
 * field in a line must be added to both.
 */
const head =
  <Names extends string>(
    look: Lead & { title: string },
    line: (leader: Readonly<Record<Names, string>>) => string,
    ...names: Names[]
  ) =>
  (it: { readonly logo?: Raw; readonly list?: Many<Wire<Names | 'user_avatar'>> }): HeadCard => ({
    ...look,
    logo: text(it.logo),
    lines: list(it.list, leader => {
      // Each named field becomes text before the template sees it. The cast is needed because
      // `Object.fromEntries` forgets which keys it was given.
      const known = Object.fromEntries(names.map(name => [name, text(leader[name])]))
      return { text: line(known as Record<Names, string>), picture: text(leader.user_avatar) }
    }),
  })

/** Nothing for kinds that the app doesn't know. */
export const readHead = byType({
  swordsman: head(
    { title: '口碑十剑客', event: '点击十剑客建议', to: () => import('./detail/BestTen') },
    ({ user_name, home_name }) => `${user_name} (${home_name})`,
    'user_name',
    'home_name',
  ),
  tiger: head(
    // The statistics know it with its blank.
    { title: '热门五虎将', event: '点击五虎将建议 ', to: () => import('./detail/HotFive') },
    ({ league_name, home_name, user_name }) => `${league_name} · ${home_name} (${user_name})`,
    'league_name',
    'home_name',
    'user_name',
  ),
  talent: head(
    { title: '连红达人', event: '点击连红达人', to: () => import('./detail/WinningStreaks') },
    ({ user_name, continue_hit }) => `${user_name} (${continue_hit}连红)`,
    'user_name',
    'continue_hit',
  ),
  news: head({ title: '投注绝招', event: '点击投注绝招', to: TRICKS }, ({ title }) => title, 'title'),
  expert: head(
    { title: '口碑高手', event: '点击口碑高手', to: MASTERS },
    ({ user_name }) => user_name,
    'user_name',
  ),
})
export type HeadWire = WireOf<typeof readHead>
