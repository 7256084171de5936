import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { delimiter, dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { LaunchOptions } from '@playwright/test'

const MODULES = fileURLToPath(new URL('../node_modules', import.meta.url))

/** The browser that CHROMIUM names, the one that came with the packages, or one that is installed. */
export function browser(): LaunchOptions {
  if (process.env.CHROMIUM) return { executablePath: process.env.CHROMIUM }
  if (process.platform === 'linux' && process.arch === 'x64') return packaged()
  const installed = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap(folder => ['chromium', 'chromium-browser', 'google-chrome'].map(name => join(folder, name)))
  const executablePath = installed.find(path => existsSync(path))
  // Elsewhere than in the PATH, Chrome is found where its installer puts it.
  return executablePath ? { executablePath } : { channel: 'chrome' }
}

/** The package holds a compressed browser and the libraries that a bare Linux lacks. */
function packaged(): LaunchOptions {
  const { version } = JSON.parse(readFileSync(join(MODULES, '@sparticuz/chromium/package.json'), 'utf8'))
  const home = join(MODULES, '.cache', `chromium-${version}`)
  if (!existsSync(home)) unpack(home)
  return {
    executablePath: join(home, 'chromium'),
    env: {
      ...process.env,
      LD_LIBRARY_PATH: join(home, 'al2023/lib'),
      FONTCONFIG_PATH: join(home, 'fonts'),
    },
  }
}

/** Without a font every text is nothing wide, and nothing can be tapped or seen. */
const FONTS = `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir prefix="relative">fonts</dir>
  <dir>/usr/share/fonts</dir>
  <cachedir prefix="xdg">fontconfig</cachedir>
</fontconfig>
`

/** Unpacks beside its place and moves there in one step, since others may be doing the same. */
function unpack(home: string) {
  mkdirSync(dirname(home), { recursive: true })
  const draft = mkdtempSync(`${home}-`)
  const script = "import('@sparticuz/chromium').then(({ default: chromium }) => chromium.executablePath())"
  execFileSync(process.execPath, ['--input-type=module', '-e', script], {
    // It unpacks into the folder for temporary files, and its libraries only where it expects to lack them.
    env: { ...process.env, TMPDIR: draft, AWS_LAMBDA_JS_RUNTIME: 'nodejs22.x' },
  })
  writeFileSync(join(draft, 'fonts/fonts.conf'), FONTS)
  try {
    renameSync(draft, home)
  } catch {
    rmSync(draft, { recursive: true })
  }
}
