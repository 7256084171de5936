import createPurifier from 'dompurify'
import { HOOK_ATTRIBUTES } from './hook'
import { isWebLink, safeColor, wholeAddress } from './safe'

const purifier = createPurifier(window)

/** What is left of an element's own look: colours, weight and alignment. */
function plainStyle({ style }: HTMLElement) {
  const kept = {
    color: safeColor(style.color),
    'background-color': safeColor(style.backgroundColor),
    'font-weight': /^(bold|\d00)$/.exec(style.fontWeight)?.[0],
    'text-align': /^(left|center|right)$/.exec(style.textAlign)?.[0],
  }
  return Object.entries(kept)
    .flatMap(([name, value]) => (value ? `${name}: ${value}` : []))
    .join('; ')
}

purifier.addHook('afterSanitizeAttributes', element => {
  for (const name of ['href', 'src', 'url']) {
    if (!element.hasAttribute(name)) continue
    const address = wholeAddress(element.getAttribute(name))
    if (isWebLink(address)) element.setAttribute(name, address)
    else element.removeAttribute(name)
  }
  if (element.hasAttribute('color') && !safeColor(element.getAttribute('color')))
    element.removeAttribute('color')
  // A picture that says how large it is has its room before it comes; anything else is as wide as it needs.
  if (!(element instanceof HTMLImageElement)) for (const name of SIZES) element.removeAttribute(name)
  else if (!element.hasAttribute('alt')) element.alt = '图片'
  const hook = [...element.classList].find(isHook)
  if (hook) element.className = hook
  else element.removeAttribute('class')
  if (hook || element.matches('a[type]:not([href])')) element.setAttribute('role', 'button')
  if (!element.hasAttribute('style')) return
  const style = plainStyle(element as HTMLElement)
  if (style) element.setAttribute('style', style)
  else element.removeAttribute('style')
})

/** The servers' own look for what can be tapped comes with a name like a hook. */
const isHook = (name: string) => /^(js\w+|qd)$/.test(name) && name !== 'jsTapBtn'

const TAGS =
  'a b big blockquote br center code dd del div dl dt em font h1 h2 h3 h4 h5 h6 hr i img li ol p pre s small span ' +
  'strong sub sup table tbody td tfoot th thead tr u ul'
const SIZES = ['width', 'height']
const ATTRIBUTES = 'align alt class color colspan href rowspan src style'

purifier.setConfig({
  ALLOWED_TAGS: TAGS.split(' '),
  ALLOWED_ATTR: [...ATTRIBUTES.split(' '), ...SIZES, ...HOOK_ATTRIBUTES],
  ADD_URI_SAFE_ATTR: HOOK_ATTRIBUTES,
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
})

/** Markup from outside with everything taken out that isn't plain text, tables, pictures or web links. */
const clean = (markup: string): string => purifier.sanitize(markup)
/** Missing in a browser that can't be relied on for it. */
export const purify = purifier.isSupported ? clean : undefined
