import { computed, isShallow, markRaw, reactive, shallowReactive, toRaw } from 'vue'

type Fields = Record<string, unknown>

const startValues = new WeakMap<object, Fields>()

/**
 * An object that holds the state of a screen, or of a part of one, and what can be done with it.
 *
 * Views follow its fields. Descriptions and other large records that never change are handed over with
 * Vue's `markRaw`, since watching them costs time and gains nothing.
 */
export abstract class Controller {
  /** The name by which the native shell calls it, once it is published. */
  declare readonly alias: string

  constructor() {
    // Everything below, arrow functions in fields included, then sees the watched object as its `this`.
    return reactive(this) as this
  }

  /** Every field goes back to the value it was declared with; functions, such as the way back, stay. */
  resetDefault() {
    for (const [name, value] of Object.entries(startValues.get(toRaw(this)) ?? {})) {
      const now: unknown = Reflect.get(this, name)
      if (hasReset(now)) now.reset()
      else if (typeof value !== 'function') Reflect.set(this, name, copy(value))
    }
  }
}

type Operations = Readonly<Record<string, (...values: never[]) => unknown>>
const early = new Map<string, Operations>()

/** Operations that the native shell may call before the controller `alias` is there, and that it has from then on. */
export function publishEarly(alias: string, operations: Operations) {
  early.set(alias, operations)
  Object.assign(globalThis, { [alias]: operations })
}

/** Remembers the start values, and puts the controller where the native shell and links look for it. */
export function publish<C extends Controller>(alias: string, controller: C): C {
  const fields = Object.entries(toRaw(controller))
  if (import.meta.env.DEV)
    for (const [name, value] of fields)
      if (!canReset(value))
        throw new TypeError(`${alias}.${name} needs a reset(), or markRaw if it never changes`)
  startValues.set(toRaw(controller), Object.fromEntries(fields.map(([name, value]) => [name, copy(value)])))
  Object.assign(toRaw(controller), early.get(alias), { alias })
  Object.assign(globalThis, { [alias]: controller })
  return controller
}

/**
 * A value that is computed only when something it was made from has changed. Nobody watches what is in it: `compute`
 * makes something new each time, and never gives a field that changes in place.
 */
export function derived<T>(compute: () => T): { readonly value: T } {
  const result = computed(() => {
    const value = compute()
    return typeof value === 'object' && value !== null ? markRaw(value) : value
  })
  // In an object of its own, since a bare ref would be unwrapped by the controller that holds it.
  return markRaw({
    get value() {
      return result.value
    },
  })
}

const hasReset = (value: unknown): value is { reset(): void } =>
  typeof value === 'object' && value !== null && 'reset' in value && typeof value.reset === 'function'

/** Whether `resetDefault` can give a field its start value again, or need not: a published one does so itself. */
const canReset = (value: unknown): boolean =>
  typeof value !== 'object' ||
  value === null ||
  '__v_skip' in value ||
  hasReset(value) ||
  startValues.has(toRaw(value)) ||
  copy(value) !== value

/** A copy of plain data; anything with a life of its own, or marked as never changing, is kept as it is. */
function copy(value: unknown): unknown {
  if (typeof value !== 'object' || value === null || '__v_skip' in value) return value
  const raw = toRaw(value)
  if (Array.isArray(raw)) {
    const list = raw.map(copy)
    return isShallow(value) ? shallowReactive(list) : list
  }
  if (raw instanceof Set) return new Set([...raw].map(copy))
  if (raw instanceof Map) return new Map([...raw].map(([key, entry]) => [key, copy(entry)]))
  if (Object.getPrototypeOf(raw) !== Object.prototype || hasGetters(raw)) return value
  return Object.fromEntries(Object.entries(raw).map(([key, entry]) => [key, copy(entry)]))
}

const hasGetters = (record: object) =>
  Object.values(Object.getOwnPropertyDescriptors(record)).some(property => property.get)
