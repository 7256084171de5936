/*
 * Answers what the app asks about lottery stores: finding one, rating it, handing a ticket to it
 * and the money deposited there. Properties such as opening, minimum stake and services are worked
 * out from the store's id, so they stay the same between requests. What users change lies in
 * per-world maps: the usual store, comments and payment accounts here, submissions and the ledger
 * in their own modules. Submitting a ticket writes a submission, and once that counts as printed
 * it shows in the user's number of tickets at the store.
 */
import type { getRecommendedStore } from '../src/betting/ticket/api'
import type {
  getComments,
  getMyStores,
  getNearStores,
  getStore,
  searchStores,
  readComment,
} from '../src/stores/api'
import type { getAccounts, getBalances, getLedger, getLedgerOrder } from '../src/stores/books/api'
import type { getAdStores, getGrabPool, getProvinces, getStoreSummary } from '../src/stores/choosing/api'
import type { WireOf } from '../src/shell/requests/read'
import { needUser, pageOf, perWorld, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { book, depositsOf, ledgerOf } from './stores/ledger'
import { printedAt, submissionsOf } from './tickets/submissions'
import { userTickets } from './wallet/history'
import { soldBy, type Store } from './world/stores'
import { timeText } from './world/time'

/**
 * Depends on the id alone: 2002 leaves 0 and is open, 2006 leaves 4 and is closed.
 */
const isOpen = ({ id }: Store) => Number(id) % 7 !== 4
/**
 * An id that ends in 0 or 5 asks for at least 10, the others for 2.
 */
const minMoney = ({ id }: Store) => (Number(id) % 5 === 0 ? 10 : 2)
/** Place names and words come encoded once more than everything else. */
const twice = (text = '') => decodeURI(text)

/**
 * Throws for an unknown or missing id, so callers can use the result without a check.
 */
const find = ({ world }: Request, id = '') => {
  const store = world.stores.find(store => store.id === id)
  if (!store) throw refuse(11, '彩店不存在')
  return store
}

// ---- what a store is to a user ----

/** The usual store of each user, by the users' ids. */
const usualOf = perWorld(() => new Map<string, string>([['1001', '2002']]))

/** How many tickets a store has printed for the user. */
const ticketsAt = ({ world, user }: Request, storeId: string) =>
  userTickets(user?.id ?? '', world).filter(({ id }) => {
    // A ticket that was not handed in has no submission and doesn't count. One that was handed in
    // counts after it is printed by the world's clock.
    const submission = submissionsOf(world).get(id)
    return submission?.storeId === storeId && printedAt(submission, world.now)
  }).length

const lotteryType = ({ world, user }: Request, store: Store) => {
  // The mark belongs to the store as a whole: at the usual store each lottery it sells is marked
  // as default, elsewhere none is.
  const isUsual = usualOf(world).get(user?.id ?? '') === store.id
  return soldBy(store).map(name => ({ name, default: isUsual ? 1 : 0 }))
}

function myStores(request: Request): AnswerOf<typeof getMyStores> {
  const { id: userId } = needUser(request)
  const deposits = depositsOf(request.world, userId)
  const mine = request.world.stores.flatMap(store => {
    const isUsual = usualOf(request.world).get(userId) === store.id
    const [myMoods, remain] = [ticketsAt(request, store.id), deposits.get(store.id) ?? 0]
    // A store is the user's own if it is his usual one, has printed a ticket for him or holds a
    // balance. An empty result drops it from the list.
    if (!isUsual && !myMoods && !remain) return []
    return [
      {
        id: store.id,
        name: store.name,
        default: isUsual ? 1 : 0,
        phone: [store.mobile, `0411-8${store.id}66`],
        lotteryType: lotteryType(request, store),
        myMoods,
        remain,
        status: isOpen(store) ? 1 : 0,
        minMoney: minMoney(store),
      },
    ]
  })
  // The usual one comes first.
  return {
    list: pageOf(
      mine.toSorted((one, other) => other.default - one.default),
      request,
    ),
  }
}

// ---- what stores are to everyone ----

const services = (names: string, desc: string) => names.split(' ').map(nameCn => ({ nameCn, desc }))
/**
 * Which services exist follows from the id. 2002 is even and so has no photo service, but leaves 1
 * when divided by 3 and so cashes prizes.
 */
const offersOf = ({ id }: Store) => ({
  payService: services('预存', '可用预存款付款'),
  ticketService: Number(id) % 2 ? services('照片', '出票后发送彩票照片') : [],
  prizeService: Number(id) % 3 ? services('代兑奖', '中奖后代为兑奖并打款') : [],
})
/**
 * Below one kilometre the text is in whole metres: 0.35 becomes 350米, while 1.2 becomes 1.2公里.
 */
const distanceOf = ({ distance }: Store) =>
  distance < 1 ? `${Math.round(distance * 1000)}米` : `${distance}公里`

const WORDS = [
  ['老板人很好，出票快，照片发得清楚。', '谢谢支持，常来！'],
  ['比赛开始前十分钟提交的也给出了，赞。', ''],
  ['离家近，兑奖也方便。', '兑奖随时来。'],
  ['周末人多要等一会儿。', '周末已加人手，感谢理解。'],
  ['', ''],
  ['预存了一百，用着省心。', ''],
] as const
type Comment = WireOf<typeof readComment>
/** By store, the newest first. */
const commentsOf = perWorld(({ stores, users }) => {
  const entries = stores.map(({ id, stars }) => {
    // An id divisible by 6 has no comments; the others have 14 to 18. 2002 leaves 4 and then 2, so
    // it gets 14 + 2 = 16.
    const count = Number(id) % 6 ? 14 + (Number(id) % 5) : 0
    const comments = Array.from({ length: count }, (_, at): Comment => {
      // Authors and texts rotate from a start that depends on the id, so neighbouring stores begin
      // with different ones.
      const author = users.experts[(Number(id) + at) % users.experts.length]
      const [content, reply] = WORDS[(Number(id) + at) % WORDS.length] ?? ['', '']
      return {
        avatar: author?.avatar ?? '',
        userName: author?.name ?? '',
        star: at % 4 ? 5 : Math.floor(stars),
        content,
        reply,
      }
    })
    return [id, comments] as const
  })
  return new Map(entries)
})
const commentsAt = ({ world }: Request, id: string) => commentsOf(world).get(id) ?? []
/** Its stars and how many have rated it. */
const ratingOf = (request: Request, { id, stars }: Store) => {
  // Without a comment the rating is 0, whatever stars the store has.
  const count = commentsAt(request, id).length
  return { stars: count ? stars : 0, count }
}

function near(request: Request): AnswerOf<typeof getNearStores> {
  const { params, world } = request
  // The province falls back to a fixed one, so a request without it still finds stores.
  const province = twice(params.province) || '辽宁省'
  const found = world.stores.filter(
    store =>
      store.province === province && (!params.lottery_type || soldBy(store).includes(params.lottery_type)),
  )
  // Order "3" puts the most stars first, any other the nearest. Sorting in place is fine here
  // because the filter has made a new array; the world's list keeps its order.
  found.sort((one, other) => (params.order === '3' ? other.stars - one.stars : one.distance - other.distance))
  // The page is cut first, so ratings and services are worked out just for the stores shown.
  const list = pageOf(found, request).map(store => ({
    id: store.id,
    icon: store.picture,
    name: store.name,
    ...offersOf(store),
    star: ratingOf(request, store).stars,
    commentCount: ratingOf(request, store).count,
    alipay: store.mobile,
    weixin: Number(store.id) % 3 ? `store${store.id}` : '',
    distance: params.lng ? distanceOf(store) : '',
    moods: store.orders,
    status: isOpen(store) ? 1 : 0,
    minMoney: minMoney(store),
  }))
  return { province, city: found[0]?.city, list }
}

function detail(request: Request): AnswerOf<typeof getStore> {
  const { params, user, world } = request
  const store = find(request, params.id)
  const comments = commentsAt(request, store.id)
  // A visitor without a usual store gets this one as a stand-by, which keeps find from throwing;
  // userStore then stays empty.
  const usual = find(request, usualOf(world).get(user?.id ?? '') ?? store.id)
  // Takes payService out of the offers, so the spread below doesn't send it.
  const { payService: _, ...offers } = offersOf(store)
  const { id, name, mobile, lng, lat, address, province, city } = store
  return {
    id,
    name,
    lng,
    lat,
    address,
    province,
    city,
    ...offers,
    isCert: Number(id) % 4 ? '1' : '0',
    icon: store.picture,
    maxIcon: store.picture,
    status: isOpen(store) ? 1 : 0,
    minMoney: minMoney(store),
    star: ratingOf(request, store).stars,
    commentCount: comments.length,
    moods: store.orders,
    distance: params.lng ? distanceOf(store) : '',
    lotteryType: lotteryType(request, store),
    userStore: usualOf(world).has(user?.id ?? '') ? [{ name: usual.name }] : [],
    userBlack: 'N',
    commentList: comments.slice(0, 2),
    isComment: ticketsAt(request, id) ? 1 : 0,
    userRemain: depositsOf(world, user?.id).get(id) ?? 0,
    payAccount: [
      { name: 'weixin', nameCn: '微信', value: `store${id}` },
      { name: 'alipay', nameCn: '支付宝', value: mobile },
      { name: 'shop', nameCn: '到店付款', value: '' },
    ],
    pay_account: { weixin: `store${id}`, alipay: Number(id) % 2 ? '' : mobile },
    intro: `<p>${store.owner}的店，开了<b>${3 + (Number(id) % 9)}年</b>。营业时间 ${store.opens}—${store.closes}。</p>`,
    qq: Number(id) % 3 ? `10${id}` : '',
    weixin: `store${id}`,
    phone: [mobile],
    shareUrl: `/ruvo-site/?store=${id}`,
  }
}

function provinces({ world }: Request): AnswerOf<typeof getProvinces> {
  // The set drops repeats and keeps the order in which provinces first appear among the stores.
  // The first two become the first group.
  const names = [...new Set(world.stores.map(({ province }) => province))]
  return [
    { title: '热门省份', list: names.slice(0, 2) },
    { title: '其它省份', list: names.slice(2) },
  ]
}

function search(request: Request): AnswerOf<typeof searchStores> {
  const { params, world } = request
  const word = twice(params.word)
  // The text searched also holds "store" and the id, so "store2002" or a part of the number finds
  // a store. An empty word finds all.
  const found = world.stores.filter(
    store =>
      `${store.name} store${store.id}`.includes(word) &&
      (!params.lottery_type || soldBy(store).includes(params.lottery_type)),
  )
  return {
    list: pageOf(found, request).map(store => ({
      id: store.id,
      name: store.name,
      status: isOpen(store) ? 1 : 0,
    })),
  }
}

function comment(request: Request) {
  const user = needUser(request)
  const { sid = '', star = '', content = '' } = request.params
  const added: Comment = { avatar: user.avatar, userName: user.name, star, content, reply: '' }
  // Puts the new comment in front in a new array, which keeps the newest first. For a store
  // without comments the list starts with this one.
  commentsOf(request.world).set(sid, [added, ...commentsAt(request, sid)])
}

// ---- a ticket on its way to a store ----

const takes = (store: Store, lotteryType = '') => isOpen(store) && soldBy(store).includes(lotteryType)
/**
 * Falls back from the request to the province of the first store, and to an empty text if there
 * are no stores.
 */
const provinceOf = ({ world, params }: Request) => twice(params.province) || world.stores[0]?.province || ''
/** The stores of the user's province that take tickets of a lottery now. */
const takersOf = (request: Request, lotteryType = request.params.lottery_type) =>
  request.world.stores.filter(store => store.province === provinceOf(request) && takes(store, lotteryType))

/** The store that a user goes to, if it takes his ticket; otherwise the first that does. */
function recommended(request: Request) {
  const { id, record } = needUser(request)
  const { world, params } = request
  const usual = world.stores.find(store => store.id === usualOf(world).get(id))
  // The usual store is passed over if it is closed or doesn't sell the lottery. The first one that
  // takes it in the province is used then, and the text changes with it.
  const isTaken = usual && takes(usual, params.lottery_type)
  const store = isTaken ? usual : takersOf(request)[0]
  // A storeId of 0 tells the app that no store takes the ticket.
  return reply({
    storeId: store?.id ?? 0,
    desc: isTaken ? '常去的彩店' : '附近的彩店',
    user_info: { authMobile: record.IsAuthMobile, mobile: record.Mobile },
  } satisfies AnswerOf<typeof getRecommendedStore>)
}

function pool(request: Request) {
  const info: AnswerOf<typeof getGrabPool> = {
    province: provinceOf(request),
    status: 'Y',
    storeCount: takersOf(request).length,
  }
  return reply({ code: 0, code_str: '', data: info })
}

/**
 * A negative start takes stores from the end of the list. With a count of 3 the last three come,
 * priced 0.80, 0.60 and 0.40.
 */
const adStores = (request: Request): AnswerOf<typeof getAdStores> =>
  takersOf(request)
    .slice(-Number(request.params.count))
    .map((store, at) => ({
      id: store.id,
      name: store.name,
      price: (0.8 - at * 0.2).toFixed(2),
      plan_id: `P${store.id}`,
      rank: ratingOf(request, store).stars,
      comment_count: ratingOf(request, store).count,
      deal_users: store.orders,
    }))

/**
 * The code stays 0 and the status tells the result, so a ticket that can't be submitted is an
 * ordinary answer with a text, unlike the refusals elsewhere.
 */
const undone = (code_str: string) => reply({ code: 0, status: 0, code_str })
const done = () => reply({ code: 0, status: 1, code_str: '' })

/** Hands a ticket to a store, or to the first that takes it. */
function submit(request: Request) {
  const { id: userId } = needUser(request)
  const { pid = '', sid = '', type } = request.params
  const { world } = request
  const ticket = world.tickets.get(pid)
  // Covers a ticket that doesn't exist and one that belongs to someone else with the same answer.
  if (ticket?.userId !== userId) return undone('方案不存在')
  const earlier = submissionsOf(world).get(pid)
  // A ticket is with one store at a time; it can be handed in again after it was withdrawn.
  if (earlier && !earlier.isWithdrawn) return undone('方案已提交彩店，请勿重复提交')
  // With type "grab" the first store that takes the lottery in the province gets it. Otherwise the
  // named store is looked up, and an unknown id ends in a refusal by find.
  const store = type === 'grab' ? takersOf(request, ticket.lotteryType)[0] : find(request, sid)
  // The named store hasn't been checked yet: it may be closed or not sell the lottery.
  if (!store || !takes(store, ticket.lotteryType)) return undone('彩店暂不接单')
  // Replaces the withdrawn submission but carries its number of withdrawals on, which would
  // otherwise start at 0 again.
  submissionsOf(world).set(pid, {
    storeId: store.id,
    isGrab: type === 'grab',
    withdrawals: earlier?.withdrawals ?? 0,
  })
  return done()
}

function setDefault(request: Request) {
  const { id } = needUser(request)
  const { sid = '', lottery_type } = request.params
  // A lottery in the request means set, its absence means clear. Which lottery it is isn't kept: a
  // user has one usual store for all of them.
  if (lottery_type) usualOf(request.world).set(id, sid)
  else usualOf(request.world).delete(id)
  return done()
}

// ---- money at stores ----

/** Where users want their money, by their ids. */
const payAccountsOf = perWorld(
  () => new Map<string, AnswerOf<typeof getAccounts>>([['1001', { alipay: '', weixin: 'kaixin_caimin' }]]),
)
export function payAccountOf(request: Request) {
  const accounts = payAccountsOf(request.world)
  const { id } = needUser(request)
  const account = accounts.get(id) ?? {}
  // Stores the new object as well, so that what a caller assigns to the returned account is kept
  // for the next request.
  accounts.set(id, account)
  return account
}

function withdraw(request: Request) {
  const { id: userId } = needUser(request)
  const { sid: storeId = '', money, remark } = request.params
  const { world } = request
  const amount = Number(money)
  // The whole balance may be drawn; one more than that is refused before anything is booked.
  if (amount > (depositsOf(world, userId).get(storeId) ?? 0)) return refuse(41, '预存余额不足')
  // Booked as a negative amount, so drawing 30 adds an entry of -30.
  const order_id = book(world, { userId, storeId, type: 'BankOut', amount: -amount, remark: twice(remark) })
  return reply({ code: 0, code_str: '', order_id })
}

function ledger(request: Request): AnswerOf<typeof getLedger> {
  const { sid, month = '', type } = request.params
  // Three conditions must hold together. The month is compared with the start of the time text, so
  // an empty one lets all times through, and the type "all" does the same for types.
  const entries = ledgerOf(request.world, needUser(request).id).filter(
    entry =>
      entry.storeId === sid &&
      timeText(entry.at).startsWith(month) &&
      (type === 'all' || entry.type === type),
  )
  // Reverses a copy before the page is cut, so the first page holds the entries from the end of
  // the ledger.
  return { list: pageOf(entries.toReversed(), request) }
}

function ledgerOrder(request: Request): AnswerOf<typeof getLedgerOrder> {
  // Searches the user's own ledger, so the id of another user's entry ends in the same refusal as
  // an unknown one.
  const entry = ledgerOf(request.world, needUser(request).id).find(({ id }) => id === request.params.id)
  if (!entry) throw refuse(42, '订单不存在')
  return {
    ...entry,
    orderId: entry.id,
    statusCn: entry.type === 'BankOut' ? '等待彩店打款' : '',
    time: timeText(entry.at),
  }
}

function balances(request: Request): AnswerOf<typeof getBalances> {
  const deposits = depositsOf(request.world, needUser(request).id)
  // Goes through the world's stores rather than the deposits, because the names are there and the
  // order stays fixed. Stores with a balance of 0 are left out before paging, so pages are full.
  const found = request.world.stores
    .map(({ id, name }) => ({ id, name, cash: deposits.get(id) ?? 0 }))
    .filter(({ cash }) => cash !== 0)
  return { list: pageOf(found, request) }
}

export default {
  '/ruvo/store/near/': near,
  '/ruvo/store/search/': search,
  '/ruvo/store/provincelist/': provinces,
  '/ruvo/store/detail/': detail,
  '/ruvo/store/minidetail/': (request): AnswerOf<typeof getStoreSummary> => ({
    name: find(request, request.params.id).name,
  }),
  '/ruvo/user/recommendstore/': recommended,
  '/ruvo/store/getgrabdetail/': pool,
  '/ruvo/store/adrecommend': adStores,
  '/ruvo/user/adrecord/': () => undefined,
  '/ruvo/lottery/directstore/': submit,
  '/ruvo/store/setdefault/': setDefault,
  '/ruvo/store/commentlist/': (request): AnswerOf<typeof getComments> => ({
    list: pageOf(commentsAt(request, request.params.id ?? ''), request),
  }),
  '/ruvo/user/iscomment/': request => {
    needUser(request)
    // Whoever has no printed ticket from the store is refused; for the others the handler returns
    // nothing, which is the permission.
    if (!ticketsAt(request, request.params.sid ?? '')) throw refuse(12, '本店还没有为您出过票，暂时不能评价')
  },
  '/ruvo/user/commentstore/': comment,
  '/ruvo/user/mystore/': myStores,
  '/ruvo/user/info/': payAccountOf,
  '/ruvo/user/draw/': withdraw,
  '/ruvo/account/billstore/': balances,
  '/ruvo/account/billlist/': ledger,
  '/ruvo/account/billdetail/': ledgerOrder,
} satisfies Area
