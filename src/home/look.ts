import { config } from '@/shell/config'
import type { Banners, HomeConfig, HotInfo, Recommendations } from './api'

/** All that the home page shows, as the servers told it last. */
export interface Look {
  config?: HomeConfig
  banners?: Banners
  hotInfo?: HotInfo
  recommendations?: Recommendations
}

const KEY = 'homelist_look'
/** Another version of the app may read the answers differently. */
const version = () => `${config.VersionNum} ${config.CodeVer}`

/** What the page showed last time: it stands there until the servers have answered. */
export function recallLook(): Look {
  try {
    const kept = JSON.parse(localStorage.getItem(KEY) ?? '{}') as { version?: string; look?: Look }
    return (kept.version === version() && kept.look) || {}
  } catch {
    return {}
  }
}

export function keepLook(look: Look) {
  try {
    localStorage.setItem(KEY, JSON.stringify({ version: version(), look }))
  } catch {
    // With a full storage the next start begins empty.
  }
}

export const forgetLook = () => localStorage.removeItem(KEY)
