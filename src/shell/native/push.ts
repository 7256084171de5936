import { reactive } from 'vue'
import { getWsPath } from '../session/api'
import { config, onAndroid, onIOS } from '../config'
import { publishEarly } from '../pages/Controller'
import { native } from './native'
import { list, text, type Many, type Raw, type Wire } from '../requests/read'
import { askMethod, bare, httpLog, nothing, post, user } from '../requests/request'
import { onSessionEnd, onSessionStart, session } from '../session/session'

/** What the servers call the device; empty until a user has logged in on one that takes notifications. */
let tokenId = ''

publishEarly('PushSetController', {
  /** Called by the iOS shell when the system has given the device its token. */
  setIosTokenID(token: string) {
    tokenId = token
    void askMethod('mc.util.event.settokenid', { token_id: token, ...user() }, nothing, {
      post: true,
      quiet: true,
    })
  },
})

onSessionStart(() => {
  if (onIOS()) native.push('PushSetController.setIosTokenID')
  else if (onAndroid() && globalThis.androidpush) void registerAndroid()
})
onSessionEnd(() => void native.setTokenId('-1', 'stop', ''))

async function registerAndroid() {
  const { userId } = session
  const token = await askMethod(
    'mc.util.event.genTokenID',
    { uuid: config.device_id, ...user() },
    (it: Wire<'TokenID'>) => text(it.TokenID) || undefined,
    { quiet: true },
  )
  if (!token.ok) return
  const TokenID = token.info
  const address = await getWsPath(TokenID, 'android')
  if (!address.ok || !address.info?.url || session.userId !== userId) return
  tokenId = TokenID
  native.setTokenId(TokenID, 'restart', address.info.url)
}

/** Something that the user can be notified of, such as the draws of one lottery. */
export type PushEvent = readonly [type: string, id: string]

/** What the servers know the device by in everything that has to do with notifications. */
export const pushUser = () => ({
  token_id: tokenId,
  user_type: onIOS() ? 'ios_user' : 'android_user',
})

/** All that the user is notified of, as lists of ids by type. */
export const getSubscriptions = () =>
  askMethod(
    'mc.util.event.getSubscribedListOfUser',
    { ...pushUser(), ...user() },
    (it: Many<Wire<'type'> & { readonly value?: Many<Raw> }>) =>
      list(it, ({ type, value }) => ({ type: text(type), ids: list(value, text) })),
    { unwrap: body => bare(Array.isArray(body) ? body : []) },
  )

/** What the user has switched himself since he logged in: it is truer than any list that was read before. */
export const switched = reactive(new Map<string, boolean>())
onSessionEnd(() => switched.clear())
export const subscriptionKey = (event: PushEvent) => event.join(' ')

export async function subscribe([event_type, event_id]: PushEvent, isOn = true) {
  const method = `mc.util.event.${isOn ? 'subscribe' : 'unsubscribe'}`
  const request = { event_type, event_id, ...pushUser(), ...user() }
  const reply = await askMethod(method, request, nothing, post)
  httpLog(method, reply)
  if (reply.ok) switched.set(subscriptionKey([event_type, event_id]), isOn)
  return reply
}
