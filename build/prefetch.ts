import type { Plugin } from 'vite'

type Chunk = { fileName: string; imports: string[]; viteMetadata?: { importedCss: Set<string> } }

const SCRIPT = { rel: 'modulepreload' }
const STYLE = { rel: 'preload', as: 'style' }

/**
 * Lists files in the start page that no script has asked for yet. What `now` needs is fetched at once, beside the
 * page's own script; what `next` lists stands in a template, so that the app can have it fetched when it has nothing
 * better to do.
 */
export function prefetch({ now, next }: { now: string; next: readonly string[] }): Plugin {
  return {
    name: 'prefetch',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {}, path }) {
        // The gallery has none of them.
        if (path !== '/index.html') return html
        const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
        const listed = new Set<string>()
        const filesOf = (chunk: Chunk): string[] => {
          if (listed.has(chunk.fileName)) return []
          listed.add(chunk.fileName)
          const imported = chunk.imports.flatMap(name => chunks.filter(({ fileName }) => fileName === name))
          return [chunk.fileName, ...(chunk.viteMetadata?.importedCss ?? []), ...imported.flatMap(filesOf)]
        }
        const filesFor = (module: string) => {
          const chunk = chunks.find(({ moduleIds }) => moduleIds.some(id => id.endsWith(module)))
          if (!chunk) throw new Error(`${module} isn't in the build`)
          return filesOf(chunk).filter(name => !html.includes(name))
        }
        const link = (href: string, attrs: Record<string, string | boolean>) => ({
          tag: 'link',
          attrs: { ...attrs, href: `./${href}` },
        })
        const atOnce = filesFor(now).map(name => ({
          ...link(name, { crossorigin: true, ...(name.endsWith('.css') ? STYLE : SCRIPT) }),
          injectTo: 'head' as const,
        }))
        const later = next.flatMap(filesFor).map(name => link(name, { rel: 'prefetch' }))
        return [...atOnce, { tag: 'template', attrs: { id: 'next' }, children: later, injectTo: 'body' }]
      },
    },
  }
}
