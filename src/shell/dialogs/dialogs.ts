import { shallowReactive, watch } from 'vue'

interface Button {
  text: string
  /** What the question is answered with when this button is tapped. */
  itemId: string
  isMain?: boolean
}

/** Text as it stands, or markup from outside that goes through the filter. */
export type Message = string | { markup: string }

interface Box {
  title: string
  message: Message
  /** None on a lock. */
  buttons: readonly Button[]
  maskCloses: boolean
  answer: (itemId: string | undefined) => void
}

/**
 * The box that waits for an answer, and the notice that passes over everything and lets taps through. A new one takes
 * the place of its own kind; nothing takes that of a lock.
 */
export const messageBox = shallowReactive({
  box: undefined as Box | undefined,
  notice: undefined as { readonly message: string } | undefined,
})
/** What the user is being told just now. */
export const said = () => messageBox.notice ?? messageBox.box
const isLocked = () => messageBox.box?.buttons.length === 0

const TIP_TIME = 1200

const OK: Button = { text: '确定', itemId: 'ok', isMain: true }

/** Shows a box and gives the tapped button's `itemId`, or nothing when the box went away otherwise. */
function show(message: Message, rest: Partial<Omit<Box, 'message' | 'answer'>>): Promise<string | undefined> {
  if (isLocked()) return Promise.resolve(undefined)
  hideMsg()
  return new Promise(answer => {
    messageBox.box = { title: '', buttons: [], maskCloses: false, ...rest, message, answer }
  })
}

/** Takes the box away, answered or not. */
export function hideMsg(answer?: string) {
  if (isLocked()) return
  const { box } = messageBox
  messageBox.box = undefined
  box?.answer(answer)
}

/**
 * Takes a question away for good: neither a yes nor a no goes on from it while the user is led elsewhere. What is only
 * told stays until it has been read.
 */
export function hideQuestion() {
  if (messageBox.box && messageBox.box.buttons.length > 1) messageBox.box = undefined
}

/** A short notice that goes by itself. */
export const tip = (message: string) => void setTimeout(holdTip(message), TIP_TIME)

/** A notice that stays until the function it gives is called. */
export function holdTip(message: string): () => void {
  const notice = { message }
  messageBox.notice = notice
  return () => {
    if (messageBox.notice === notice) messageBox.notice = undefined
  }
}

/** Closes the whole app, for as long as it runs. */
export const lockTip = (title: string, message: Message) => void show(message, { title })

export const alert = async (message: Message, title = '') =>
  void (await show(message, { title, buttons: [OK] }))

/**
 * Whether the user agrees. `maskCloses` lets him refuse by a tap beside the question, too, and is the only way to do so
 * where there is no word for `no`.
 */
export const agrees = async (
  message: Message,
  { title = '', yes = '确认', no = '取消', maskCloses = false } = {},
) => {
  const buttons = [...(no ? [{ text: no, itemId: 'no' }] : []), { text: yes, itemId: 'yes', isMain: true }]
  return (await show(message, { title, buttons, maskCloses })) === 'yes'
}

/** The same for a question that can become idle: once `isOver`, it goes, and nobody has agreed. */
export async function agreesUntil(isOver: () => boolean, ...question: Parameters<typeof agrees>) {
  const answer = agrees(...question)
  const { box } = messageBox
  const stop = watch(isOver, isOver => isOver && messageBox.box === box && hideMsg(), {
    flush: 'sync',
    once: true,
  })
  const isAgreed = await answer
  stop()
  return isAgreed
}
