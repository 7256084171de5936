import { onWebPage } from '@/shell/config'
import { Loader } from '@/shell/requests/Loader'
import { native } from '@/shell/native/native'
import { Page, publishPage } from '@/shell/pages/Page'
import { session } from '@/shell/session/session'
import type { Numeric } from '@/ui/numeric'
import { sized } from '@/posts/post'
import { getAvatar } from './api'
import ChangeAvatarView from './ChangeAvatar.vue'

/** A user's picture in full size; in the app he can change his own. */
export class ChangeAvatar extends Page {
  readonly pageId = 'mine_changeavatar'
  override readonly visit = 'gerentouxiang'
  readonly loading = new Loader({ refusal: 'none' })
  userId = ''
  picture = ''

  get canChange() {
    return !onWebPage() && session.isLogin && this.userId === session.userId
  }

  getData(userId: Numeric) {
    this.resetDefault()
    this.userId = String(userId)
    this.show()
    return this.load()
  }
  async load() {
    const reply = await this.loading.load(getAvatar(this.userId))
    if (reply?.ok) this.picture = sized(reply.info, 'hd')
  }

  /** The shell lets the user choose a picture and sends it to the servers. */
  change() {
    native.avatar(session.access_token)
  }
  /** Called by the shell when that is done. */
  handleChangeAvatarCallBack() {
    if (this.isActive) this.goBack()
  }
}

export default publishPage('ChangeAvatarController', new ChangeAvatar(), ChangeAvatarView)
