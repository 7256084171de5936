import type { Numeric } from '@/ui/numeric'
import { markRaw, shallowReactive, watch, type Component } from 'vue'
import { viewport } from '../pages/viewport'
import { tellMissing } from '../requests/connection'
import { onSessionEnd } from '../session/session'

export interface SheetEntry {
  itemId: string
  text: string
  /** Greyed, and not to be chosen. */
  isOff?: boolean
  isChosen?: boolean
}

interface OpenSheet {
  kind: 'actions' | 'share' | 'choice'
  title?: string
  /** What comes of it. */
  note?: string
  entries: readonly SheetEntry[]
  /** Tells what the user gets for sharing, as long as he gets anything. */
  isRewarded: boolean
  answer: (itemId: string | undefined) => void
}

/** The sheet that rises from the bottom of whatever page is in front. */
export const sheet = shallowReactive({
  open: undefined as OpenSheet | undefined,
  /** What draws it; fetched with the first one. */
  view: undefined as Component | undefined,
})

async function load() {
  const module = await import('./Sheets.vue').catch(tellMissing)
  if (module) sheet.view = markRaw(module.default)
  else closeSheet()
}

function ask(
  kind: OpenSheet['kind'],
  entries: readonly SheetEntry[],
  isRewarded = false,
  title?: string,
  note?: string,
): Promise<string | undefined> {
  closeSheet()
  if (!sheet.view) void load()
  return new Promise(answer => (sheet.open = { kind, title, note, entries, isRewarded, answer }))
}

export function closeSheet(itemId?: string) {
  const { open } = sheet
  sheet.open = undefined
  open?.answer(itemId)
}

// A message that is tapped outside may lead the user elsewhere meanwhile, or to something else on the same page.
watch([() => viewport.place, () => viewport.renewals], () => closeSheet(), { flush: 'sync' })
// What one user was offered is nothing for the next.
onSessionEnd(() => closeSheet())

/** Offers actions over "取消"; gives the chosen one's `itemId`, or nothing. */
export const showButtomPopPanel = (entries: readonly SheetEntry[], note?: string) =>
  ask('actions', entries, false, undefined, note)

/** Offers places to share to, each with its picture. */
export const showSocialSharePanel = (entries: readonly SheetEntry[], isRewarded = false, title?: string) =>
  ask('share', entries, isRewarded, title)

export interface Group {
  id: string
  name: string
  count_member: Numeric
}

export const CIRCLE = 'circle'

/** Lets the user choose where a post is relayed to: the circle, or one of his groups but the post's own. */
export const showGroupListPanel = (groups: readonly Group[], own: string | undefined, chosen: string) =>
  ask('choice', [
    { itemId: CIRCLE, text: '转发至彩友圈', isChosen: chosen === CIRCLE },
    ...groups.map(({ id, name, count_member }) =>
      id === own
        ? { itemId: id, text: `${name}（${count_member}人） 不能选择当前小组转发`, isOff: true }
        : { itemId: id, text: `${name}（${count_member}人）`, isChosen: chosen === id },
    ),
  ])
