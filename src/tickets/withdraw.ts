import type { Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { cancelDirect, cancelGrab } from './api'

/** Where a ticket waits to be taken: with one store, or in the pool of all stores around. */
export type Waiting = 'store' | 'grab'

/** Takes a ticket back from where it waits, if the user is sure; true when that has worked. */
export async function withdraw(id: string, from: Waiting, loader: Loader): Promise<boolean> {
  const isSure = await agrees('你要撤销提交吗？', { yes: '确定', no: '再想想' })
  if (!isSure || loader.isLoading) return false
  const request = (from === 'grab' ? cancelGrab : cancelDirect)(id)
  const reply = await loader.load(request, { busy: 'mask', silence: '没有收到答复，请刷新查看是否已撤销' })
  return reply?.ok === true
}
