/*
 * Maps each help topic's key to its title and, where there is a fixed text, to a function that
 * fetches it. The titles are at hand at once, so a page can show its heading and tell an unknown
 * key from a known one before anything is fetched. Topics listed without a file have no such
 * function, and the page is left with what its caller handed in.
 */
import type { HelpText } from './text'

export interface Topic {
  title: string
  /** Fetches the fixed text; a topic without one shows what its caller hands in. */
  load?: () => Promise<HelpText | undefined>
}

/**
 * Has to be a function around the import, not the import's promise: that would start fetching
 * every file as soon as this map is built.
 */
type File = () => Promise<{ default: Readonly<Record<string, HelpText>> }>

/**
 * Turns one file and its titles into map entries. The key serves twice, as the topic's name and as
 * the property read from the file's default export: scoreusehelp loads the activity file and takes
 * default.scoreusehelp. A key that the file lacks gives undefined, not an error. Topics of the
 * same file share its module, and a key listed twice would keep only the later entry.
 */
const file = (load: File, titles: Readonly<Record<string, string>>): [string, Topic][] =>
  Object.entries(titles).map(([key, title]) => [
    key,
    { title, load: async () => (await load()).default[key] },
  ])

/** Every topic by its key. The texts are fetched file by file, when one of them is opened. */
export const topics: ReadonlyMap<string, Topic> = new Map<string, Topic>([
  ...file(() => import('./numbers'), {
    ssqhelp: '双色球玩法说明',
    superlottohelp: '千万大乐透玩法说明',
    '3Dhelp': '3D玩法说明',
    P3help: '排列3玩法说明',
    P5help: '排列5玩法说明',
    P7help: '七星彩玩法说明',
    '7LChelp': '七乐彩玩法说明',
    gdsyyhelp: '广东11选5玩法说明',
  }),
  ...file(() => import('./quick'), {
    sschelp: '时时彩玩法说明',
    gxk3help: '广西快3玩法说明',
    nmk3help: '内蒙快3玩法说明',
    jsk3help: '江苏快3玩法说明',
    hbk3help: '湖北快3玩法说明',
    tjsyyhelp: '开心11选5玩法说明',
    syyhelp: '十一运夺金玩法说明',
    xjsyyhelp: '11选5玩法说明',
    kuaileshifenhelp: '快乐十分玩法说明',
  }),
  ...file(() => import('./jingcai'), {
    sportterywdlhelp: '竞彩足球玩法说明',
    sportteryscorehelp: '竞彩比分玩法说明',
    sportterytotalgoalshelp: '竞彩足球总进球说明',
    sportteryhalffullhelp: '竞彩足球半全场说明',
    sportterysoccermixhelp: '竞彩混合玩法说明',
    sportterybaskethelp: '竞彩篮球玩法说明',
    sportterybasketmixhelp: '竞彩篮球玩法说明',
    jczqjiangjinyouhua: '奖金优化说明',
    danguanpeihelp: '单关配玩法',
    pirrabethelp: 'Pirra推比赛',
    toponehelp: '猜冠军玩法说明',
  }),
  ...file(() => import('./beijing'), {
    wdlhelp: '足球单场玩法说明',
    scorehelp: '单场比分玩法说明',
    totalgoalshelp: '单场总进球玩法',
    bjwlhelp: '单场胜负过关玩法',
  }),
  ...file(() => import('./pools'), {
    totohelp: '足球14场玩法说明',
    ninetotohelp: '足球任选9玩法说明',
  }),
  ...file(() => import('./payment'), {
    qqsdkzhifu: 'QQ钱包充值说明',
    weixinsdkzhifu: '微信充值说明',
    zhifubaowapzhifu: '支付宝网页充值说明',
    zhifubaosdkzhifu: '支付宝充值说明',
    huajiansdkzhifu: '信用卡充值说明',
    phonecardhelp: '话费卡充值帮助',
    yuyinzhifu: '银联语音支付说明',
    tikuanshuoming: '提款说明',
    usermobile: '手机绑定',
  }),
  ...file(() => import('./community'), {
    shaidantanshuoming: '晒单坛说明',
    luntanguize: '论坛规则',
  }),
  ...file(() => import('./activity'), {
    jifenwangunqiushuoming: '积分玩滚球规则',
    jifenduihuanhelp: '积分兑换时段详情',
    scoreusehelp: '积分抵用购彩规则',
    xinrenchongzhilibaoshuoming: '新人礼规则说明',
    shareluckshuoming: '幸运树挂方案说明',
    bonusineachpersonhelp: '奖金你有份说明',
    worldcupchuangguanhelp: '世界杯闯关活动说明',
    baozhuangoumaiguizhe: '包赚购买规则',
    baozhuanshuoming: 'Zorvik平台买到赚活动规则',
    zorvikmoxingshuoming: 'Zorvik模型说明',
    pirrasailshuoming: 'Pirra夺宝',
    guapirrashuoming: '找Pirra刮图游戏规则',
  }),
  ['jiejuefangan', { title: '解决方案' }],
  ['bankbindinfo', { title: '银行卡信息' }],
  ['zhanneisixin', { title: 'Quelra私信' }],
  ['kechupiaocaizhong', { title: '可出票彩种' }],
  ['tijiaocaidianxiangqing', { title: '提交彩店详情' }],
  ['netless', { title: '未连接到互联网' }],
])
