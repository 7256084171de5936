import { readPerson } from '@/readers/author'
import { config } from '@/shell/config'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import {
  anyCode,
  askMethod,
  askPath,
  bare,
  client,
  device,
  envelope,
  nothing,
  post,
  source,
  succeeded,
  user,
  version,
  type Params,
  type Reply,
} from '@/shell/requests/request'

const thisDevice = () => ({ device_id: config.device_id })

/** What a captcha is for. */
export type Act = 'smslogin' | 'login' | 'reg'

const CAPTCHAS = new Map<Raw, 'picture' | 'slider'>([
  ['quelra', 'picture'],
  ['gee', 'slider'],
])
const readCaptcha = (it: Wire<'type' | 'sessid' | 'url' | 'gt' | 'challenge' | 'success'>) => ({
  /** A picture to read, or a slider to move; nothing where the servers want no proof. */
  kind: CAPTCHAS.get(it.type),
  session: text(it.sessid),
  picture: text(it.url),
  challenge: text(it.challenge),
})
export type CaptchaStart = ReturnType<typeof readCaptcha>
export const startCaptcha = (act: Act) =>
  askMethod('mc.util.verify.start', { act, ...thisDevice(), ...device(), ...source() }, readCaptcha, {
    fresh: true,
  })
export const checkCaptcha = (act: Act, quelranumber: string, sessid: string) =>
  askMethod(
    'mc.util.verify.check',
    { act, quelranumber, sessid, ...thisDevice(), ...device(), ...client(), ...source() },
    nothing,
    post,
  )

/** Without one nobody is let in. */
const readToken = (it: Wire<'access_token'>) => text(it.access_token) || undefined

export const sendSms = (phone: string, quelranumber: string, sessid: string) =>
  askMethod('mc.user.oauth2.sendsms', { phone, quelranumber, sessid, ...thisDevice() }, nothing)
export const checkSms = (phone: string, code: string) =>
  askMethod('mc.user.oauth2.checksms', { phone, code, ...thisDevice() }, nothing, post)
export const logInBySms = (phone: string, code: string, proof: Params) =>
  askMethod(
    'mc.user.oauth2.smslogin',
    { phone, code, ...proof, ...client(), channelid: config.channelid, ...thisDevice() },
    readToken,
    post,
  )

/** `password` is its digest. */
export const logInByPassword = (username: string, password: string, proof: Params) =>
  askMethod(
    'mc.user.oauth2.login',
    { username, password, ...proof, ...device(), ...client(), ...source(), ...thisDevice() },
    readToken,
    post,
  )

export const checkUserName = (user_name: string) =>
  askMethod('mc.user.userinfo.checkUserName', { user_name }, nothing)
/** `password` is sent as it was typed, since the server makes the first digest of it. */
export const registerUser = (username: string, password: string, proof: Params) =>
  askMethod(
    'mc.user.user.reg',
    { username, password, ...proof, ...device(), ...client(), ...source(), ...thisDevice() },
    readToken,
    post,
  )

/** Whom a new user may like to follow. */
export const getExperts = () =>
  askPath('/user/score/getreglist/', {}, (it: { list?: Many<WireOf<typeof readPerson>> }) =>
    list(it.list, readPerson),
  )

/** What an outside account has said of its user. */
export interface PartnerProof {
  p_name: string
  p_uid: string
  p_token: string
}
const readPartnerUser = (it: Wire<'access_token' | 'user_name' | 'p_query_token' | 'p_uid'>) => ({
  /** Empty until the user has an account here. */
  token: text(it.access_token),
  name: text(it.user_name),
  query: text(it.p_query_token),
  id: text(it.p_uid),
})
export type PartnerUser = ReturnType<typeof readPartnerUser>
export const logInByPartner = (partner: string, proof: PartnerProof) =>
  askMethod(
    'public.user.partner.login',
    { partner, ...proof, ...device(), ...client(), ...source() },
    readPartnerUser,
    post,
  )
export const getAlipayCode = () =>
  askMethod('public.user.partner.getAlipayCode', {}, (it: Wire<'Message'>) => text(it.Message), {
    ...post,
    unwrap: anyCode,
  })
export const registerPartnerUser = (
  partner: string,
  account: { p_name: string; password: string; p_uid: string; p_token: string; p_query_token?: string },
) =>
  askMethod(
    'public.user.partner.reg',
    { partner, ...account, ...device(), ...client(), ...source() },
    nothing,
    post,
  )
export const logInNewUser = (username: string, password: string) =>
  askMethod('public.user.oauth2.login', { username, password, ...client(), ...source() }, readToken, post)

export const sendMobileCode = (Mobile: string) =>
  askMethod(
    'mc.user.userinfo.GetMobileAuth',
    { Mobile, ...user() },
    /** Seconds until another one may be asked for. */
    (it: Wire<'LeftTime'>) => number(it.LeftTime) || 300,
  )

/** The user who has verified a number already: a refusal names him. */
export const readMobileOwner = (info: unknown) =>
  one(info as Maybe<Wire<'bindUserName' | 'bindUserId'>>, it => ({
    name: text(it.bindUserName),
    id: text(it.bindUserId),
  }))
export const verifyMobile = (mobile: string, code: string) =>
  askPath('/ruvo/account/authmobile/', { mobile, code, ...user() }, nothing)
/** Takes a number from the user who has verified it before. */
export const takeMobile = (mobile: string) =>
  askPath('/ruvo/account/bindmobile', { mobile, ...user() }, nothing, post)
/** Puts another verified number in place of the old one; the same number twice confirms it. */
export const changeMobile = (old_mobile: string, mobile: string, code: string) =>
  askPath('/ruvo/account/modifymobile/', { old_mobile, mobile, code, ...user() }, nothing, {
    unwrap: succeeded,
  })

// ---- bank cards and identity ----

const readBank = (it: Wire<'BankName' | 'BankCode'>) => ({ code: text(it.BankCode), name: text(it.BankName) })
export type Bank = ReturnType<typeof readBank>
/** The banks that money can be drawn to, or that it can be kept with. */
export const getBanks = (type: 'Draw' | 'Save') =>
  askMethod('mc.order.dnapay.getBankInfo', { PayCode: 'dnapay', type }, (it: Many<WireOf<typeof readBank>>) =>
    list(it, readBank),
  )

export interface Card {
  bankshortname: string
  accountno: string
  province: string
  city: string
  /** The branch; only a few banks need it. */
  accountbankname: string
}
/** Whom a card belongs to. */
interface Holder {
  RealName: string
  IDCard: string
  Mobile: string
}
export const checkIdentity = ({ accountno }: Card, holder: Holder) =>
  askMethod('mc.order.dnapay.checkIdentity', { BankCard: accountno, ...holder, ...user() }, nothing)
export const addCard = (card: Card, holder: Holder) =>
  askMethod(
    'mc.order.draw.AddRealInfo',
    {
      infotype: 'Bank',
      ...card,
      accountthird: '',
      thirdusername: '',
      defaultdnapay: '',
      ...holder,
      ...user(),
    },
    nothing,
    post,
  )
/** Puts another card in place of the one that money is drawn to. `dealpassword` is the digest of it. */
export const changeCard = (infoid: string, card: Card, dealpassword: string) =>
  askMethod('mc.user.service.ChangeDrawBankCard', { infoid, ...card, dealpassword, ...user() }, nothing, post)
export const registerIdentity = ({ RealName, IDCard, Mobile }: Holder) =>
  askMethod(
    'mc.user.user.registerReal',
    { idcard: IDCard, realname: RealName, mobile: Mobile, dealpassword: '', ...user() },
    nothing,
    post,
  )

/** The account by whose name a store pays out prizes. */
export const setPayAccount = (type: 'weixin' | 'alipay', name: string) =>
  askPath('/ruvo/user/setpayaccount/', { type, name, ...version(), ...user() }, nothing)

// ---- passwords and names ----

const readRecovery = (it: Wire<'requestId' | 'mdCode' | 'mobileStatus' | 'mobile'>) => ({
  /** The number that codes are sent to, partly hidden. */
  mobile: text(it.mobile),
  needsIdentity: it.mobileStatus === 'verifyRealInfo',
  /** What the next step has to be sent with. */
  proof: {
    requestId: text(it.requestId),
    mdCode: text(it.mdCode),
    mobileStatus: text(it.mobileStatus),
  },
})
export type RecoveryStep = ReturnType<typeof readRecovery>
/** One step of the way to a new password: of "findpass" for the log-in, of "selfhelp" for payments. */
export const recover = (way: 'findpass' | 'selfhelp', step: string, params: Params) =>
  askMethod(
    `mc.user.${way}.${step}`,
    { ...params, ...(way === 'selfhelp' && user()) },
    (it: WireOf<typeof readRecovery>) =>
      // Nobody can go on from a beginning that says nothing.
      step === 'checkfindpass' && !it.mobile && !it.mobileStatus ? undefined : readRecovery(it),
    { post: way === 'selfhelp' || step !== 'checkfindpass' },
  )

/** Whoever sends a new password again may be refused, since the old one doesn't count any more. */
export const MAY_BE_SET = '没有收到回复，新密码可能已经生效'

/** All passwords are sent as digests. */
export const changeLoginPassword = (old_password: string, new_password: string) =>
  askMethod(
    'mc.user.userinfo.modifyPassword',
    { old_password, new_password, password_type: 'UserPassword', ...user() },
    nothing,
    post,
  )
export const setDealPassword = (login_password: string, new_password: string) =>
  askMethod(
    'mc.user.userinfo.modifydealpass',
    { login_password, old_password: '', new_password, password_type: 'DealPassword', ...user() },
    nothing,
    post,
  )

/** Why the name can't be changed now; empty when it can. */
export const getNicknameState = () =>
  askPath(
    '/member/center/geteditnicktime/',
    user(),
    ({ left }: Wire<'left'>) => (left === undefined || left === null ? undefined : text(left)),
    { unwrap: body => bare((body as { info?: unknown } | null)?.info) },
  )
export const applyNickname = (nickname: string) =>
  askPath('/user/account/applymodifynickname/', { nickname, ...user() }, nothing, post)

// ---- the app itself ----

const readVersion = (it: Wire<'id' | 'app_version' | 'version_title' | 'version_date'>) => ({
  id: text(it.id),
  name: text(it.app_version),
  title: text(it.version_title),
  date: text(it.version_date),
})
export type Version = ReturnType<typeof readVersion>
export const getVersions = (page: number) =>
  askMethod('mc.sys.app.versioninfo', { page, size: 10, ...user() }, (it: Many<WireOf<typeof readVersion>>) =>
    list(it, readVersion),
  )
const readReleaseNotes = (it: WireOf<typeof readVersion> & Wire<'desc' | 'version_author'>) => ({
  ...readVersion(it),
  /** Markup. */
  content: text(it.desc),
  author: text(it.version_author),
})
export type ReleaseNotes = ReturnType<typeof readReleaseNotes>
export const getReleaseNotes = (id: string) =>
  askMethod('mc.sys.app.versiondetail', { id, ...user() }, (it: WireOf<typeof readReleaseNotes>) =>
    text(it.desc) ? readReleaseNotes(it) : undefined,
  )

/** Whether new versions are downloaded by themselves on WLAN. */
export const getAutoDownload = () => askPath('/user/info/autoUpload', user(), (it: Raw) => flag(it))
export const setAutoDownload = (isOn: boolean) =>
  askPath('/user/info/setautoUpload', { status: isOn ? 1 : 0, ...user() }, nothing)

// ---- feedback and complaints ----

const readReply = (
  it: Wire<'type' | 'content' | 'time' | 'is_pic' | 'is_ask'> & { imgList?: Many<Raw> },
) => ({
  /** From the operators; anything else is the user's. */
  isAnswer: it.type === 'answer',
  content: text(it.content),
  time: text(it.time),
  /** Lists tell only that there are pictures. */
  hasPictures: flag(it.is_pic),
  pictures: list(it.imgList, text),
  mayAsk: flag(it.is_ask),
})
export type FeedbackReply = ReturnType<typeof readReply>
export type ReplyWire = WireOf<typeof readReply>

const readHead = (it: Wire<'Type' | 'TypeCn' | 'Qtime' | 'station_name' | 'ProjectId'>) => ({
  /** About a store that has handled a ticket. */
  isComplaint: it.Type === 'ruvo',
  kind: text(it.TypeCn),
  time: text(it.Qtime),
  store: text(it.station_name),
  ticket: text(it.ProjectId),
})
const readItem = (
  it: WireOf<typeof readHead> &
    Wire<'id' | 'Question' | 'is_pic'> & { reply_list?: Many<WireOf<typeof readReply>> },
) => ({
  ...readHead(it),
  id: text(it.id),
  content: text(it.Question),
  hasPictures: flag(it.is_pic),
  pictures: [],
  replies: list(it.reply_list, readReply),
})
const readThread = (
  it: WireOf<typeof readHead> &
    Wire<'content'> & { imgList?: Many<Raw>; reply?: Many<WireOf<typeof readReply>> },
) => ({
  ...readHead(it),
  content: text(it.content),
  hasPictures: false,
  pictures: list(it.imgList, text),
  replies: list(it.reply, readReply),
})
export type ItemWire = WireOf<typeof readItem>
export type ThreadWire = WireOf<typeof readThread>
/** What a user has written to the operators, and what was answered. */
export type FeedbackThread = ReturnType<typeof readThread>
export type FeedbackItem = FeedbackThread & { readonly id: string }

/** For replies whose content stands in a field of its own, beside the code. */
const contentIn =
  <W>(field: string) =>
  (body: unknown): Reply<W> => {
    const reply = envelope<W>(body)
    return reply.ok ? { ...reply, info: (body as Record<string, W>)[field] as W } : reply
  }
const readItems = (it: Many<WireOf<typeof readItem>>): readonly FeedbackItem[] => list(it, readItem)
export const getFeedback = () => askPath('/user/message/feedback/', user(), readItems)
export const getComplaints = () =>
  askMethod('mc.user.service.getcomplaintlist', user(), readItems, {
    unwrap: contentIn('code_str'),
  })
/** None whose record is empty. */
export const getThread = (id: string) =>
  askMethod(
    'mc.user.service.message',
    { id, channelid: config.channelid, ...user() },
    (it: WireOf<typeof readThread>) => (it.TypeCn ? readThread(it) : undefined),
    { unwrap: contentIn('message') },
  )
