import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { conclude, open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { viewport } from '@/shell/pages/viewport'
import { addComment, ratings } from './api'
import RateStoreView from './RateStore.vue'

const LONGEST = 200
const LIST = 'store_lotterystorecommentlist'

/** Lets the user rate a store that has served him. */
export class RateStore extends Page {
  readonly pageId = 'store_lotteryStoreCommentadd'
  override readonly visit = 'caidianpingjiatianjia'
  readonly sending = new Loader({ busy: 'mask' })
  readonly most = LONGEST
  sid = ''
  /** 0 until he has chosen. */
  starnum = 0
  content = ''

  setData(storeId: string) {
    this.resetDefault()
    this.sid = storeId
    fillIn(this)
    this.show()
  }

  override get unsaved() {
    return this.content ? '评价还没有发表，离开后不会保留' : ''
  }

  override get written() {
    const { sid, starnum, content } = this
    return { purpose: sid, bringBack: () => Object.assign(this, { starnum, content }) }
  }

  async postCommentData() {
    const { sid, starnum, content } = this
    if (!starnum) return tip('请选择评星等级')
    if (content.length > LONGEST) return tip(`评价内容请在${LONGEST}字以内`)
    const reply = await settle(this.sending, {
      key: ratings.key(sid),
      send: () => addComment(sid, starnum, content),
      unknown: '没有收到回复，评价可能已发表，请先到彩店的评价里查看',
      done: '评价已发表',
      risk: '重复发表评价',
    })
    if (!reply?.ok) return
    conclude(this)
    // The comments lead back to where the user came from. If that is where he came from, they have heard of it.
    if (viewport.place !== LIST) void open(import('./StoreComments'), page => page.refreshData(sid))
  }
}

export default publishPage('LotteryStoreCommentAddController', new RateStore(), RateStoreView)
