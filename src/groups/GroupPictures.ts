/*
 * Offers pictures sorted by kind and hands the chosen address to the caller. `setData` fixes the
 * group and the callback before it loads the pictures. `choose` then takes one of two ways:
 * without a group's id it goes back and passes the address on at once, and with one it has the
 * picture saved first and closes the page only on success.
 */
import { NO_ANSWER } from '@/shell/requests/connection'
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { conclude } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import GroupPicturesView from './GroupPictures.vue'
import { changeLogo, getLogos } from './api'

type Then = (logo: string) => void

/**
 * Titles and lists are matched by position, so this order must follow that of the lists from
 * `getLogos`.
 */
const KINDS = ['综合头像', '数据头像', '搞笑娱乐', '运动头像']

/** The pictures that a group can take. */
export class GroupPictures extends Page {
  readonly pageId = 'circle_addsharegroupsel'
  /** The group that takes the picture at once; without it, it is for one that is being created. */
  groupId: string | undefined
  lists: readonly (readonly string[])[] = []
  readonly loading = new Loader()
  readonly saving = new Loader({ busy: 'mask' })
  private goOn: Then = () => {}

  get kinds() {
    // A kind whose list has not come is shown with no pictures.
    return KINDS.map((title, at) => ({ title, logos: this.lists[at] ?? [] }))
  }

  /** `then` gets the chosen picture's address. */
  setData(groupId: string | undefined, then: Then) {
    this.resetDefault()
    this.groupId = groupId
    this.goOn = then
    this.show()
    void this.load()
  }
  async load() {
    const reply = await this.loading.load(getLogos())
    if (reply?.ok) this.lists = reply.info
  }

  async choose(logo: string) {
    // Taken before the page closes or the request is awaited, so that a later `setData` can't
    // redirect this choice.
    const { groupId, goOn } = this
    if (groupId === undefined) {
      this.goBack()
      return goOn(logo)
    }
    const reply = await settle(this.saving, {
      key: `logo/${groupId}`,
      isRepeatable: true,
      send: () => changeLogo(groupId, logo),
      unknown: NO_ANSWER,
      done: '小组头像已更换',
      keep: () => goOn(logo),
    })
    if (reply?.ok) conclude(this)
  }
}

export default publishPage('AddShareGroupSelController', new GroupPictures(), GroupPicturesView)
