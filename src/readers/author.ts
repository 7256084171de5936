import { number, text, type Raw, type Wire, type WireOf } from '@/shell/requests/read'

/** A user as others see him: whoever has written, shared, followed or won something. */
export interface Author {
  readonly id: string
  readonly name: string
  /** Empty while he has none. */
  readonly picture: string
  readonly isVerified: boolean
}

/** For answers with names of their own; the readers below know the usual ones. */
export const author = (id: Raw, name: Raw, picture?: Raw, level?: Raw): Author => ({
  id: text(id),
  name: text(name),
  picture: text(picture),
  isVerified: (number(level) ?? 0) > 0,
})

export const readAuthor = (it: Wire<'user_id' | 'user_name' | 'user_img' | 'user_avatar' | 'user_level'>) =>
  author(it.user_id, it.user_name, text(it.user_avatar) || it.user_img, it.user_level)

/** Of something that belongs to him. */
export const readOwner = (it: Wire<'owner_id' | 'owner_name' | 'owner_avatar' | 'owner_level'>) =>
  author(it.owner_id, it.owner_name, it.owner_avatar, it.owner_level)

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
