import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import icons from 'unplugin-icons/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { screens } from './build/screens.ts'
import { standin } from './standin/vite.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  root: 'www',
  base: './',
  plugins: [
    vue(),
    icons({ compiler: 'vue3', scale: 1 }),
    // Only Vant's parts are found by name; the app's own components are imported where they are used.
    components({ dirs: [], resolvers: [VantResolver()], dts: here('./src/components.d.ts') }),
    screens(here('./src')),
    standin(),
  ],
  resolve: { alias: { '@': here('./src') } },
  server: { fs: { allow: [here('.')] } },
  build: {
    outDir: here('./dist'),
    emptyOutDir: true,
    target: ['chrome111', 'safari16.4'],
    chunkSizeWarningLimit: 400,
    rolldownOptions: {
      output: {
        // What many screens use travels together, instead of in a hundred crumbs.
        codeSplitting: {
          groups: [{ name: 'kit', test: /src[\\/](ui|shell|rules)[\\/]|icons/, minShareCount: 24 }],
        },
      },
    },
  },
  test: {
    root: here('.'),
    include: ['{src,standin}/**/*.test.ts'],
    environment: 'happy-dom',
    setupFiles: here('./src/shell/testConfig.ts'),
  },
})
