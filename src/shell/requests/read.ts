/*
 * How the servers write values. An operation in an `api.ts` says with these how its answer is read, and nobody
 * behind it sees what the servers wrote:
 *
 *   const readPayWay = (it: Wire<'id' | 'name' | 'title'>) => ({ id: text(it.id), name: text(it.name), note: text(it.title) })
 *   export type PayWay = ReturnType<typeof readPayWay>
 *   export const getPayWays = () => askPath('/sns/goods/buyinfo/', user(), (it: { list?: Many<WireOf<typeof readPayWay>> }) =>
 *     list(it.list, readPayWay))
 *
 * What many answers hold has its reader in `src/readers`. One that needs more takes that in:
 *
 *   const readAnswer = (it: WireOf<typeof readAuthor> & Wire<'desc'>) => ({ ...readAuthor(it), note: text(it.desc) })
 */

/** One value as the servers write it: a number may be a text, a flag 1, "1", "Y" or true, and any may be missing. */
export type Raw = string | number | boolean | null | undefined
/** A record of theirs, by the names that it is read by. */
export type Wire<Names extends string> = { readonly [Name in Names]?: Raw }
/** Several of them: an empty list comes as "", null or not at all, one with gaps as a record. */
export type Many<T> = readonly T[] | Readonly<Record<string, T>> | '' | null | undefined
/** One that may be missing: it comes as "", null, an empty list or not at all. */
export type Maybe<W> = W | readonly never[] | '' | null | undefined
/** What a reader reads. */
export type WireOf<Reader> = Reader extends (wire: infer W, ...more: never[]) => unknown ? W : never

/** '' where there is nothing. */
export const text = (raw: Raw): string =>
  typeof raw === 'string' ? raw : typeof raw === 'number' || typeof raw === 'boolean' ? String(raw) : ''

/** The id of what may not be there yet: then it comes as 0 or false, too. */
export const idOf = (raw: Raw): string => (['0', 'false'].includes(text(raw)) ? '' : text(raw))

/** Undefined where there is none: "", "-", null. */
export function number(raw: Raw): number | undefined {
  if (typeof raw === 'number') return Number.isFinite(raw) ? raw : undefined
  if (typeof raw !== 'string' || raw.trim() === '') return undefined
  const value = Number(raw)
  return Number.isFinite(value) ? value : undefined
}

/** A sum of money, which may come grouped: "1,286.50". Elsewhere a comma parts two numbers. */
export const amount = (raw: Raw) => number(text(raw).replaceAll(',', ''))

const YES: readonly Raw[] = [true, 1, '1', 'Y', 'y', 'true']
export const flag = (raw: Raw): boolean => YES.includes(raw)

/** Every entry that there is; one that its reader can't use, and gives undefined for, is left out. */
export function list<W, T>(raw: Many<W>, read: (wire: W) => T): readonly Exclude<T, undefined>[] {
  if (typeof raw !== 'object' || raw === null) return []
  return Object.values(raw)
    .filter(isEntry)
    .map(wire => read(wire))
    .filter(isUseful)
}
const isEntry = <W>(wire: W) => wire !== null && wire !== undefined
const isUseful = <T>(entry: T): entry is Exclude<T, undefined> => entry !== undefined

/** Every value of a record whose names are data, such as odds by option. */
export const byName = <W, T>(
  raw: Maybe<Readonly<Partial<Record<string, W>>>>,
  read: (value: W, name: string) => T,
): Readonly<Partial<Record<string, T>>> =>
  typeof raw === 'object' && raw !== null && !Array.isArray(raw)
    ? Object.fromEntries(Object.entries(raw).map(([name, value]) => [name, read(value as W, name)]))
    : {}

/** The record, if there is one. */
export const one = <W extends object, T>(raw: Maybe<W>, read: (wire: W) => T): T | undefined =>
  typeof raw === 'object' && raw !== null && !Array.isArray(raw) ? read(raw as W) : undefined

type Readers = Readonly<Record<string, (wire: never) => object>>
type Typed<All extends Readers> = {
  [T in keyof All]: { readonly type: T } & Parameters<All[T]>[0]
}[keyof All]
type Known<All extends Readers> = { [T in keyof All]: { readonly type: T } & ReturnType<All[T]> }[keyof All]
/** Reads each record as its `type` says; one of a type that isn't known gives nothing. */
export const byType =
  <All extends Readers>(readers: All) =>
  (wire: Typed<All>): Known<All> | undefined => {
    const { type } = wire
    if (!Object.hasOwn(readers, type)) return undefined
    const read = readers[type] as unknown as (wire: Typed<All>) => object
    return { type, ...read(wire) } as Known<All>
  }

/** An answer without content is read like an empty record, and an empty record like an empty list. */
export const orEmpty = <W>(info: W | null | undefined): W =>
  info === null || info === undefined || info === '' || (Array.isArray(info) && info.length === 0)
    ? ({} as W)
    : info
