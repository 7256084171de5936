/*
 * Turns a raw league record into a typed one; any sport id but that of basketball is read as
 * football.
 */
import type { Sport } from '@/rules/options'
import { text, type Wire } from '@/shell/requests/read'
import { readSport } from './match'

export interface League {
  readonly id: string
  readonly name: string
  readonly sport: Sport
  readonly logo: string
}

export const readLeague = (it: Wire<'id' | 'name' | 'sport' | 'logo'>): League => ({
  id: text(it.id),
  name: text(it.name),
  sport: readSport(it.sport),
  logo: text(it.logo),
})
