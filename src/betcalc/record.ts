/** Makes a field's value from whatever the data holds, also from nothing. */
export type Read<T = unknown> = (value: unknown) => T

export const text: Read<string> = value => String(value ?? '')
export const number: Read<number> = value => Number(value ?? 0)
export const off: Read<boolean> = value => Boolean(value)
export const on: Read<boolean> = value => Boolean(value ?? true)
export const open: Read = value => value

type Fields = Readonly<Record<string, Read>>
type Words<Text extends string, Found = never> = Text extends `${infer First} ${infer Rest}`
  ? Words<Rest, Found | First>
  : Found | Text
type Merged<Groups> = Groups extends readonly [infer First, ...infer Rest] ? First & Merged<Rest> : unknown
type Data = Readonly<Record<string, unknown>>

const fields = (read: Read, names: readonly string[]) => Object.fromEntries(names.map(name => [name, read]))

/** Fields of one kind, by their names with blanks between them. */
export const all = <T, const Names extends string>(read: Read<T>, names: Names) =>
  fields(read, names.split(' ')) as Record<Words<Names>, Read<T>>

/** A field of one kind for each code, named after it. */
export const each = <T, const Name extends string>(
  read: Read<T>,
  name: Name,
  codes: readonly (string | number)[],
) =>
  fields(
    read,
    codes.map(code => name + code),
  ) as Record<`${Name}${string}`, Read<T>>

/** A function that makes complete records: fields that the data lacks get their defaults, others are dropped. */
export function recordType<const Groups extends readonly Fields[]>(...groups: Groups) {
  const entries = groups.flatMap(group => Object.entries(group))
  type All = Merged<Groups>
  type Row = { [Name in keyof All]: All[Name] extends Read<infer T> ? T : never }
  return (data: Data = {}) =>
    Object.fromEntries(entries.map(([name, read]) => [name, read(data[name])])) as Row
}
