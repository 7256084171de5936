import { shallowReactive } from 'vue'
import { Changes, moment } from '@/shell/requests/changes'
import { number, text, type Raw } from '@/shell/requests/read'
import { onSessionEnd } from '@/shell/session/session'

/** How the user is to another one: he follows him, or both follow each other. */
export type Relation = 'none' | 'follows' | 'mutual'
const RELATIONS: readonly Relation[] = ['none', 'follows', 'mutual']
export const readRelation = (raw: Raw): Relation => RELATIONS[number(raw) ?? 0] ?? 'none'

/** By the last answer that told it, or by what the user has done since. */
const relations = shallowReactive(new Map<string, Relation>())
const changed = new Changes<string>()
const EVERYBODY = ''
onSessionEnd(() => {
  relations.clear()
  changed.note(EVERYBODY)
})

export const relationTo = (id: string): Relation => relations.get(id) ?? 'none'
/** What the user does. */
export function setRelation(id: string, relation: Relation) {
  changed.note(id)
  relations.set(id, relation)
}
/** What an answer tells, if it does. */
export function learnRelation(person: Raw, raw: Raw) {
  const id = text(person)
  if (text(raw) && [id, EVERYBODY].every(key => changed.areKnown(key, moment())))
    relations.set(id, readRelation(raw))
}
