import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.woff2': 'font/woff2',
}

const TEXT = /^text|json|svg/

/** Built files, compressed. Another content has another name. */
const compressed = new Map<string, Promise<Buffer>>()

/** Serves a folder of static files as the app wants it of any web server: compressed, and what is built for good. */
export async function serveFile(folder: string, req: IncomingMessage, res: ServerResponse) {
  const { pathname } = new URL(`http://localhost${req.url}`)
  try {
    // `normalize` of an absolute path never leads above the folder.
    const path = normalize(decodeURIComponent(pathname.endsWith('/') ? `${pathname}index.html` : pathname))
    const file = join(folder, path)
    const type = TYPES[extname(path)] ?? 'application/octet-stream'
    const isBuilt = path.includes('assets')
    const takesGzip = TEXT.test(type) && /\bgzip\b/.test(String(req.headers['accept-encoding']))
    const compress = () => readFile(file).then(content => promisify(gzip)(content))
    if (takesGzip && isBuilt && !compressed.has(file)) compressed.set(file, compress())
    const body = await (takesGzip ? (compressed.get(file) ?? compress()) : readFile(file))
    res.setHeader('Content-Type', type)
    if (takesGzip) res.setHeader('Content-Encoding', 'gzip')
    res.setHeader('Cache-Control', isBuilt ? 'max-age=31536000, immutable' : 'no-cache')
    res.end(body)
  } catch {
    res.writeHead(404).end()
  }
}
