import { checkUserName } from '../api'
import type { Check } from '../FormPage'
import { EntryPage } from './gate'

/** A page where a new user chooses his name and his password. */
export abstract class NewAccountPage extends EntryPage {
  username = ''
  password = ''

  /** Asks whether the name is free, once it has been typed. */
  async checkName() {
    const { username } = this
    if (!username) return
    const reply = await checkUserName(username)
    // By now another name may stand there.
    if (reply.code !== undefined && username === this.username) this.error = reply.ok ? '' : reply.code_str
  }

  protected get checks(): readonly Check[] {
    return [
      [!this.username, '请填写用户名'],
      [!this.password, '请填写密码'],
    ]
  }
}
