/*
 * Lets Vite's development and preview servers answer the app's requests themselves. In development
 * the source is loaded through Vite at each request, in a preview it is imported once at the
 * start. Both hand requests and upgrades to what `createStandin` returns.
 */
import { fileURLToPath } from 'node:url'
import { runnerImport, type Plugin } from 'vite'
import { serveFile } from './files.ts'
import type * as Standin from './index'

const SOURCE = fileURLToPath(new URL('./index.ts', import.meta.url))
const alias = { '@': fileURLToPath(new URL('../src', import.meta.url)) }
const options = { tell: console.log }
const HINT = '  Log in with 13800138000: the SMS code is 123456, the password demo123.'

/** Answers for the maker's servers beside the app, while developing and in a preview of the build. */
export const standin = (): Plugin => ({
  name: 'standin',
  async configureServer(server) {
    // Asked for at each request, so that a change of an answer counts at once.
    const load = () => server.ssrLoadModule(SOURCE) as Promise<typeof Standin>
    let source: typeof Standin | undefined
    let current: Standin.Standin | undefined
    const latest = async () => {
      const loaded = await load()
      // An unchanged module keeps its instance, and with it the state left by earlier requests; a
      // reloaded one starts afresh.
      if (!current || loaded !== source) current = loaded.createStandin(options)
      source = loaded
      return current
    }
    server.middlewares.use((req, res, next) => {
      latest().then(({ handle }) => handle(req, res, next), next)
    })
    server.httpServer?.once('listening', () => console.log(HINT))
    // Before a first request has made an instance, an upgrade is left alone here.
    server.httpServer?.on('upgrade', (req, socket, head) => void current?.upgrade(req, socket, head))
  },
  async configurePreviewServer(server) {
    // With no config file read, the alias for @ has to be given by hand.
    const { module } = await runnerImport<typeof Standin>(SOURCE, { configFile: false, resolve: { alias } })
    const { handle, upgrade } = module.createStandin(options)
    const { outDir } = server.config.build
    // What `handle` passes on is served from the built files.
    server.middlewares.use((req, res) => handle(req, res, () => void serveFile(outDir, req, res)))
    console.log(HINT)
    server.httpServer.on('upgrade', upgrade)
  },
})
