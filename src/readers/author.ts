import { number, text, type Raw, type Wire } from '@/shell/requests/read'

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
export const readRelation = (raw: Raw): Relation => RELATIONS[number(raw) ?? 0] ?? 'none'
