/*
 * Loads the short boards of users in one request and offers them as a list of five: two contests,
 * then three rankings. `initPage` starts the first load, `getLiveUserData` keeps the answer in
 * `boards`, and `list` is worked out from that whenever it is read. A ranking can be opened in
 * full on a page of its own.
 */
import type { Person } from '@/readers/author'
import { Controller, publish } from '@/shell/pages/Controller'
import { busy, Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { getBoards, type Boards, type Ranking } from '../api'

/** A short list of users; its `ranking` names the whole one. */
interface Board {
  title: string
  users: readonly Person[]
  isContest?: boolean
  ranking?: Ranking
  /** When the contest is held. */
  period?: string
}

/** The boards of users worth following. */
export class ExpertBoards extends Controller {
  readonly loader = new Loader()
  boards: Partial<Boards> = {}

  toTop: () => boolean = () => false

  get list(): Board[] {
    const { opinions, luck, hot = [], note = [], wager = [] } = this.boards
    const contest = (title: string, record: Boards['luck']): Board => ({
      title,
      users: record?.people ?? [],
      isContest: true,
      period: record?.period,
    })
    return [
      contest('态度王赛', opinions),
      contest('手气旺赛', luck),
      { title: '彩红人', users: hot, ranking: 'hot' },
      { title: '表态高手', users: note, ranking: 'note' },
      { title: '推单高手', users: wager, ranking: 'wager' },
    ]
  }

  initPage() {
    // Coming back neither loads again after a success nor starts a second request beside a running
    // one.
    if (!this.loader.hasLoaded && !this.loader.isLoading) void this.getLiveUserData()
  }
  async getLiveUserData(isPulled = false) {
    const reply = await this.loader.load(getBoards(), busy(isPulled))
    if (!reply?.ok) return
    // Between two contests there may be nothing to tell.
    const { opinions = this.boards.opinions, luck = this.boards.luck } = reply.info
    // The two contests follow the spread, since an undefined one in the answer would otherwise
    // wipe out what was shown. The rankings are replaced even by empty lists.
    this.boards = { ...reply.info, opinions, luck }
  }

  openRanking({ title, ranking }: Board) {
    // The contests carry no `ranking`, so a tap on them ends here, uncounted.
    if (!ranking) return
    this.count(`点击${title}`)
    void open(import('./ExpertBoard'), page => page.getData(ranking))
  }
  count(label: string) {
    clickEvent('caiyouquan', label)
  }
}

export const liveUser = publish('LiveUserController', new ExpertBoards())
