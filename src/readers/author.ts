import { number, text, type Raw, type Wire, type WireOf } from '@/shell/requests/read'

/** A user as others see him: whoever has written, shared, followed or won something. */
export interface Author {
  readonly id: string
  readonly name: string
  /** Empty while he has none. */
  readonly picture: string
  readonly isVerified: boolean
}

/** Where an answer has names of its own: `readAuthor({ user_id: it.userid, user_name: it.uname })`. */
export const readAuthor = (
  it: Wire<'user_id' | 'user_name' | 'user_img' | 'user_avatar' | 'user_level'>,
): Author => ({
  id: text(it.user_id),
  name: text(it.user_name),
  picture: text(it.user_avatar) || text(it.user_img),
  isVerified: (number(it.user_level) ?? 0) > 0,
})

/** Of something that belongs to him. */
export const readOwner = (it: Wire<'owner_id' | 'owner_name' | 'owner_avatar' | 'owner_level'>): Author =>
  readAuthor({
    user_id: it.owner_id,
    user_name: it.owner_name,
    user_avatar: it.owner_avatar,
    user_level: it.owner_level,
  })

/** How the user is to another one: he follows him, or both follow each other. */
export type Relation = 'none' | 'follows' | 'mutual'
const RELATIONS: readonly Relation[] = ['none', 'follows', 'mutual']
/** What has been read already stays what it is. */
export const readRelation = (raw: Raw): Relation =>
  RELATIONS.find(known => known === raw) ?? RELATIONS[number(raw) ?? 0] ?? 'none'

/** Somebody whom the user may follow. */
export interface Person extends Author {
  /** A line about him. */
  readonly note: string
  readonly relation: Relation
}
export const readPerson = (it: WireOf<typeof readAuthor> & Wire<'desc' | 'relation'>): Person => ({
  ...readAuthor(it),
  note: text(it.desc),
  relation: readRelation(it.relation),
})
