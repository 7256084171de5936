import type { Raw } from '@/shell/requests/read'

/** What is shared in the community. The servers know each kind by this name, too. */
export type Kind = 'news' | 'wager' | 'match_note' | 'group' | 'link' | 'weibo' | 'relay' | 'image' | 'recent'

const kinds = new Map<Raw, Kind>(
  Object.entries({
    Info_News: 'news',
    Lottery_Wager: 'wager',
    Match_Note: 'match_note',
    Sns_Group: 'group',
    Share_Link: 'link',
    Relay_Comment: 'relay',
    Image_Album: 'image',
    Recent_News: 'recent',
  } as const).flatMap(([long, short]) => [
    [long, short],
    [short, short],
  ]),
).set('weibo', 'weibo')

/** The kind that a server's name, short or long, stands for; empty for any other. */
export const kindOf = (name: Raw): Kind | '' => kinds.get(name) ?? ''

/** Something that has a page, and that can be liked, commented on and relayed. */
export interface Subject {
  readonly id: string
  readonly kind: Kind | ''
}
