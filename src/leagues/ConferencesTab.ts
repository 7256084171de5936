import { busy } from '@/shell/requests/Loader'
import { getConferences, type ConferenceRow } from './api'
import { LeagueTab } from './LeagueTab'

/** How the teams of a basketball league stand, conference by conference. */
export class ConferencesTab extends LeagueTab {
  tables: readonly { name: string; rows: readonly ConferenceRow[] }[] = []

  async load(isPulled = false) {
    const reply = await this.loader.load(getConferences(this.league.seasonId), busy(isPulled))
    if (reply?.ok) this.tables = reply.info
  }
}
