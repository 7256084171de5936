import { shallowReactive } from 'vue'
import { getMessageCount } from './api'
import { Loader, quiet } from '../requests/Loader'
import { PushSocket } from '../requests/PushSocket'
import { onSessionEnd, onSessionStart, session } from './session'
import { viewport } from '../pages/viewport'

const CIRCLE = 'app_livecircle'

/** What waits for the user: unread messages, and new posts of the people he follows. */
export const news = shallowReactive({ unread: 0, hasPosts: false, marksCircle: false })

const counting = new Loader(quiet)
/** Asks for the number of unread messages. */
export async function getMsgNum() {
  if (!session.isLogin) return
  const reply = await counting.load(getMessageCount())
  if (reply && reply.code !== undefined) news.unread = reply.ok ? reply.info : 0
}

/** The followed timeline shows everything new. */
export const seePosts = () => Object.assign(news, { hasPosts: false, marksCircle: false })

let posts: PushSocket | undefined

onSessionStart(() => {
  posts?.stop()
  posts = new PushSocket(`dynamic_${session.userId}`, push => {
    if (push.raw !== 'dynamic') return
    news.hasPosts = true
    if (viewport.place !== CIRCLE) news.marksCircle = true
  })
  posts.start()
})

onSessionEnd(() => {
  posts?.stop()
  posts = undefined
  counting.reset()
  Object.assign(news, { unread: 0, hasPosts: false, marksCircle: false })
})
