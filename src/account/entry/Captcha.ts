import { reactive } from 'vue'
import { Loader, quiet } from '@/shell/requests/Loader'
import type { Params } from '@/shell/requests/request'
import { checkCaptcha, startCaptcha, type Act, type CaptchaStart } from './api'
import { TypedCode } from './TypedCode'

/** The values by which the captcha service vouches for a moved slider. */
type SliderProof = Record<'geetest_challenge' | 'geetest_validate' | 'geetest_seccode', string>
const NO_SLIDER: SliderProof = { geetest_challenge: '', geetest_validate: '', geetest_seccode: '' }

/**
 * Keeps machines out: by a picture whose code is typed, or by a slider, as the server decides. Each form has
 * one of its own, since the server knows it by the session that it began with.
 */
export class Captcha {
  readonly code: TypedCode
  private given: CaptchaStart | undefined
  /** Changes with every new picture. */
  private view = 0
  private readonly starting = new Loader(quiet)
  private answer: ((proof: SliderProof | undefined) => void) | undefined

  constructor(
    private readonly act: Act,
    onTested?: (isRight: boolean) => void,
  ) {
    const test = async (code: string) => {
      const reply = await checkCaptcha(act, code, this.sessid)
      return reply.code === undefined ? undefined : reply.code >= 0
    }
    this.code = new TypedCode(4, test, onTested)
    return reactive(this) as this
  }

  get sessid() {
    return this.given?.session ?? ''
  }
  get isPicture() {
    return this.given?.kind === 'picture'
  }
  get isSlider() {
    return this.given?.kind === 'slider'
  }
  /** The picture's address, with a number behind it that gets a new one each time. */
  get picture() {
    return this.isPicture && this.given?.picture ? `${this.given.picture}&r${this.view}` : ''
  }
  /** What the slider service needs, while the slider shows. */
  get puzzle() {
    return this.answer && this.given
  }

  async start() {
    this.code.reset()
    const reply = await this.starting.load(startCaptcha(this.act))
    if (reply?.code === undefined) return
    this.given = reply.ok ? reply.info : undefined
    this.view = Math.random()
  }

  /** Asks for another picture or slider; whatever was typed for the old one is gone. */
  async refresh() {
    this.code.reset()
    if (this.isPicture) this.view = Math.random()
    else await this.start()
  }

  /** Lets the user move the slider where the server wants it; nothing when he gives up. */
  async slide(): Promise<SliderProof | undefined> {
    if (!this.isSlider) return NO_SLIDER
    return new Promise(answer => (this.answer = answer))
  }
  slid(proof?: SliderProof) {
    this.answer?.(proof)
    this.answer = undefined
  }

  /** What a request sends as proof of a person. */
  async prove(): Promise<Params | undefined> {
    const slider = await this.slide()
    if (!slider) return undefined
    const proof = { sessid: this.sessid, ...slider }
    // Where the server has no captcha for new users, it wants no code either.
    return this.act === 'reg' && !this.given?.kind ? proof : { ...proof, quelranumber: this.code.text }
  }

  reset() {
    this.slid()
    this.starting.reset()
    this.code.reset()
    this.given = undefined
  }
}
