import { askMethod, askPath, bare, channel, source, user } from '@/shell/requests/request'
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
import { readSection, type SectionWire } from './sections'

// ---- what is on sale, and the switches that the whole app reads ----

const readCell = (it: Wire<'name' | 'name_cn' | 'match_num' | 'pool'>) => ({
  /** The lottery's, or "MORE". */
  code: text(it.name),
  name: text(it.name_cn),
  /** On sale. */
  matches: number(it.match_num),
  /** Yuan; 0 where there is none. */
  jackpot: number(it.pool) ?? 0,
})
export type GridCell = ReturnType<typeof readCell>

const readHomeConfig = (
  it: Wire<'livecenter_status' | 'showAds' | 'isFastScroll' | 'deputeDesc'> & {
    readonly ruvo?: Maybe<Wire<'switch' | 'url'>>
    readonly ios_info?: Maybe<Wire<'partner'>>
    readonly lottery_info?: readonly [unknown, unknown, Many<WireOf<typeof readCell>>?] | readonly never[]
  },
) => ({
  /** Of the store network. */
  hasStores: one(it.ruvo, ({ switch: on }) => flag(on)) ?? false,
  storeSite: one(it.ruvo, ({ url }) => text(url)) ?? '',
  /** 0: users may come in with outside accounts, 1: the wallet has no entry. */
  partner: one(it.ios_info, ({ partner }) =>
    partner === undefined || partner === null ? undefined : text(partner),
  ),
  sharePrize: text(it.showAds) || '0',
  scoreList: number(it.livecenter_status),
  isFastScroll: flag(it.isFastScroll),
  /** A line above the lotteries, with markup. */
  notice: text(it.deputeDesc),
  lotteries: list(it.lottery_info?.[2], readCell),
})
export type HomeConfig = ReturnType<typeof readHomeConfig>
export const getHomeConfig = () =>
  askMethod('mc.activities.home.homepage', source(), readHomeConfig, { quiet: true })

// ---- banners ----

const TEXT = 2
const readRecord = (
  it: Wire<
    | 'show_type'
    | 'pic'
    | 'url'
    | 'name'
    | 'name_cn'
    | 'subject'
    | 'LotteryNo'
    | 'LotteryResult'
    | 'NowEndtimeCn'
    | 'NowPoolCn'
  > & { readonly desc?: Raw | readonly Raw[] },
) => ({
  /** A card of text instead of a picture. */
  isText: number(it.show_type) === TEXT,
  picture: text(it.pic),
  /** A web address, or the key of a data product. */
  url: text(it.url),
  /** Leads to a place of the app where there is no address. */
  place: text(it.name),
  title: text(it.name_cn),
  lines: [it.desc].flat().map(text).filter(Boolean),
  subject: text(it.subject),
  /** A draw: its issue, red balls and blue balls joined by "|", each by ",", and what is told of it. */
  issue: text(it.LotteryNo),
  balls: text(it.LotteryResult),
  notes: [text(it.NowPoolCn), text(it.NowEndtimeCn)],
})
export type BannerRecord = ReturnType<typeof readRecord>

const readNote = (it: Wire<'note_id' | 'user_id' | 'user_type' | 'max_continue_hit' | 'home_name'>) => ({
  id: text(it.note_id),
  authorId: text(it.user_id),
  /** What its author is called. */
  rank: text(it.user_type),
  streak: text(it.max_continue_hit),
  home: text(it.home_name),
})
const readBet = (it: Wire<'lotteryTypeCn' | 'goodMoney' | 'prize' | 'net_prize'>) => ({
  lottery: text(it.lotteryTypeCn),
  /** Yuan. */
  cost: text(it.goodMoney),
  prize: text(it.prize),
  gain: number(it.net_prize) ?? 0,
})
export type Bet = ReturnType<typeof readBet>

/** The contents by type; what a note and the user's own bets tell has places of its own. */
interface Contents {
  readonly 0?: Maybe<WireOf<typeof readNote>>
  readonly admybet?: Many<WireOf<typeof readBet>>
  /** Of the user's latest bets: 2 there are some, 1 there are none; anything else for guests. */
  readonly state?: Raw
  readonly [type: string]:
    Maybe<WireOf<typeof readRecord> | WireOf<typeof readNote>> | Many<WireOf<typeof readBet>> | Raw
}
const SOME = 2
const NONE = 1
const readBanner = (type: string, all: Contents) => ({
  type,
  note: type === 'matchNoteAds' ? one(all[0], readNote) : undefined,
  /** The user's latest; neither where the servers take him for a guest. */
  bets: type === 'admybet' && number(all.state) === SOME ? list(all.admybet, readBet) : undefined,
  hasNoBets: type === 'admybet' && number(all.state) === NONE,
  record: type === 'admybet' ? undefined : one(all[type] as Maybe<WireOf<typeof readRecord>>, readRecord),
})
/** What one banner has to tell; which of it depends on its type. */
export type Banner = ReturnType<typeof readBanner>

// ---- what is hottest right now ----

type HotWire = Wire<'type'> & {
  readonly info?: Maybe<
    Wire<
      | 'url'
      | 'pic'
      | 'nameCn'
      | 'HomeName'
      | 'AwayName'
      | 'id'
      | 'avatar'
      | 'UserName'
      | 'return'
      | 'entity_type'
      | 'entity_id'
      | 'user_avatar'
      | 'title'
      | 'price'
    > & { readonly entity_data?: Maybe<Wire<'home_name' | 'away_name'>> }
  >
}
const HOT = ['game', 'match', 'wager', 'user', 'fee'] as const
const PAID = ['news', 'wager', 'match_note'] as const
const readHot = ({ type, info }: HotWire) => {
  const kind = HOT.find(kind => kind === type)
  return (
    kind &&
    one(info, it => ({
      kind,
      /** What of a user's is sold. */
      paid: PAID.find(kind => kind === it.entity_type),
      id: text(kind === 'fee' ? it.entity_id : it.id),
      url: text(it.url),
      picture: text(it.pic) || text(it.avatar) || text(it.user_avatar),
      name: text(it.nameCn) || text(it.UserName),
      title: text(it.title),
      teams: one(it.entity_data, teams => [text(teams.home_name), text(teams.away_name)] as const) ?? [
        text(it.HomeName),
        text(it.AwayName),
      ],
      /** How many times the stake a ticket may return. */
      gain: text(it.return),
      /** Yuan. */
      price: number(it.price) ?? 0,
    }))
  )
}
export type HotInfo = Exclude<ReturnType<typeof readHot>, undefined>

const readBanners = (it: {
  readonly typelist?: Many<Raw>
  readonly list?: Maybe<Contents>
  readonly hotInfo?: Maybe<HotWire>
}) => ({
  /** In the order of the slides. */
  banners: list(it.typelist, type => readBanner(text(type), one(it.list, all => all) ?? {})),
  hot: one(it.hotInfo, readHot),
})
/** All banners, or the newest contents of one. */
export const getBanners = (type = '') =>
  askMethod('mc.activities.sys.getads', { type, ...channel() }, readBanners, { quiet: true })

// ---- what is recommended ----

const readNotice = (it: Wire<'id' | 'title'>) => ({ id: text(it.id), title: text(it.title) })
const readRecommendations = (it: {
  readonly notice?: Many<WireOf<typeof readNotice>>
  readonly recommend?: Many<SectionWire>
}) => ({ notices: list(it.notice, readNotice), sections: list(it.recommend, readSection) })
export type Recommendations = ReturnType<typeof readRecommendations>
export const getRecommendations = () =>
  askPath('/sns/home/recommend/', { ...source(), ...user() }, readRecommendations, { quiet: true })

// ---- all lotteries ----

const readPlay = (it: Wire<'name' | 'nameCn'>) => ({ code: text(it.name), name: text(it.nameCn) })
const readLottery = (
  it: WireOf<typeof readPlay> &
    Wire<'prizeRate' | 'maxPrize' | 'desc'> & { readonly sublist?: Many<WireOf<typeof readPlay>> },
) => ({
  ...readPlay(it),
  /** Percent of the stakes. */
  payout: text(it.prizeRate),
  highestPrize: text(it.maxPrize),
  note: text(it.desc),
  plays: list(it.sublist, readPlay),
})
export type Lottery = ReturnType<typeof readLottery>
export const getLotteries = () =>
  askPath('/lottery/data/', {}, (it: Many<WireOf<typeof readLottery>>) => list(it, readLottery), {
    unwrap: infoOf,
  })
/** For lists that count whatever the answer's code. */
export const infoOf = (body: unknown) => bare<never>((body as { info?: unknown } | null)?.info)

// ---- news ----

const readNews = (it: Wire<'entity_id' | 'thumbnail' | 'title' | 'brief'>) => ({
  id: text(it.entity_id),
  picture: text(it.thumbnail),
  title: text(it.title),
  brief: text(it.brief),
})
export type NewsItem = ReturnType<typeof readNews>
export type NewsWire = WireOf<typeof readNews>
/** Articles under one tag. */
export const getNews = (tag_id: string, page: number, limit: number) =>
  askPath('/sns/home/getnewslist', { tag_id, page, limit, ...user() }, (it: Many<WireOf<typeof readNews>>) =>
    list(it, readNews),
  )
