import type { Plugin } from 'vite'

type Chunk = { fileName: string; imports: string[]; viteMetadata?: { importedCss: Set<string> } }

/**
 * Lists the files of `screens` in the start page, in a template, so that the app can have them fetched when it has
 * nothing better to do. What the start page loads itself isn't listed again.
 */
export function prefetch(screens: readonly string[]): Plugin {
  return {
    name: 'prefetch',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {}, path }) {
        // The gallery has none of them.
        if (path !== '/index.html') return html
        const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
        const files = new Set<string>()
        const add = (chunk: Chunk) => {
          if (files.has(chunk.fileName)) return
          files.add(chunk.fileName)
          chunk.viteMetadata?.importedCss.forEach(name => files.add(name))
          for (const name of chunk.imports) chunks.filter(({ fileName }) => fileName === name).forEach(add)
        }
        for (const screen of screens) {
          const chunk = chunks.find(({ facadeModuleId }) => facadeModuleId?.endsWith(screen))
          if (!chunk) throw new Error(`${screen} has no file of its own to prefetch`)
          add(chunk)
        }
        const links = [...files]
          .filter(name => !html.includes(name))
          .map(name => ({ tag: 'link', attrs: { rel: 'prefetch', href: `./${name}` } }))
        return [{ tag: 'template', attrs: { id: 'next' }, children: links, injectTo: 'body' }]
      },
    },
  }
}
