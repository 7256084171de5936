import { tip } from '@/shell/dialogs/dialogs'

/** The servers refuse what hasn't been paid for. */
export const NOT_BOUGHT = -10004
export const tellNotBought = () => tip('该功能付费后可用')

/** How many matches a user may keep of one product and edition. */
const MOST_KEPT = 60
/** Whether he may keep one more; he is told if not. */
export function hasRoom(kept: number): boolean {
  if (kept >= MOST_KEPT) tip(`收藏比赛已超出最高${MOST_KEPT}场限制`)
  return kept < MOST_KEPT
}
