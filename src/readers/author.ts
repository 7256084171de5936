import { learnRelation } from './relations'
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

/** Somebody whom the user may follow. */
export interface Person extends Author {
  /** A line about him. */
  readonly note: string
}
export function readPerson(it: WireOf<typeof readAuthor> & Wire<'desc' | 'relation'>): Person {
  learnRelation(it.user_id, it.relation)
  return { ...readAuthor(it), note: text(it.desc) }
}
