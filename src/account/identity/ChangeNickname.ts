import { Loader, quiet } from '@/shell/requests/Loader'
import { publishPage } from '@/shell/pages/Page'
import { applyNickname, getNicknameState, NICKNAME_CHANGE } from './api'
import { FormPage } from '@/shell/pages/FormPage'
import ChangeNicknameView from './ChangeNickname.vue'

/** Lets the user apply for another name; the operators decide on it. */
export class ChangeNickname extends FormPage {
  readonly pageId = 'user_modifynickname'
  override readonly visit = 'add_shimingxinxi'
  nickname = ''
  /** Why he can't apply now; empty when he can, and nothing while that isn't known. */
  obstacle: string | undefined
  readonly state = new Loader(quiet)

  override show() {
    super.show()
    void this.loadState()
  }

  async loadState() {
    const reply = await this.state.load(getNicknameState())
    if (reply?.ok) this.obstacle = reply.info
  }

  async submit() {
    const { nickname } = this
    if (this.obstacle !== '' || !this.passes([!nickname, '名字不能为空'])) return
    const reply = await this.settle({
      key: NICKNAME_CHANGE,
      send: () => applyNickname(nickname),
      unknown: '没有收到回复，昵称申请可能已提交，请稍后查看',
      done: '昵称申请已提交，24小时内审核',
    })
    if (reply?.ok) this.obstacle = '申请已提交，24小时内审核'
  }
  /** Whether he may apply now tells whether he has. */
  override onDeed(deed: string) {
    if (deed === NICKNAME_CHANGE) void this.loadState()
  }
}

export default publishPage('ModifyNicknameController', new ChangeNickname(), ChangeNicknameView)
