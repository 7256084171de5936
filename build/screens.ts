import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import type { Plugin } from 'vite'

const NAME = 'virtual:screens'
const LOADED = `\0${NAME}`

/** A screen's module exports its controller, made by a call or named `page`. Tabs are opened by the main screen. */
const SCREEN = /^export default (page$|(?!publishTab)\w+\()/m

/** Gives the app a list of its own screens, by name, each with the import that fetches it. */
export function screens(folder: string): Plugin {
  return {
    name: 'screens',
    resolveId: source => (source === NAME ? LOADED : undefined),
    load(id) {
      if (id !== LOADED) return undefined
      const rows = readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter(file => file.endsWith('.ts') && !file.endsWith('.test.ts'))
        .filter(file => SCREEN.test(readFileSync(join(folder, file), 'utf8')))
        .map(file => `${basename(file, '.ts')}: () => import('@/${file.replaceAll('\\', '/')}')`)
      return `export default { ${rows.join(',\n')} }`
    },
  }
}
