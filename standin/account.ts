/*
 * Answers the operations for logging in, registering, verifying mobile numbers and subscribing to
 * notices. The guards whose names begin with `need` throw a refusal, so handlers run them before
 * they change a user. Logins end in `enter`, which gives the access token. Captchas, partner
 * accounts and subscriptions are kept per world, beside its users.
 */
import type {
  getAlipayCode,
  getExperts,
  logInByPartner,
  logInBySms,
  startCaptcha,
} from '../src/account/entry/api'
import type { sendMobileCode } from '../src/account/identity/api'
import type { getSubscriptions } from '../src/shell/native/push'
import { needUser, perWorld, picture, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { relationOf } from './posts'
import { Captchas } from './world/captchas'
import { authorOf, digestOf, hitsText, levelOf, type User } from './world/users'

export const captchasOf = perWorld(world => new Captchas(world.random.part('captchas')))
/** Who the outside accounts belong to, by the account's kind and user. */
const partnersOf = perWorld(() => new Map<string, User>())
/** What users are notified of, as "id/type/kind". */
const subscriptionsOf = perWorld(() => new Set<string>())

/** A mobile number without its dialling prefix. */
const bare = (phone = '') => phone.slice(-11)
const enter = ({ world }: Request, user: User): AnswerOf<typeof logInBySms> => ({
  access_token: world.users.logIn(user),
})

/**
 * Throws instead of returning a refusal, so callers need not look at the result. For a right
 * captcha it gives undefined, which is the whole answer of 'mc.util.verify.check'.
 */
function needCaptcha({ params, world }: Request) {
  if (!captchasOf(world).isRight(params.sessid, params.quelranumber)) throw refuse(-3, '图片验证码错误')
}
/**
 * `phone` goes before `mobile`, and either is cut to its last 11 characters, just as
 * 'mc.user.oauth2.sendsms' cuts the number it sends a code to.
 */
function needCode({ params, world }: Request, mobile = bare(params.phone ?? params.mobile)) {
  if (!world.users.isCode(mobile, params.code)) throw refuse(-4, '短信验证码错误')
}
function needFreeName({ world }: Request, name = '') {
  if (world.users.byName(name)) throw refuse(-5, '用户名已被使用，请换一个')
}

function register({ world }: Request, name: string, password: string): User {
  const user = world.users.register(name, '', password)
  Object.assign(user.record, { IsAuthMobile: 'N', IsSetDealPass: 'N', PayLock: 'N', level: '0' })
  return user
}

/**
 * The name is tried first, then the same text as a mobile number. `password` has to arrive as a
 * digest, since it is compared with the digest of the stored one. An unknown user and a wrong
 * password get the same refusal.
 */
function logInByName(request: Request) {
  const { username = '', password } = request.params
  const { users } = request.world
  const user = users.byName(username) ?? users.byMobile(username)
  if (!user || digestOf(user.password) !== password) throw refuse(-2, '用户名或密码错误')
  return enter(request, user)
}

/** Makes `mobile` the verified number of `user`, and of nobody else. */
function bindMobile({ world }: Request, user: User, mobile = '') {
  // Former holders lose the number first, because logins look users up by it. `mobile` and the
  // record's `Mobile` must change together.
  for (const other of world.users.all.filter(other => other.mobile === mobile && other !== user)) {
    other.mobile = ''
    Object.assign(other.record, { Mobile: '', IsAuthMobile: 'N' })
  }
  user.mobile = mobile
  Object.assign(user.record, { Mobile: mobile, IsAuthMobile: 'Y' })
}

const NAMES: Record<string, string> = { qq: '企鹅彩友', weibo: '微博彩友', alipay: '支付彩友' }

export default {
  'mc.util.verify.start': ({ world }): AnswerOf<typeof startCaptcha> => {
    const sessid = captchasOf(world).open()
    return { type: 'quelra', sessid, url: `/captcha?sessid=${sessid}` }
  },
  '/captcha': ({ params, world }) => picture(captchasOf(world).draw(params.sessid ?? '')),
  'mc.util.verify.check': request => needCaptcha(request),

  'mc.user.oauth2.sendsms': request => {
    needCaptcha(request)
    request.world.users.sendCode(bare(request.params.phone))
  },
  'mc.user.oauth2.checksms': request => needCode(request),
  'mc.user.oauth2.smslogin': request => {
    needCode(request)
    const mobile = bare(request.params.phone)
    const { users } = request.world
    // An unknown number is registered on the spot, with an empty password and a name from its last
    // four digits: one that ends in 5678 becomes 彩友5678.
    return enter(request, users.byMobile(mobile) ?? users.register(`彩友${mobile.slice(-4)}`, mobile, ''))
  },
  'mc.user.oauth2.login': request => {
    needCaptcha(request)
    return logInByName(request)
  },
  'public.user.oauth2.login': logInByName,

  'mc.user.userinfo.checkUserName': request => needFreeName(request, request.params.user_name),
  'mc.user.user.reg': request => {
    const { username = '', password = '' } = request.params
    needCaptcha(request)
    needFreeName(request, username)
    if (password.length < 8) return refuse(-6, '密码至少需要8位')
    return enter(request, register(request, username, password))
  },
  '/user/score/getreglist/': ({ user, world }): AnswerOf<typeof getExperts> => ({
    list: world.users.experts.slice(0, 8).map(other => ({
      ...authorOf(other),
      user_level: levelOf(other),
      relation: relationOf(user, other),
      desc: hitsText(other),
    })),
  }),

  'public.user.partner.login': (request): AnswerOf<typeof logInByPartner> => {
    const { partner = '', p_uid, p_token } = request.params
    // Without a `p_uid` the token takes its place: 'qq' with token 't1' is looked up as 'qq/t1'.
    // If nobody is found, the answer has no access token but gives `p_uid` back, so that
    // 'public.user.partner.reg' can store the new user under the same key.
    const user = partnersOf(request.world).get(`${partner}/${p_uid || p_token}`)
    if (user) return { ...enter(request, user), ...(partner === 'weixin' && { user_name: user.name }) }
    return { user_name: NAMES[partner] ?? '', p_query_token: `query-${p_token}`, p_uid: p_uid || p_token }
  },
  'public.user.partner.reg': request => {
    const { partner, p_uid, p_name = '', password = '' } = request.params
    needFreeName(request, p_name)
    partnersOf(request.world).set(`${partner}/${p_uid}`, register(request, p_name, password))
  },
  'public.user.partner.getAlipayCode': (): AnswerOf<typeof getAlipayCode> => ({ Message: 'alipay-sign-in' }),

  'mc.user.userinfo.GetMobileAuth': (request): AnswerOf<typeof sendMobileCode> => {
    needUser(request)
    request.world.users.sendCode(request.params.Mobile ?? '')
    return { LeftTime: 60 }
  },
  '/ruvo/account/authmobile/': request => {
    const user = needUser(request)
    needCode(request)
    const { mobile } = request.params
    const owner = request.world.users.byMobile(mobile)
    // Refused only if somebody else holds the number; verifying one's own again is fine. The
    // refusal names the holder, whereas '/ruvo/account/bindmobile' moves the number over.
    if (owner && owner !== user)
      return refuse(4, '该手机号已被认证', { bindUserName: owner.name, bindUserId: owner.id })
    return bindMobile(request, user, mobile)
  },
  '/ruvo/account/bindmobile': request => bindMobile(request, needUser(request), request.params.mobile),
  '/ruvo/account/modifymobile/': request => {
    const user = needUser(request)
    needCode(request)
    const { old_mobile, mobile } = request.params
    // By now the code has been checked against the new number, unless a `phone` was sent. Success
    // and failure both carry code 0 here and differ in `status`.
    if (old_mobile !== user.mobile) return reply({ code: 0, status: 0, code_str: '旧手机号码不正确' })
    bindMobile(request, user, mobile)
    return reply({ code: 0, status: 1, code_str: '' })
  },

  'mc.util.event.genTokenID': request => ({ TokenID: `push-${needUser(request).id}` }),
  'mc.util.event.settokenid': request => void needUser(request),
  'mc.util.event.getSubscribedListOfUser': ({ user, world }) => {
    // Entries are grouped by type: '7/goal/1' and '7/goal/2' give user 7 one item, 'goal' with the
    // values '1' and '2'. Nobody logged in means an empty list, not a refusal.
    const mine = [...subscriptionsOf(world)].map(entry => entry.split('/')).filter(([id]) => id === user?.id)
    const types = [...new Set(mine.map(([, type = '']) => type))]
    const list: AnswerOf<typeof getSubscriptions> = types.map(type => ({
      type,
      value: mine.filter(entry => entry[1] === type).map(([, , kind = '']) => kind),
    }))
    return reply(list)
  },
  'mc.util.event.subscribe': request => void subscriptionsOf(request.world).add(eventOf(request)),
  'mc.util.event.unsubscribe': request => void subscriptionsOf(request.world).delete(eventOf(request)),
} satisfies Area

/**
 * Adding and deleting must build the same key, so both come here. The list above splits it at '/',
 * so neither type nor id may contain one. Handlers run only on a request, so it may be declared
 * after them.
 */
const eventOf = (request: Request) =>
  [needUser(request).id, request.params.event_type, request.params.event_id].join('/')
