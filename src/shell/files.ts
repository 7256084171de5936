/*
 * How the parts of the app that aren't there from the start are fetched; the build puts this around each `import()`.
 *
 * Browsers remember for good that a module couldn't be fetched, and a screen would stay closed until the app is loaded
 * anew. They remember nothing of a mere file: so all files of a part come first, and are imported once they are there.
 */

/** A file of the app didn't come, but may the next time. */
export class Unfetched extends Error {}

/** Each file that has come or is on its way; those that the start page names are fetched by the browser. */
const files = new Map<string, Promise<unknown>>()
for (const { href } of document.querySelectorAll<HTMLLinkElement>('link:not([rel=prefetch])'))
  files.set(href, Promise.resolve())

const styles = new Map<string, Promise<unknown>>()

/** Runs what is wanted once, unless it fails. */
function once(
  known: Map<string, Promise<unknown>>,
  address: string,
  run: (address: string) => Promise<unknown>,
) {
  const running = known.get(address) ?? run(address)
  known.set(address, running)
  running.catch(() => known.delete(address))
  return running
}

const TIME_OUT = 30_000

/** How hosts answer for a file that is gone. Some stores of files don't tell what they haven't got. */
const GONE = [403, 404, 410]

async function fetchFile(address: string) {
  const clock = new AbortController()
  setTimeout(() => clock.abort(), TIME_OUT)
  const response = await fetch(address, { signal: clock.signal }).catch(() => undefined)
  // It doesn't come back: a newer release has taken its place.
  if (response && GONE.includes(response.status)) throw new Error(`${address} is gone`)
  const content = response?.ok && (await response.arrayBuffer().catch(() => undefined))
  if (!content) throw new Unfetched(address)
}

const addStyles = (address: string) =>
  new Promise((resolve, reject) => {
    const link = document.createElement('link')
    Object.assign(link, { rel: 'stylesheet', crossOrigin: '', href: address, onload: resolve })
    link.onerror = () => {
      link.remove()
      reject(new Unfetched(address))
    }
    document.head.append(link)
  })

/** Gives what `load` imports; `paths` names all its files, as seen from the one that asks. */
export async function importPart<T>(load: () => Promise<T>, paths: readonly string[], importer: string) {
  const addresses = paths.map(path => new URL(path, importer).href)
  // A native shell's own scheme needn't answer such requests.
  if (location.protocol.startsWith('http'))
    await Promise.all(addresses.map(address => once(files, address, fetchFile)))
  const drawn = addresses.filter(address => address.endsWith('.css'))
  const [part] = await Promise.all([load(), ...drawn.map(address => once(styles, address, addStyles))])
  return part
}
