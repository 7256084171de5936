/*
 * Drives one form that either creates a group or edits the digest of an existing one. Whether
 * `groupInfo` is set decides which: the title, the checks and the request all follow from it.
 * `setData` has to run first, as it clears the former state, sets the starting values and, for a
 * new group, has a picture drawn. Both ways of submitting go through `settle`, and the form closes
 * only on a reply that is ok.
 */
import { settle } from '@/shell/requests/deeds'
import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { conclude, open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { clickEvent } from '@/shell/statistics'
import GroupFormView from './GroupForm.vue'
import { changeDigest, createGroup, getRandomLogo, LONGEST, NAME_TAKEN, type GroupInfo } from './api'
import { refreshMyGroups } from './myGroups'

const UNKNOWN = '没有收到回复，小组可能已创建，请先到“我的小组”查看'

type Then = (digest: string) => void

/** Creates a group, or changes what an existing one says of itself. */
export class GroupForm extends Page {
  readonly pageId = 'circle_addsharegroup'
  /** The group that exists already. */
  groupInfo: GroupInfo | undefined
  logo = ''
  name = ''
  digest = ''
  /** The name that another group has already. */
  takenName: string | undefined
  readonly sending = new Loader({ busy: 'mask', refusal: 'none' })
  private readonly drawing = new Loader(quiet)
  private goOn: Then = () => {}
  /** The picture that it began with. */
  private firstLogo = ''

  override get unsaved() {
    const { logo, name, digest, groupInfo, firstLogo } = this
    // A picture drawn at random is no change of the user's, as `firstLogo` then holds the same
    // address. The digest counts only if it differs from the one the group already has.
    const isChanged = name !== '' || digest !== (groupInfo?.digest ?? '') || logo !== firstLogo
    return isChanged ? '放弃已写的内容？' : ''
  }
  override get written() {
    const { groupInfo, logo, name, digest } = this
    // `bringBack` holds the values as they were when this getter ran, so a later reset of the form
    // doesn't touch them.
    return { purpose: groupInfo?.id ?? '', bringBack: () => Object.assign(this, { logo, name, digest }) }
  }

  get title() {
    return this.groupInfo ? '编辑小组简介' : '创建小组'
  }
  get counter() {
    return `${this.digest.trim().length}/${LONGEST.digest}`
  }

  /** What the user has yet to do. */
  get missing() {
    const { groupInfo, logo, name, digest } = this
    // Gives the first thing that is lacking, in the order picture, name, digest. An existing group
    // is asked for its digest only, because `editData` sends nothing else.
    if (!groupInfo && !logo) return '请选择小组头像'
    if (!groupInfo && !name) return '请填写小组名称'
    return digest ? '' : '请填写小组简介'
  }

  /** Without a group it creates one. `then` gets the new words of a group that exists. */
  setData(groupInfo?: GroupInfo, then: Then = () => {}) {
    this.resetDefault()
    this.groupInfo = groupInfo
    this.digest = groupInfo?.digest ?? ''
    this.goOn = then
    // Comes after the starting values, which would otherwise overwrite what is filled in.
    fillIn(this)
    this.show()
    if (!groupInfo) void this.drawLogo()
  }
  private async drawLogo() {
    const reply = await this.drawing.load(getRandomLogo())
    // The answer may come when the form has a picture already; it is then dropped, and `firstLogo`
    // stays as it was.
    if (reply?.ok && !this.logo) this.logo = this.firstLogo = reply.info
  }

  chooseLogo() {
    this.count('点击更换头像')
    // Without a group's id the chosen picture is not saved anywhere but comes back through the
    // callback.
    void open(import('./GroupPictures'), page => page.setData(undefined, logo => (this.logo = logo)))
  }

  submit() {
    return this.groupInfo ? this.editData(this.groupInfo) : this.confirmData()
  }
  private async confirmData() {
    this.count('点击确定')
    // Taken before the wait, so that the request and `takenName` both speak of the name that was
    // submitted, even if the field changes meanwhile.
    const { logo, name, digest, missing } = this
    if (missing) return tip(missing)
    const reply = await settle(this.sending, {
      key: `group/${name}`,
      send: () => createGroup({ logo, name, digest }),
      unknown: UNKNOWN,
      unanswered: refreshMyGroups,
      done: '小组已创建',
      risk: '重复创建小组',
      keep: refreshMyGroups,
      // A taken name is dealt with below, where it is recorded in `takenName`.
      isToldThere: ({ code }) => code === NAME_TAKEN,
    })
    if (reply?.ok) conclude(this)
    else if (reply?.code === NAME_TAKEN) this.takenName = name
  }
  private async editData({ id }: GroupInfo) {
    // Taken before the wait, so that the callback gets the digest that was sent and belongs to the
    // same group, even if `setData` has run again since.
    const { digest, goOn, missing } = this
    if (missing) return tip(missing)
    const reply = await settle(this.sending, {
      key: `group/${id}`,
      send: () => changeDigest(id, digest),
      unknown: '没有收到回复，简介可能已修改，请到小组里查看',
      done: '小组简介已修改',
      risk: '重复修改',
      keep: () => goOn(digest),
    })
    if (reply?.ok) conclude(this)
  }

  private count(label: string) {
    clickEvent('chuangjianxiaozu', label)
  }
}

export default publishPage('AddShareGroupController', new GroupForm(), GroupFormView)
