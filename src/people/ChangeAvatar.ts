import { onWebPage } from '@/shell/config'
import { Loader } from '@/shell/requests/Loader'
import { native } from '@/shell/native/native'
import { Page, publishPage } from '@/shell/pages/Page'
import { session } from '@/shell/session/session'
import { is, type Numeric } from '@/shell/requests/values'
import { sized } from '@/posts/post'
import { getAvatar } from './api'
import ChangeAvatarView from './ChangeAvatar.vue'

/** A user's picture in full size; in the app he can change his own. */
export class ChangeAvatar extends Page {
  readonly pageId = 'mine_changeavatar'
  override readonly visit = 'gerentouxiang'
  readonly loading = new Loader({ refusal: 'none' })
  userid: Numeric = ''
  picture = ''

  get canChange() {
    return !onWebPage() && session.isLogin && is(this.userid, session.userId)
  }

  async getData(userid: Numeric) {
    Object.assign(this, { userid, picture: '' })
    this.show()
    const reply = await this.loading.load(getAvatar(userid))
    if (reply?.ok && reply.info.user_img) this.picture = sized(reply.info.user_img, 'hd')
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
