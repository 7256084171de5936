import type { getAuthInfo, getBaseInfo, getChannelInfo, getInterstitial, getMessageCount } from '@/shell/api'
import { needUser, reply, type Area, type InfoOf } from './answer'
import { SOCKET_PATH } from './sockets'

/** What the app asks for before and beside any of its areas. */
export default {
  '/sns/home/channelinfo': (): InfoOf<typeof getChannelInfo> => ({ channel_status: 0, quick_status: 0 }),
  '/getWsPath': ({ host }) => reply({ url: `ws://${host}${SOCKET_PATH}` }),
  '/user/message/mycount/': request =>
    ({ num: needUser(request).unread }) satisfies InfoOf<typeof getMessageCount>,

  'mc.user.userinfo.getBaseInfo': ({ user }) =>
    user ? (user.record satisfies InfoOf<typeof getBaseInfo>) : reply({ error: 'invalid_token' }),
  '/user/account/verifyInfo': (request): InfoOf<typeof getAuthInfo> => {
    const { record } = needUser(request)
    return { isAuthPhone: record.IsAuthMobile, phone: record.Mobile }
  },
  'public.user.oauth2.loginout': ({ user, world }) => void (user && world.users.logOut(user)),

  '/ad/game/insertAd': (): InfoOf<typeof getInterstitial> => ({ display: 'N', wait_time: 0, time: 0 }),
  'mc.sys.common.gettime': ({ world }) => ({ TimeStamp: world.now.getTime() }),
  'mc.sys.common.log': () => undefined,
} satisfies Area
