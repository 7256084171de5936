import type { Action } from '@/shell/pages/Page'
import { requireMobile, session } from '@/shell/session/session'
import type { GroupInfo } from './api'

type Standing = Pick<GroupInfo, 'role' | 'state'>

/** What the user can do with a group; "wait" only tells that there is nothing to do. */
export type Offer = 'share' | 'edit' | 'leave' | 'wait' | 'join'

export const leads = ({ role }: Pick<GroupInfo, 'role'>) => role === 'leader'
export const belongs = (group: Standing) => leads(group) || group.role === 'member'

/** The operators let nobody in; those who lead are told when their group is forbidden, too. */
export const isBlocked = (group: Standing) =>
  group.state === 'blocked' || (leads(group) && group.state === 'forbidden')

/** A group can't be shown around, nor posted in by its leader, before the operators have approved it. */
export const mayPost = (group: Standing) => (leads(group) ? group.state === 'open' : belongs(group))

export function offersOf(group: Standing): readonly Offer[] {
  if (leads(group)) return group.state === 'open' ? ['share', 'edit'] : ['edit']
  if (belongs(group)) return ['share', 'leave']
  return ['share', group.role === 'applicant' ? 'wait' : 'join']
}

/**
 * For what a user does in a group. A guest who logs in for it may turn out to belong there already, or to lead:
 * he sees that first, and taps again.
 */
export function asMember(then: Action) {
  const wasGuest = !session.access_token
  requireMobile(() => wasGuest || then())
}
