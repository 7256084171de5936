/*
 * Checks the styles by reading them as text, with no browser involved. Colours are taken from the
 * theme's custom properties and measured in pairs with `contrast`. The same theme text, joined by
 * every `.vue` file under `src`, is then searched for CSS that older web views lack. The paths are
 * relative, so the tests must run from the project's root.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { contrast, readable } from './contrast'

const css = readFileSync('src/ui/theme.css', 'utf8')
/**
 * Takes the first declaration written as `--name: value;`. For `ink` the colon must follow at
 * once, so `--ink-2` doesn't match; a name that isn't declared gives an empty string.
 */
const valueOf = (name: string) => new RegExp(`--${name}: ([^;]+);`).exec(css)?.[1] ?? ''

/** Every ground with the colours that its texts have. */
const texts: Readonly<Record<string, readonly string[]>> = {
  paper: ['ink', 'ink-2', 'ink-3', 'blue-deep', 'red-deep', 'gold-deep', 'green', 'orange', 'violet'],
  ground: ['ink', 'ink-2', 'ink-3', 'blue-deep', 'red-deep', 'gold-deep', 'green'],
  line: ['ink-3'],
  'blue-wash': ['ink-2', 'blue-deep'],
  'red-wash': ['ink-2', 'red-deep'],
  'gold-wash': ['ink-2', 'gold-deep'],
  blue: ['paper'],
  red: ['paper'],
  'gold-deep': ['paper'],
}
test.for(Object.entries(texts).flatMap(([ground, names]) => names.map(name => [name, ground] as const)))(
  '%s can be read on %s',
  ([name, ground]) => expect(contrast(valueOf(name), valueOf(ground))).toBeGreaterThanOrEqual(4.5),
)

test('White can be read on the whole of every banner', () => {
  const grounds = [...css.matchAll(/--sheen-\w+: ([^;]+);/g)].flatMap(([, sheen = '']) =>
    sheen.match(/#\w{6}/g),
  )
  // Without this, a renamed `--sheen-` prefix would leave the loop below empty and the test green.
  expect(grounds.length).toBeGreaterThan(0)
  for (const ground of grounds) expect(contrast('#ffffff', ground ?? '')).toBeGreaterThanOrEqual(4.5)
})

test.for(['#ffcc00', '#F60', '#1a73e8', '#222222'])('A league in %s can be read', colour => {
  expect(contrast(readable(colour) ?? '', '#fff')).toBeGreaterThanOrEqual(5.4)
})

const styles = [
  ['theme.css', css] as const,
  ...readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.vue'))
    .map(file => [file, readFileSync(`src/${file}`, 'utf8')] as const),
]
/** What web views of some years ago don't know, with nothing before it that they could go by. */
const tooNew: Readonly<Record<string, RegExp>> = {
  'a colour that is mixed': /color-mix\(|light-dark\(/,
  'a height in lines without one in pixels before it': /^(?!.*px;$).*\n.*\dlh\b/m,
  'a rule of a new kind': /@(container|layer|scope|starting-style)\b/,
  'a measure of the moving viewport': /\d[dsl]v[hw]\b/,
  'a transform of its own': /^\s*(translate|scale|rotate):/m,
  'overflow that is clipped': /overflow(-[xy])?: clip/,
  'more than a tint by what is inside': /:has\([^{]*\{(?!(\s*(background|color|opacity): [^;]+;)+\s*\})/,
}
// The patterns carry no `g` flag, so `test` starts afresh for each file. A line with `height: 2lh`
// passes if the line above it ends in `px;`.
test.for(Object.entries(tooNew))('No screen needs %s', ([, pattern]) =>
  expect(styles.filter(([, style]) => pattern.test(style)).map(([file]) => file)).toEqual([]),
)
