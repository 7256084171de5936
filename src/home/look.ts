import { config } from '@/shell/config'
import { recall, store } from '@/shell/session/storage'
import type { Banner, HomeConfig, HotInfo, Recommendations } from './api'

/** All that the home page shows, as the servers told it last. */
export interface Look {
  config?: HomeConfig
  /** In the order of the slides. */
  banners?: readonly Banner[]
  hot?: HotInfo
  recommendations?: Recommendations
}

const KEY = 'homelist_seen'
/** Another version of the app may read the answers differently. */
const version = () => `${config.VersionNum} ${config.CodeVer}`

/** What the page showed last time: it stands there until the servers have answered. */
export function recallLook(): Look {
  const kept = recall(KEY) as { version?: string; look?: Look } | undefined
  return (kept?.version === version() && kept.look) || {}
}

export const keepLook = (look: Look) => store(KEY, JSON.stringify({ version: version(), look }))
export const forgetLook = () => localStorage.removeItem(KEY)
