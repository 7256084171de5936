import type { Random } from './random'

/** Without the letters that look like a digit, even when they are turned a little. */
const SIGNS = [...'CDEFHJKLMNPRTUVWXY23456789']
const WIDTH = 120
const HEIGHT = 44

/** The codes that stand in pictures, by the session that asked for one. */
export class Captchas {
  private readonly codes = new Map<string, string>()

  constructor(private readonly random: Random) {}

  /** What stands in a session's picture, for a test that can't read it. */
  codeOf(session = '') {
    return this.codes.get(session) ?? ''
  }

  open(): string {
    const session = String(this.codes.size + 1)
    this.codes.set(session, '')
    return session
  }

  isRight(session = '', code = '') {
    return code !== '' && this.codeOf(session) === code.toUpperCase()
  }

  /** Every picture has a code of its own; the one before it counts no more. */
  draw(session: string): string {
    const { random } = this
    const code = random.some(SIGNS, 4)
    this.codes.set(session, code.join(''))
    const letters = code.map((sign, i) => {
      const x = 18 + i * 28 + random.whole(-3, 3)
      const y = 31 + random.whole(-4, 4)
      const hue = random.whole(190, 250)
      return `<text x="${x}" y="${y}" transform="rotate(${random.whole(-22, 22)} ${x} ${y})" fill="hsl(${hue} 55% 42%)">${sign}</text>`
    })
    const lines = Array.from({ length: 4 }, () => {
      const [from, to] = [random.whole(4, HEIGHT - 4), random.whole(4, HEIGHT - 4)]
      return `<path d="M0 ${from}Q${random.whole(20, 100)} ${random.whole(0, HEIGHT)} ${WIDTH} ${to}" stroke="hsl(${random.whole(190, 250)} 50% 70%)" fill="none"/>`
    })
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}" width="${WIDTH}" height="${HEIGHT}"><rect width="${WIDTH}" height="${HEIGHT}" fill="#eaf4fe"/>${lines.join('')}<g font-family="Georgia,serif" font-size="27" font-weight="700" text-anchor="middle">${letters.join('')}</g></svg>`
  }
}
