import type { Numeric } from '@/shell/requests/values'
import type { StoreRecord } from '@/betting/ticket/submitToStore'
import { open } from '@/shell/pages/open'

/** Gives a ticket to another store, 0 for any that takes it; what was wished of the last one goes. */
export const handTo = (record: StoreRecord, sid: Numeric, rest: Partial<StoreRecord> = {}) =>
  Object.assign(record, {
    sid,
    desc: '',
    comment: '',
    fukuan: [],
    duijiang: [],
    price: '',
    plan_id: '',
    ...rest,
  })

/** Lets the user look at a ticket and its store once more; `adType` is 1 for an advertised store. */
export const confirmStore = (record: StoreRecord, adType: 0 | 1 = 0, back?: 'kept') =>
  open(import('./SubmitPage'), page => page.getDetailsDataFun(record, adType), back)
