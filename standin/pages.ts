/*
 * Turns a path into a stored picture or a simple placeholder page, and gives undefined for
 * anything else.
 */
import type { World } from './world'

const SITES: Record<string, string> = {
  web: '交易页面',
  static: '帮助中心',
  m: '移动站',
  'ruvo-site': '彩店服务',
}

/** A page of the maker's other web sites, or a picture of the world. */
export function oldPage(path: string, world: World): { type: string; body: string } | undefined {
  // The path starts with a slash, so the first piece is empty and skipped: `/pictures/a/b` looks
  // up the picture `a/b`.
  const [, site = '', ...rest] = path.split('/')
  const picture = site === 'pictures' && world.pictures.get(rest.join('/'))
  if (picture) return { type: 'image/svg+xml', body: picture }
  const title = SITES[site]
  if (!title) return undefined
  return { type: 'text/html; charset=utf-8', body: page(title, rest.join(' / ')) }
}

/**
 * Turns markup signs into numeric references, `<` into `&#60;`, so a path shows as text.
 */
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

const page = (title: string, place: string) => `<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width" />
  <title>${title}</title>
  <body style="margin: 24px; font: 16px/1.6 sans-serif">
    <h1 style="font-size: 20px">${title}</h1>
    <p>这里是网站上的页面“${escape(place) || '首页'}”。</p>
    <p>本页由本机的模拟服务器提供。</p>
  </body>
</html>
`
