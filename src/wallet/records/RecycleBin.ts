import { agrees, tip } from '@/shell/dialogs/dialogs'
import { Page, publishPage } from '@/shell/pages/Page'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { getSaved } from './api'
import RecycleBinView from './RecycleBin.vue'
import type { RecordLine } from './line'
import { Records } from './Records'
import { binned, openTicket, recycled } from './tickets'

/** What becomes of tickets that leave the bin, and what the user is asked before. */
const ways = {
  records: '你确认恢复此方案吗？',
  nowhere: '删除后，你将不会在QuelraAPP上看到此方案，确认吗？',
}
const ALL = 'all'

/** The recycle bin of the user's tickets. Only the native shell opens it. */
export class RecycleBin extends Page {
  readonly pageId = 'record_deleterecord'
  override readonly visit = this.pageId
  readonly records = new Records(recycled)

  getDeleteRecordData() {
    this.show()
    return this.records.open()
  }

  /** What can be done with everything at once. */
  async offerAll() {
    if (!this.records.list.items.length) return tip('您当前没有已回收方案，\n无法使用本功能。')
    const chosen = await showButtomPopPanel([
      { itemId: 'nowhere', text: '全部删除' },
      { itemId: 'records', text: '全部恢复' },
    ])
    if (chosen) await this.move(chosen as keyof typeof ways, ALL)
  }

  async hold({ id }: RecordLine) {
    const chosen = await showButtomPopPanel([
      { itemId: 'nowhere', text: '删除' },
      { itemId: 'records', text: '恢复' },
      { itemId: 'look', text: '查看' },
    ])
    if (chosen === 'look') void openTicket(id)
    else if (chosen) await this.move(chosen as keyof typeof ways, id)
  }

  private async move(target: keyof typeof ways, id: string) {
    if (!(await agrees(ways[target]))) return
    this.records.remove(line => id === ALL || line.id === id)
    void getSaved({ page: 1, size: 15, filter: binned })
  }
}

export default publishPage('DeleteRecordController', new RecycleBin(), RecycleBinView)
