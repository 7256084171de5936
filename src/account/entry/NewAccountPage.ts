import { checkUserName } from './api'
import type { Check } from '@/shell/pages/FormPage'
import { EntryPage } from './gate'

/** A page where a new user chooses his name and his password. */
export abstract class NewAccountPage extends EntryPage {
  username = ''
  password = ''

  /** What the servers had against a name. It counts for as long as that name stands there. */
  private verdict = { name: '', text: '' }

  /** Asks whether the name is free, once it has been typed. */
  async checkName() {
    const { username } = this
    if (!username) return
    const reply = await checkUserName(username)
    // By now another name may stand there.
    if (reply.code === undefined || username !== this.username) return
    this.verdict = { name: username, text: reply.ok ? '' : reply.code_str }
    this.edited()
  }
  override edited() {
    this.error = this.username === this.verdict.name ? this.verdict.text : ''
  }

  protected get checks(): readonly Check[] {
    return [
      [!this.username, '请填写用户名'],
      [!this.password, '请填写密码'],
    ]
  }
}
