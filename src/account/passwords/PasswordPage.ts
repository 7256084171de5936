import { md5 } from 'js-md5'
import { checkUserPassword } from '@/rules/credentials'
import { tip } from '@/shell/dialogs/dialogs'
import { conclude, open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import type { Reply } from '@/shell/requests/request'
import { MAY_BE_SET } from './api'
import { FormPage } from '@/shell/pages/FormPage'
import PasswordPageView from './PasswordPage.vue'

interface PasswordField {
  placeholder: string
  /** What is told while it is empty. */
  missing: string
}
interface Settings {
  pageId: string
  title: string
  log: string
  note?: string
  /** The password that proves who the user is. */
  known: PasswordField
  wanted: PasswordField
  offersRecovery?: boolean
  /** Gets the digests of both. */
  send: (known: string, wanted: string) => Promise<Reply<unknown>>
  success: string
  /** Runs when it is set, wherever the user is by then. */
  keep?: () => void
}

const digest = (password: string) => md5(password.trim())

/** Lets a user who knows his log-in password set a new one, or one for payments. */
export class PasswordPage extends FormPage {
  readonly pageId: string
  known = ''
  wanted = ''

  constructor(readonly settings: Settings) {
    super()
    this.pageId = settings.pageId
  }

  override show() {
    super.show()
    ggLog(this.settings.log)
  }

  async submit() {
    const { known, wanted, settings } = this
    const verdict = checkUserPassword(wanted)
    const isFilled = this.passes(
      [!known, settings.known.missing],
      [!wanted, settings.wanted.missing],
      [!verdict.ret, verdict.msg],
    )
    if (!isFilled) return
    const reply = await this.settleInLine({
      key: this.pageId,
      send: () => settings.send(digest(known), digest(wanted)),
      unknown: MAY_BE_SET,
      done: `${settings.title}成功`,
      keep: settings.keep,
    })
    if (!reply) return
    conclude(this)
    tip(settings.success)
  }

  forgetPass() {
    clickEvent(this.settings.log, '忘记密码')
    void open(import('./RecoverLoginPassword'))
  }
}

export const passwordPage = (alias: string, settings: Settings) =>
  publishPage(alias, new PasswordPage(settings), PasswordPageView)
