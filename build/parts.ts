import type { Plugin } from 'vite'

const HELPER = '\0vite/preload-helper.js'

/** Puts `fetcher` around each `import()`, in place of Vite's own helper, and tells it all files that are needed. */
export function parts(fetcher: string): Plugin {
  let isAsked = false
  return {
    name: 'parts',
    apply: 'build',
    enforce: 'pre',
    config: () => ({
      build: {
        modulePreload: {
          // Vite gives no list to what consists of a single file.
          resolveDependencies: (file, files, { hostType }) =>
            hostType === 'js' ? [...new Set([file, ...files])] : files,
        },
      },
    }),
    load(id) {
      if (id !== HELPER) return undefined
      isAsked = true
      return `export { importPart as __vitePreload } from ${JSON.stringify(fetcher)}`
    },
    generateBundle(_, bundle) {
      const imports = Object.values(bundle).some(
        file => file.type === 'chunk' && file.dynamicImports.length > 0,
      )
      if (imports && !isAsked) this.error('This Vite fetches what is imported later in another way')
    },
  }
}
