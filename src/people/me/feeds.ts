/*
 * Fits the feed kinds made for anyone to the "me" tab, where the reader is their owner: choices
 * get his words, and what he has paid for gets a kind of its own.
 */
import { getItems } from '../api'
import { articles, everythingOf, notes, tickets as anyonesTickets, type FeedKind } from '../feeds'

const anyones = everythingOf(true)
/** Whatever the user has published. */
export const everything: FeedKind = {
  ...anyones,
  // An empty choice counts as 'dongtai' here, since `||` replaces '' as well as undefined.
  fetch: (owner, page, choice) => anyones.fetch(owner, page, choice || 'dongtai'),
  choices: [
    { id: 'dongtai', text: '我的动态', title: '动态', event: '点击我的动态' },
    {
      id: 'charges',
      text: '我收费的内容',
      title: '收费',
      emptyText: '您未发表过收费内容',
      event: '点击我收费的内容',
    },
  ],
}
export const bought: FeedKind = {
  title: '已购',
  fetch: (owner, page) => getItems(owner, 'chargesentity/', page, { entity_type: 'paid' }),
  emptyText: '您还没有过付费内容',
}
/** The user's own are called by the names of the choices. */
export const tickets: FeedKind = {
  ...anyonesTickets,
  choices: anyonesTickets.choices?.map(choice =>
    choice.id === 'all' ? choice : { ...choice, title: choice.text },
  ),
}
export { articles, notes }
