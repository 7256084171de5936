/*
 * What the user does, as against what he loads. Nobody is left to guess whether it was done.
 */
import { until } from '@vueuse/core'
import { shallowReactive, watch } from 'vue'
import { agreesUntil, alert, messageBox, tip } from '../dialogs/dialogs'
import type { Page } from '../pages/Page'
import { conclude } from '../pages/open'
import { keepUnsent } from '../pages/unsent'
import { viewport } from '../pages/viewport'
import { onSessionEnd, session } from '../session/session'
import { isOffline, NO_ANSWER, NOT_DONE } from './connection'
import type { Loader } from './Loader'
import { toItsEnd, type Reply } from './request'

const refused = ({ code_str }: { code_str: string }) => code_str || NOT_DONE

/** Gives the answer to the user who has asked: nothing goes on, or turns back, for whoever uses the app by then. */
export async function toAsker<T>(request: Promise<T>): Promise<T> {
  const { userId } = session
  const reply = await request
  return userId === session.userId ? reply : new Promise(() => {})
}

/**
 * For small things that show at once and turn back if they fail, such as following or hiding: tells why
 * it wasn't done, in the servers' words or as a lost answer.
 */
export async function told<T>(request: Reply<T> | Promise<Reply<T>>): Promise<Reply<T>> {
  const reply = await toAsker(Promise.resolve(request))
  if (reply.ok) return reply
  if (reply.code === undefined) tip(NO_ANSWER)
  else void alert(refused(reply))
  return reply
}

/** Something with money, a ticket, an account or somebody's words in it. */
export type Deed<T> = FormDeed<T> & ({ risk: string } | { isRepeatable: true })
/** A form knows what sending it twice may lead to. */
export interface FormDeed<T> {
  /** The same thing is sent again only after a question, as long as nobody knows whether it was done. */
  key: string
  send: () => Promise<Reply<T>>
  /** Told when no answer came: what may have happened, and where to look. */
  unknown: string
  /** Stands over what is told when it wasn't done, or may not have been. */
  title?: string
  /** Told when it was done after the user had gone elsewhere; nothing for ''. */
  done: string
  /** What sending it twice may lead to. */
  risk?: string
  /** Runs when it was done, wherever the user is by then. */
  keep?: (info: T) => unknown
  /** Runs when it was done after the user had gone elsewhere, where nobody goes on with it. */
  elsewhere?: (info: T) => unknown
  /**
   * Nothing is left to do then where it was sent from, as on every page with `written` words: nobody is to find it there
   * again as if it were still to be sent.
   */
  isLast?: boolean
  /** Runs when no answer came: what shows the user whether it was done has to be up to date. */
  unanswered?: () => unknown
  /** Runs when it was refused and the user, who is still there, has read why. */
  refused?: () => unknown
  /** Whether the screen that it was sent from tells by itself what went wrong, as long as the user is there. */
  isToldThere?: (reply: Reply<T>) => boolean
  /** Sent again unasked: there is no harm in doing it twice, or he has been asked with `maySend` already. */
  isRepeatable?: boolean
}

/**
 * Deeds of one kind, each done to something of its own. Who sends one and the pages that must hear of it both name it by
 * its kind, which stands beside the request.
 */
export const deedKind = (kind: string) => ({
  key: (id: string) => `${kind}/${id}`,
  /** What `deed` was done to; nothing if it is of another kind. */
  idOf: (deed: string) => (deed.startsWith(`${kind}/`) ? deed.slice(kind.length + 1) : undefined),
})

/** What was sent and may have been done. It outlives the page that it was sent from. */
const unsettled = shallowReactive(new Set<string>())

/** What was done or may have been, with the open pages that haven't heard of it yet. */
const news = new Map<string, Set<Page>>()
onSessionEnd(() => {
  unsettled.clear()
  news.clear()
})
/** The page in front hears of it at once, every other one when it is in front again. */
function spread(key: string, knower?: Page) {
  const { active, pages } = viewport
  news.set(key, new Set(pages.filter(page => page !== active && page !== knower)))
  if (active !== knower) active?.onDeed(key)
}
watch(
  () => viewport.active,
  page => {
    if (!page) return
    for (const [key, unaware] of news) {
      const isNew = unaware.delete(page)
      // A page that is opened loads all that it shows.
      if ((isNew || unsettled.has(key)) && !viewport.goesForward) page.onDeed(key)
    }
  },
)

/** Nothing was done. It is told like a refusal, but says nothing of an earlier try. */
const undone = (code_str: string): Reply<never> => ({ ok: false, code: NaN, code_str, info: undefined })

/** What is sent without a connection never leaves the phone. */
async function sent<T>(send: () => Promise<Reply<T>>): Promise<Reply<T>> {
  const isCutOff = isOffline()
  const reply = await send()
  return isCutOff && reply.code === undefined ? undone(NO_ANSWER) : reply
}

/**
 * Two requests that are one deed, to be its `send`. The first does nothing yet: without an answer to it nothing was
 * done, so that the next try asks nothing.
 */
export const inTurn =
  <P, T>(first: () => Promise<Reply<P>>, then: (info: P) => Promise<Reply<T>>, silence = NO_ANSWER) =>
  async (): Promise<Reply<T>> => {
    const { userId } = session
    const reply = await first()
    if (!reply.ok && reply.code !== undefined) return reply
    // Nothing is done in the name of whoever uses the app by now.
    if (reply.ok && userId === session.userId) return sent(() => then(reply.info))
    return undone(silence)
  }

/** Whether the user wants what may have been done already once more. Nothing is left to ask once he knows. */
export const mayRepeat = ({ key, risk }: { key: string; risk: string }) =>
  agreesUntil(
    () => !unsettled.has(key),
    `上一次提交还没有收到结果，可能已经成功。再次提交可能${risk}，仍要继续吗？`,
    { yes: '确定' },
  )

/** Whether it may be sent: what may have been done already is repeated only if the user says so. */
export const maySend = async (deed: { key: string; risk: string }) =>
  !unsettled.has(deed.key) || (await mayRepeat(deed))

/** Several deeds may fail with one line: what is told of the first has to be read before the next one is told. */
async function tellInTurn(text: string, title?: string) {
  const { userId } = session
  const isFree = () => messageBox.box?.buttons.length !== 1
  while (!isFree()) await until(isFree).toBe(true)
  if (userId === session.userId) await alert(text, title)
}

/**
 * Does something that matters. It goes on when its page is left. Gives the answer if the user is still where he sent it
 * from; anywhere else he is told how it ended, and there is nothing left to do.
 */
export async function settle<T>(loader: Loader, deed: Deed<T>): Promise<Reply<T> | undefined> {
  if (loader.isLoading || !(deed.isRepeatable || (await maySend(deed))) || loader.isLoading) return undefined
  const { userId } = session
  const { place, active } = viewport
  const written = active?.written
  const wasUnsettled = unsettled.has(deed.key)
  unsettled.add(deed.key)
  if (active) active.isSending = true
  const request = toItsEnd(sent(deed.send))
  const awaited = loader.load(request, { refusal: 'none', silence: '' })
  const reply = await request
  const isOpen = (await awaited) !== undefined
  // The page may have been opened again meanwhile, for something that is on its way by now.
  if (active && !loader.isLoading) active.isSending = false
  // Whoever uses the app now has nothing to do with it.
  if (userId !== session.userId) return undefined
  if (reply.code === undefined) deed.unanswered?.()
  else if (!(wasUnsettled && Number.isNaN(reply.code))) unsettled.delete(deed.key)
  if (reply.ok) deed.keep?.(reply.info)
  const isThere = isOpen && viewport.place === place
  if (reply.ok || reply.code === undefined) spread(deed.key, reply.ok && isThere ? active : undefined)
  if (isThere && (reply.ok || deed.isToldThere?.(reply))) return reply
  if (reply.ok) {
    deed.elsewhere?.(reply.info)
    if (active && isOpen && (written || deed.isLast)) conclude(active)
    if (deed.done) tip(deed.done)
  } else {
    const kept = active && written && !isOpen ? keepUnsent(active, written) : ''
    if (reply.code === undefined) void tellInTurn(deed.unknown + kept, deed.title)
    else void tellInTurn(refused(reply) + kept, deed.title).then(() => isThere && deed.refused?.())
  }
  return isThere ? reply : undefined
}
