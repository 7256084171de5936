import { Feed } from '../Feed'
import { Loader, quiet } from '@/shell/requests/Loader'
import { getPopular, type Popular } from './api'

/** What the user has paid for. While that is nothing, it tells what others buy. */
export class Bought extends Feed {
  popular: Popular | undefined
  readonly asking = new Loader(quiet)

  override async reload(isPulled?: boolean) {
    await super.reload(isPulled)
    if (this.state !== 'end' || this.items.length) return
    const reply = await this.asking.load(getPopular())
    if (reply?.ok) this.popular = reply.info[0]
  }
}
