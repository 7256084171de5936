import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const NAME = 'virtual:screens'
const LOADED = `\0${NAME}`

/** A screen's module exports its controller, made by a call or named `page`. Tabs are opened by the main screen. */
const SCREEN = /^export default (page$|(?!publishTab)\w+\()/m
const ALIAS = /^(?:export default|const page =) \w+\(\s*'(\w+Controller)'/m

/** Each screen below `folder` with the alias by which the native shell calls it, as written where it is published. */
function aliasesIn(folder: string): ReadonlyMap<string, string> {
  const found = new Map<string, string>()
  for (const path of readdirSync(folder, { recursive: true, encoding: 'utf8' }).toSorted()) {
    const file = path.replaceAll('\\', '/')
    if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue
    const source = readFileSync(join(folder, file), 'utf8')
    if (!SCREEN.test(source)) continue
    const alias = ALIAS.exec(source)?.[1]
    if (!alias)
      throw new Error(`${file}: publish the screen as 'SomethingController', written out in the call itself`)
    if (found.has(alias)) throw new Error(`${file} and ${found.get(alias)} are both published as ${alias}`)
    found.set(alias, file)
  }
  return found
}

/** Gives the app a list of its own screens, by alias, each with the import that fetches it. */
export function screens(folder: string): Plugin {
  return {
    name: 'screens',
    resolveId: source => (source === NAME ? LOADED : undefined),
    load(id) {
      if (id !== LOADED) return undefined
      const rows = [...aliasesIn(folder)].map(([alias, file]) => `${alias}: () => import('@/${file}')`)
      return `export default { ${rows.join(',\n')} }`
    },
  }
}
