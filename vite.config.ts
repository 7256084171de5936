import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import icons from 'unplugin-icons/vite'
import { defineConfig } from 'vitest/config'
import { parts } from './build/parts.ts'
import { prefetch } from './build/prefetch.ts'
import { screens } from './build/screens.ts'
import { standin } from './standin/vite.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const room = (id: string) => /src[\\/](\w+)[\\/]/.exec(id)?.[1]

/** Since Node 25, a storage of its own stands before the one of the tests' pages; older ones don't know the flag. */
const ownStorageOff = '--no-experimental-webstorage'

export default defineConfig({
  root: 'www',
  base: './',
  plugins: [
    vue(),
    icons({ compiler: 'vue3', scale: 1 }),
    screens(here('./src')),
    parts(here('./src/shell/files.ts')),
    prefetch({
      now: '/src/start.ts',
      next: [
        'betting/football/WinDrawLosePage.ts',
        'numbers/DoubleBallPage.ts',
        'numbers/SuperLottoPage.ts',
        'scores/ScoresTab.ts',
        'posts/circle/CircleTab.ts',
        'people/me/MeTab.ts',
        'account/entry/Login.ts',
        'help/HelpPage.ts',
      ],
    }),
    standin(),
  ],
  resolve: { alias: { '@': here('./src') } },
  // For old browsers, the build turns the fields of classes into assignments, of which Vue keeps the bare objects.
  // Tests and `npm run dev` see classes as users get them.
  oxc: { target: 'safari14' },
  server: { fs: { allow: [here('.')] } },
  build: {
    outDir: here('./dist'),
    emptyOutDir: true,
    target: ['chrome83', 'safari14'],
    chunkSizeWarningLimit: 400,
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // What asks the first questions, and fetches the rest.
            {
              name: 'first',
              test: /src[\\/](missing|shell[\\/](channel|files|native[\\/]handshake))\.ts$|preload-helper/,
            },
            // All that the first screen needs, in one file.
            { name: 'start', test: /src[\\/](start|home[\\/]HomeTab)\.ts$/ },
            // What many screens use travels together, instead of in a hundred crumbs.
            { name: 'kit', test: /src[\\/](ui|shell|rules)[\\/]|icons/, minShareCount: 8 },
            { name: room, debugName: 'rooms', minShareCount: 3 },
            { name: 'icons', test: /icons/, minShareCount: 2 },
          ],
        },
      },
    },
  },
  test: {
    root: here('.'),
    // Tests write local times, and mean China's.
    env: { TZ: 'Asia/Shanghai' },
    include: ['{src,standin}/**/*.test.ts'],
    environment: 'happy-dom',
    execArgv: process.allowedNodeEnvironmentFlags.has(ownStorageOff) ? [ownStorageOff] : [],
    // Some make whole weeks of matches, on machines that do other things, too.
    testTimeout: 30_000,
    // Screens are loaded as the app loads them, with Vant's styles and the start page's pictures.
    server: { deps: { inline: ['vant'] } },
    alias: [{ find: /^\/(?=\w+\.svg$)/, replacement: here('./www/') }],
    setupFiles: here('./src/shell/testConfig.ts'),
  },
})
