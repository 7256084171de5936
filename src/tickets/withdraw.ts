import { settle } from '@/shell/requests/deeds'
import type { Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { cancelDirect, cancelGrab, recalls } from './api'

/** Where a ticket waits to be taken: with one store, or in the pool of all stores around. */
export type Waiting = 'store' | 'grab'

/** Whether the user is sure that no store is to have his ticket. */
export const wantsBack = () => agrees('你要撤销提交吗？', { yes: '确定', no: '再想想' })

/** Takes a ticket back from where it waits; true when that has worked. */
export async function withdraw(id: string, from: Waiting, loader: Loader): Promise<boolean> {
  const reply = await settle(loader, {
    key: recalls.key(id),
    isRepeatable: true,
    send: () => (from === 'grab' ? cancelGrab : cancelDirect)(id),
    unknown: '没有收到答复，请刷新查看是否已撤销',
    done: '方案已撤销提交',
  })
  return reply?.ok === true
}
