import type { BetPlay } from '../page/play'
import type { PoolsConfirm } from './PoolsConfirm'
import type { PoolsPage } from './PoolsPage'

/** A lottery on the matches of an issue: all fourteen of them, or any nine. */
export interface PoolsPlay extends BetPlay {
  /** How many matches a bet joins. */
  readonly size: number
  /** The page on which the picks become a ticket, and what the statistics call it. */
  readonly confirm: {
    readonly pageId: string
    readonly view: string
    readonly event: string
    readonly open: () => Promise<{ default: PoolsConfirm }>
  }
  /** The other lottery on the same matches. */
  readonly other: { readonly name: string; readonly page: () => Promise<{ default: PoolsPage }> }
  /** What it is called when a ticket is shared. */
  readonly sharedAs: string
}

/** "10场转9": more matches than a bet joins. */
export const countText = (matches: number, { size }: PoolsPlay) =>
  matches > size ? `${matches}场转${size}` : `${matches}场`
