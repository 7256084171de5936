import { getSchedule } from '@/numbers/api'
import { NO_ANSWER } from '@/shell/requests/connection'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { openToWrite } from '@/shell/pages/openToWrite'
import { Page, publishPage } from '@/shell/pages/Page'
import { PagedList } from '@/shell/requests/PagedList'
import { ggLog } from '@/shell/statistics'
import { getUserInfo, requireLogin, session } from '@/shell/session/session'
import { getOwnNumbers, getOwnPosts, getPosts, type OwnNumbers, type Post } from './api'
import { hold, spans } from './hold'
import LuckyNumbersView from './LuckyNumbers.vue'

const postsFrom = (fetch: typeof getPosts) =>
  new PagedList({ fetch, rows: ({ rows }) => rows, place: info => info, idOf: ({ id }) => id })

/** The numbers that the user holds, and what users would do if theirs won. */
export class LuckyNumbers extends Page {
  readonly pageId = 'bet_totalmynumifhit'
  override readonly visit = 'wodehaoruguozhong'
  readonly saving = new Loader({ busy: 'mask' })
  /** 0: the numbers; 1: the board. */
  tab = 0

  readonly numbers = new PagedList({
    fetch: getOwnNumbers,
    rows: ({ rows }) => rows,
    place: info => info,
  })
  /** The ones that are to be held once more, and for how long. */
  chosen: OwnNumbers | undefined
  periods: number = spans[0][0]

  readonly everyones = postsFrom(getPosts)
  readonly own = postsFrom(getOwnPosts)
  /** 0: everyone's posts; 1: the user's own. */
  board = 0

  /** Whoever logs in comes back here: a guest's posts are not his. */
  getData() {
    this.resetDefault()
    this.show()
    return this.numbers.reload()
  }

  /** Numbers may have been saved after their page was left. */
  override onDeed() {
    void this.numbers.reload(true)
  }

  select(tab: number) {
    this.tab = tab
    ggLog(tab === 0 ? 'wodehao' : 'ruguozhong')
    if (tab === 1 && this.posts.state === 'idle') void this.posts.reload()
  }

  // ---- the numbers ----

  get hasNumbers() {
    return (this.numbers.head?.count ?? 0) > 0
  }
  /** A token that the servers no longer know may have brought the user here. */
  async gotoLogin() {
    if (session.isLogin) await getUserInfo()
    requireLogin(() => void this.getData())
  }
  gotoLuckNum() {
    void open(import('./MakeNumbers'))
  }
  gotoHistory(numbers: OwnNumbers) {
    void open(import('./HeldPeriods'), page => page.setData(numbers))
  }

  holdAgain(numbers: OwnNumbers) {
    this.chosen = numbers
    this.periods = spans[0][0]
  }
  async checkBuyFun() {
    const { chosen, periods } = this
    if (!chosen) return
    this.chosen = undefined
    const reply = await this.saving.load(getSchedule(chosen.lottery))
    if (reply?.ok) hold(chosen, reply.info[0].no, periods, this)
  }

  // ---- the board ----

  get posts() {
    return this.board === 0 ? this.everyones : this.own
  }
  selectBoard(board: number) {
    this.board = board
    void this.posts.reload()
  }
  /** Only who has numbers can tell what he would do if they won. */
  async gotoCreate() {
    // They may have failed to come.
    if (!this.numbers.head) await this.numbers.reload()
    if (!this.numbers.head) return tip(NO_ANSWER)
    if (!this.hasNumbers) return tip('请先定制您的号')
    void openToWrite(import('./WishForm'), page => page.start(() => void this.posts.reload()))
  }
  gotoHolder({ author: { name, id } }: Post) {
    void open(import('@/numbers/confirm/HeldNumbersConfirm'), page => page.setData(name, id))
  }
}

export default publishPage('TotalMyNumIfHitController', new LuckyNumbers(), LuckyNumbersView)
