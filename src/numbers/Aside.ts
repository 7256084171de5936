import { markRaw, reactive } from 'vue'
import { Loader, quiet } from '@/shell/requests/Loader'
import type { Answer } from '@/shell/requests/request'

/** What loads beside the period on sale. Whoever shows it says where it stands. */
export class Aside<T extends object> {
  readonly loader = new Loader(quiet)
  value: T | undefined

  constructor(private readonly ask: () => Answer<T>) {
    return reactive(this) as this
  }

  async load() {
    const reply = await this.loader.load(this.ask())
    if (reply?.ok) this.value = markRaw(reply.info)
    return reply
  }

  reset() {
    this.loader.reset()
    this.value = undefined
  }
}
