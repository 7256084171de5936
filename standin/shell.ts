/*
 * Answers what the app asks for around its areas: channel, socket address, account state,
 * advertisements and the clock. The handlers keep no state of their own; they read the user and
 * the world that come with the request. The socket address joins the host of the request to the
 * path that the push server listens on.
 */
import type {
  AdWire,
  getAccount,
  getBaseInfo,
  getChannel,
  getInterstitial,
  getMessageCount,
} from '../src/shell/session/api'
import { needUser, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { SOCKET_PATH } from './sockets'

/** One advertisement, or a list for places that have room for several; the numbered places are free. */
function ads({ params: { position = '', count } }: Request) {
  // Places with this prefix get a refusal with an empty text instead of an advertisement.
  if (position.startsWith('ad_')) return refuse(-1, '')
  const ad: AdWire = {
    url: `/m/event/${position}`,
    img: '/pictures/strip.svg',
    third_browser: false,
  }
  // The presence of a count decides the shape, not its size: a count of 3 still gives a list with
  // one entry.
  return count ? reply({ code: 0, infos: [ad] }) : ad
}

/** What the app asks for before and beside any of its areas. */
export default {
  '/sns/home/channelinfo': (): AnswerOf<typeof getChannel> => ({ channel_status: 0, quick_status: 0 }),
  '/getWsPath': ({ host }) => reply({ url: `ws://${host}${SOCKET_PATH}` }),
  '/user/message/mycount/': request =>
    ({ num: needUser(request).unread }) satisfies AnswerOf<typeof getMessageCount>,

  'mc.user.userinfo.getBaseInfo': ({ user }) =>
    user ? (user.record satisfies AnswerOf<typeof getBaseInfo>) : reply({ error: 'invalid_token' }),
  '/user/account/verifyInfo': (request): AnswerOf<typeof getAccount> => {
    const { record } = needUser(request)
    const has = { hasPassword: 'Y', displayStore: 'Y', displayMoney: 'Y' }
    return { isAuthPhone: record.IsAuthMobile, phone: record.Mobile, level: 'Buy', ...has }
  },
  'public.user.oauth2.loginout': ({ user, world }) => void (user && world.users.logOut(user)),

  '/ad/game/show/': ads,
  '/ad/game/insertAd': (): AnswerOf<typeof getInterstitial> => ({ display: 'N', wait_time: 0, time: 0 }),
  '/event/push/getweburl/': ({ params }) => ({ url: `/m/${params.url_key}` }),

  'mc.sys.common.gettime': ({ world }) => ({ TimeStamp: world.now.getTime() }),
  'mc.sys.common.log': () => undefined,
} satisfies Area
