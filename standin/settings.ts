/*
 * Answers requests about a user's own affairs: cards and identity, login and payment passwords,
 * app versions, and feedback. Handlers meet through shared state, namely the user's record and the
 * per-world maps, sets and threads, which are looked up by user id. The two password recoveries
 * run through the same steps: a begin hands out a proof, later requests carry it back, and the
 * last one stores the password. Feedback and complaints lie in one list of threads, told apart by
 * type and reshaped for each answer.
 */
import type { ItemWire, ReplyWire, ThreadWire } from '../src/account/feedback/api'
import type { Card, getBanks, getNicknameState } from '../src/account/identity/api'
import type { recover } from '../src/account/passwords/api'
import type { getReleaseNotes, getVersions } from '../src/account/settings/api'
import { needUser, perWorld, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { payAccountOf } from './stores'
import type { World } from './world'
import { DAY, dayOf, HOUR, timeText } from './world/time'
import { digest, digestOf, type User } from './world/users'

// ---- cards and passwords ----

const BANKS: AnswerOf<typeof getBanks> = [
  ['中国工商银行', 'ICBC'],
  ['中国农业银行', 'ABC'],
  ['中国银行', 'BOCB'],
  ['中国建设银行', 'CCB'],
  ['招商银行', 'CMB'],
  ['交通银行', 'BCOM'],
  ['中国邮政储蓄银行', 'PSBC'],
  ['华夏银行', 'HXB'],
  ['中国光大银行', 'CEB'],
  ['中国民生银行', 'CMBC'],
  ['兴业银行', 'CIB'],
  ['平安银行', 'PAB'],
].map(([BankName = '', BankCode = '']) => ({ BankName, BankCode }))

/** The cards that users draw their money to, by the users' ids. */
export const cardsOf = perWorld(() => new Map<string, Card>())
/** The passwords for payments; who has set none pays with his first one. */
const dealPasswordsOf = perWorld(() => new Map<string, string>())
export const dealPasswordOf = (world: World, { id }: User) => dealPasswordsOf(world).get(id) ?? 'pay2026!'

/**
 * Fields that the request leaves out become empty strings, so a stored card has all its keys.
 */
const cardIn = ({ bankshortname = '', accountno = '', ...rest }: Request['params']): Card => ({
  bankshortname,
  accountno,
  province: rest.province ?? '',
  city: rest.city ?? '',
  accountbankname: rest.accountbankname ?? '',
})
/**
 * Writes straight into the user's record; a name or number left out is stored as an empty string.
 * The recovery steps later compare with these values.
 */
const identify = (user: User, RealName = '', IdCard = '') =>
  void Object.assign(user.record, { RealName, IdCard, IsReal: 'Y', isLegal: 1 })

/**
 * The request carries a digest while the caller passes the stored password as it is, so the digest
 * is taken here before comparing. A missing value counts as wrong.
 */
function needPassword(given: string | undefined, right: string) {
  if (given !== digestOf(right)) throw refuse(-2, '密码错误')
}

// ---- recovery ----

type Recovery = AnswerOf<typeof recover>

/** What the next step is sent with. */
const proof = (user: User, mobileStatus = 'normal'): Recovery => ({
  requestId: `request-${user.id}`,
  mdCode: digest(user.id),
  mobileStatus,
})
/**
 * Keeps the first three and the last four signs: 12345678901 becomes 123****8901.
 */
const mask = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(-4)}`

/** Who is recovering: by the proof that he sends, or by his token. */
function recovering(request: Request): User {
  // A signed-in user comes before the name in the request, so the same steps serve someone who has
  // forgotten his login and someone who is logged in.
  const user = request.user ?? request.world.users.byName(request.params.UserName)
  // An unknown name and a wrong proof get the same refusal, which sends the app back to the start.
  if (!user || request.params.mdCode !== digest(user.id)) throw refuse(-1, '请重新开始')
  return user
}

/**
 * Recovery needs a mobile number, since the code goes there. An unknown user and one without a
 * number are refused alike.
 */
function begin(user: User | undefined): Recovery {
  if (!user?.mobile) throw refuse(-1, '没有预留手机号')
  return { ...proof(user), mobile: mask(user.mobile) }
}

/**
 * The two recoveries differ just in where the new password goes, so that part comes in as a
 * callback and the checks stay in one place.
 */
const steps = (setPassword: (user: User, password: string, world: World) => void) => ({
  sendSMS: (request: Request): Recovery => {
    const user = recovering(request)
    // The user has seen his number masked and must send it in full; the code goes out after the
    // two agree.
    if (request.params.Mobile !== user.mobile) throw refuse(-2, '与预留的手机号不一致')
    request.world.users.sendCode(user.mobile)
    return proof(user)
  },
  checkAuth: (request: Request): Recovery => {
    const user = recovering(request)
    if (!request.world.users.isCode(user.mobile, request.params.mobileAuth)) throw refuse(-3, '验证码错误')
    // A user with a stored name is asked for his name and identity number next; one without has
    // nothing to compare and counts as verified at once.
    return proof(user, user.record.RealName ? 'verifyRealInfo' : 'verified')
  },
  checkrealinfo: (request: Request): Recovery => {
    const user = recovering(request)
    const { RealName, IdCard } = user.record
    // Both values must equal the record. Without a stored name the comparison is skipped.
    if (RealName && (request.params.RealName !== RealName || request.params.IdCard !== IdCard))
      throw refuse(-4, '实名信息不一致')
    return proof(user, 'verified')
  },
  setPassword: (request: Request): Recovery => {
    const user = recovering(request)
    const { password = '', mobileStatus } = request.params
    if (mobileStatus !== 'verified') throw refuse(-5, '请先完成验证')
    if (password.length < 8) throw refuse(-6, '密码至少需要8位')
    setPassword(user, password, request.world)
    return proof(user)
  },
})
/**
 * Puts the operations under the names the app calls: way "findpass" and operation "sendSMS" give
 * "mc.user.findpass.sendSMS".
 */
const named = <T>(way: string, operations: Record<string, T>) =>
  Object.fromEntries(Object.entries(operations).map(([name, answer]) => [`mc.user.${way}.${name}`, answer]))

// ---- versions ----

const NOTES = [
  ['进球直播更快了', '比分推送改走新通道，平均快 2 秒。'],
  ['混合过关可以按联赛筛选', '竞彩足球的比赛列表支持按联赛、赔率与让球筛选。'],
  ['彩店支持线上委托', '保存的方案可以一键提交给附近彩店。'],
  ['全新的开奖大厅', '各彩种的最新开奖、奖池与走势放在了同一页。'],
  ['修复与优化', '修复了部分机型上键盘遮挡输入框的问题。'],
]
const VERSIONS = 23
/** The newest first: 3.1.4, 3.1.3 … */
const release = (at: number, world: World) => {
  // The digits of the number are the version: at 0 gives 314 and 3.1.4, at 5 gives 309 and 3.0.9,
  // at 15 gives 299 and 2.9.9. It also serves as the id, from which the details find their way
  // back.
  const number = 314 - at
  // The notes repeat after the last one, so release 5 has the title and text of release 0.
  const [title = '', text = ''] = NOTES[at % NOTES.length] ?? []
  // Releases lie 21 days apart, counted back from the world's clock: release 2 came out 42 days
  // ago.
  const day = dayOf(new Date(world.now.getTime() - at * 21 * DAY))
  return {
    id: number,
    app_version: [...String(number)].join('.'),
    version_title: title,
    version_date: day,
    text,
  }
}
/** Who has new versions downloaded by themselves. */
const downloadersOf = perWorld(() => new Set<string>())

// ---- feedback ----

interface Thread extends Omit<ItemWire, 'reply_list'> {
  /**
   * Decides who sees the thread; the functions below read threads through this id.
   */
  userId: string
  imgList: string[]
  replies: ReplyWire[]
}
const SAMPLE_PICTURES = ['/pictures/store-1.svg', '/pictures/store-2.svg']
const answer = (content: string, time: string, is_ask: 'Y' | 'N'): ReplyWire => ({
  type: 'answer',
  content,
  time,
  is_ask,
})
const THANKS = '您好，您的反馈我们已经收到，会尽快处理，感谢您的支持。'

/**
 * The sample threads are dated relative to the world's clock, so they keep their age whatever time
 * the world starts at. The newer one stands first, as in the lists.
 */
const threadsOf = perWorld(({ now }): Thread[] => {
  const demo = { userId: '1001', imgList: [] }
  const ago = (hours: number) => timeText(new Date(now.getTime() - hours * HOUR))
  return [
    {
      ...demo,
      id: '502',
      Type: 'feedback',
      TypeCn: '意见',
      Question: '比分直播能不能按我关注的联赛排在前面？现在每次都要往下翻。',
      Qtime: ago(50),
      replies: [answer('您好，下个版本会支持自定义联赛顺序。', ago(38), 'Y')],
    },
    {
      ...demo,
      id: '501',
      Type: 'ruvo',
      TypeCn: '投诉彩店',
      Question: '方案提交两个小时了还没有出票，电话也打不通。',
      Qtime: ago(99),
      is_pic: 1,
      imgList: SAMPLE_PICTURES,
      station_name: '朝阳北路体彩店',
      ProjectId: '20261218083642',
      replies: [
        answer('已联系彩店核实，出票照片稍后补传给您。', ago(98), 'Y'),
        { type: 'ask', content: '照片收到了，谢谢。', time: ago(96) },
      ],
    },
  ]
})

const own = (request: Request) => {
  const { id } = needUser(request)
  return threadsOf(request.world).filter(thread => thread.userId === id)
}
/**
 * The stored replies leave under the key reply_list, which is why a Thread omits that key. The
 * spread makes new objects, so the stored threads stay as they are.
 */
const itemsOf = (request: Request, type: ItemWire['Type']): ItemWire[] =>
  own(request)
    .filter(({ Type }) => Type === type)
    .map(({ replies, ...item }) => ({ ...item, reply_list: replies }))

/** The complaint that a user has made about the store of a ticket; 0 without one. */
export const complaintAbout = (request: Request, pid: string | undefined) =>
  Number(own(request).find(thread => thread.Type === 'ruvo' && thread.ProjectId === pid)?.id ?? 0)

function question(request: Request) {
  const { world } = request
  const { message = '', type, typeId = '' } = request.params
  // Counts after trimming, so blanks alone don't make up the five signs.
  if (message.trim().length < 5) throw refuse(-1, '内容最少5个汉字')
  const threads = threadsOf(world)
  const isComplaint = type === 'chaotou'
  // New threads go to the front, which keeps the newest first. The id follows from the length:
  // with the two samples, 501 and 502, the next is 503. It stays unique as long as threads are not
  // removed. If needUser throws, nothing has been added yet.
  threads.unshift({
    userId: needUser(request).id,
    id: String(500 + threads.length + 1),
    Type: isComplaint ? 'ruvo' : 'feedback',
    TypeCn: isComplaint ? '投诉彩店' : '意见',
    Question: message,
    Qtime: timeText(world.now),
    ...(isComplaint && { station_name: world.stores[0]?.name, ProjectId: typeId }),
    imgList: [],
    replies: [],
  })
}

function ask(request: Request) {
  const { messageid, message = '' } = request.params
  // The search covers the user's own threads, so the id of someone else's is answered as not
  // found.
  const thread = own(request).find(({ id }) => id === messageid)
  if (!thread) throw refuse(-1, '找不到这条反馈')
  const time = timeText(request.world.now)
  // The question and a standard answer go in together, in this order and with the same time, so a
  // thread shows a response at once.
  thread.replies.push({ type: 'ask', content: message, time }, answer(THANKS, time, 'N'))
}

/** What users settle about themselves, and what they write to the operators. */
export default {
  'mc.order.dnapay.getBankInfo': (): AnswerOf<typeof getBanks> => [null as never, ...BANKS],
  'mc.order.dnapay.checkIdentity': request => {
    // A user who has no name on record yet passes; the check is for a card holder who differs from
    // the known name.
    const { RealName } = needUser(request).record
    if (RealName && RealName !== request.params.RealName) return refuse(-1, '持卡人信息与银行卡不一致')
  },
  'mc.order.draw.AddRealInfo': request => {
    const user = needUser(request)
    cardsOf(request.world).set(user.id, cardIn(request.params))
    identify(user, request.params.RealName, request.params.IDCard)
  },
  'mc.user.user.registerReal': request =>
    identify(needUser(request), request.params.realname, request.params.idcard),
  'mc.user.service.ChangeDrawBankCard': request => {
    const user = needUser(request)
    // The payment password is asked for once the record says that one is set. The check stands
    // before the card is replaced, so a wrong password leaves the old card.
    if (user.record.IsSetDealPass === 'Y')
      needPassword(request.params.dealpassword, dealPasswordOf(request.world, user))
    cardsOf(request.world).set(user.id, cardIn(request.params))
  },
  '/ruvo/user/setpayaccount/': request => {
    const { type = '', name } = request.params
    // payAccountOf hands out the stored object, so assigning to it is what saves the account.
    Object.assign(payAccountOf(request), { [type]: name })
  },

  'mc.user.findpass.checkfindpass': ({ params, world }) => begin(world.users.byName(params.UserName)),
  ...named(
    'findpass',
    steps((user, password) => (user.password = password)),
  ),
  'mc.user.selfhelp.checkfindpass': request => begin(needUser(request)),
  ...named(
    'selfhelp',
    steps((user, password, world) => dealPasswordsOf(world).set(user.id, password)),
  ),

  'mc.user.userinfo.modifyPassword': request => {
    const user = needUser(request)
    needPassword(request.params.old_password, user.password)
    user.password = request.params.new_password ?? ''
  },
  'mc.user.userinfo.modifydealpass': request => {
    const user = needUser(request)
    // Here the login password gives the right to change the payment password, so the old payment
    // password isn't asked for.
    needPassword(request.params.login_password, user.password)
    dealPasswordsOf(request.world).set(user.id, request.params.new_password ?? '')
    // From now on changing the card requires the payment password.
    user.record.IsSetDealPass = 'Y'
  },
  '/member/center/geteditnicktime/': (request): AnswerOf<typeof getNicknameState> => {
    needUser(request)
    return { left: '' }
  },
  '/user/account/applymodifynickname/': request => {
    needUser(request)
    if (request.world.users.byName(request.params.nickname)) return refuse(-1, '昵称已被使用，请换一个')
  },

  'mc.sys.app.versioninfo': ({ params, world }): AnswerOf<typeof getVersions> => {
    const first = (Number(params.page) - 1) * 10
    // Clamped at both ends. Page 3 starts at 20 and has 23 - 20 = 3 releases; page 4 starts at 30,
    // where -7 becomes 0 and the list is empty.
    const count = Math.max(0, Math.min(10, VERSIONS - first))
    return Array.from({ length: count }, (_, at) => release(first + at, world))
  },
  'mc.sys.app.versiondetail': ({ params, world }): AnswerOf<typeof getReleaseNotes> => {
    // Turns the id back into a position: 312 gives 314 - 312 = 2, the release 3.1.2.
    const { text, ...version } = release(314 - Number(params.id), world)
    const desc = `<p><b>${version.version_title}</b></p><ul><li>${text}</li><li>其他细节优化。</li></ul>`
    return { ...version, desc, version_author: 'Quelra产品组' }
  },
  '/user/info/autoUpload': ({ user, world }) => (user && downloadersOf(world).has(user.id) ? 1 : 0),
  '/user/info/setautoUpload': request => {
    const { id } = needUser(request)
    // The value "1" switches it on; anything else, a missing status too, switches it off.
    // Repeating a request changes nothing.
    if (request.params.status === '1') downloadersOf(request.world).add(id)
    else downloadersOf(request.world).delete(id)
  },

  'mc.user.service.question': question,
  'mc.user.service.ask': ask,
  '/user/message/feedback/': request => itemsOf(request, 'feedback'),
  'mc.user.service.getcomplaintlist': request => reply({ code: 0, code_str: itemsOf(request, 'ruvo') }),
  'mc.user.service.message': request => {
    const thread = own(request).find(({ id }) => id === request.params.id)
    if (!thread) return refuse(-1, '找不到这条反馈')
    // One thread uses other keys than the lists do: the question becomes content and the replies
    // become reply.
    const { Question: content, replies, ...rest } = thread
    return reply({ code: 0, message: { ...rest, content, reply: replies } satisfies ThreadWire })
  },
} satisfies Area
