import type { Random } from './random'

/** A lottery store of the network. */
export interface Store {
  id: string
  name: string
  owner: string
  mobile: string
  province: string
  city: string
  address: string
  /** Kilometres from the user. */
  distance: number
  lng: string
  lat: string
  /** Up to 5. */
  stars: number
  orders: number
  /** "sport" stores sell matches, "welfare" stores the draws of the welfare lottery. */
  kind: 'sport' | 'welfare'
  opens: string
  closes: string
  picture: string
}

const SPORT =
  'SportteryNWDL SportteryWDL SportteryScore SportteryTotalGoals SportteryHalfFull SportterySoccerMix ' +
  'SportteryHWL SportteryBS SportteryBasketMix WDL Score TotalGoals WL ToTo NineToTo SuperLotto P3 P5 P7 GDSYY'
const WELFARE = 'SSQ 3D 7LC'
/** The lotteries that a store sells. */
export const soldBy = ({ kind }: Store) => (kind === 'welfare' ? WELFARE : SPORT).split(' ')

const ROADS =
  `人民路 解放街 建设路 长江道 中山路 和平里 学府街 体育场路 滨河道 新华街 东风路 光明巷 劳动公园 青年街 西安路 黄河路
  友好广场 星海湾 胜利桥 兴工街 春柳河 机场前 香炉礁 二七广场 南关岭 甘井子 华北路 泉水路 马栏广场 高新园`.split(
    /\s+/,
  )
const OWNERS = '陈姐 老周 王哥 小林 刘叔 赵姐 老吴 孙哥 小何 马叔 郑姐 老徐'.split(' ')

/** Where the network has stores, and how many; the user is in the first place. */
const PLACES = [
  { province: '辽宁省', city: '大连市', count: ROADS.length },
  { province: '北京市', city: '北京市', count: 6 },
  { province: '广东省', city: '广州市', count: 8 },
  { province: '四川省', city: '成都市', count: 5 },
]

export const stores = (random: Random): Store[] =>
  PLACES.flatMap(({ province, city, count }) =>
    ROADS.slice(0, count).map((road, i) => ({ province, city, road, i })),
  ).map(({ province, city, road, i }, at) => ({
    id: String(2001 + at),
    name: `${city === PLACES[0]?.city ? '' : city.slice(0, 2)}${road}${i % 3 ? '体彩' : '福彩'}店`,
    owner: OWNERS[i % OWNERS.length] ?? '店主',
    mobile: `1370000${2001 + at}`,
    province,
    city,
    address: `${city}${road}${random.whole(1, 300)}号`,
    distance: Number((0.3 + i * random.between(0.3, 0.9)).toFixed(1)),
    lng: random.between(121.55, 121.68).toFixed(6),
    lat: random.between(38.87, 38.95).toFixed(6),
    stars: Number(random.between(3.8, 5).toFixed(1)),
    orders: random.whole(60, 4200),
    kind: i % 3 ? 'sport' : 'welfare',
    opens: '09:00',
    closes: '21:30',
    picture: `/pictures/store-${(i % 3) + 1}.svg`,
  }))
