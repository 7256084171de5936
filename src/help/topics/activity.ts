/*
 * Holds the fixed texts for activities, points and guaranteed plans, each under its topic key and
 * split into headings with blocks below them. Nearly all of it is plain data; only the examples of
 * the guaranteed plan are calculated, once, when the module is first loaded. The topic index picks
 * a text out of the default export by key, and the help page shows it below whatever its caller
 * had to say.
 */
import { gotoHome } from '@/shell/pages/Main'
import type { Block, HelpText } from './text'

const CURRENT = { note: '每期活动的时间和数量可能调整，以活动页公布的为准。' }

/** A guaranteed plan that stops with its first profit; what it lacks at the end is paid back. */
function planExample(...periods: readonly (readonly [spent: number, won: number])[]): readonly Block[] {
  // The running total lives outside the callback, so the rows have to be built in order and before
  // the result below is worded.
  let balance = 0
  const rows = periods.map(([spent, won], index) => {
    balance += won - spent
    return [`第${index + 1}期`, `${spent}元`, `${won}元`, `${balance}元`]
  })
  // A balance of 0 counts as no loss, so nothing is paid back. The periods 100/0, 100/60 and
  // 200/150 run through -100 and -140 to -190, and the minus sign turns that into 190 for the
  // text.
  const result =
    balance >= 0
      ? `盈利${balance}元，计划停止，不用赔付。`
      : `计划结束仍亏${-balance}元，平台赔付${-balance}元。`
  // The periods are taken as given: none is cut off after a profit, so the caller has to end the
  // list with the first one that brings the balance above zero.
  return [{ head: ['期次', '投入', '奖金', '累计盈亏'], rows }, result]
}

/**
 * Two topic keys share this one object, so a change here shows under both. The first example ends
 * at 140 in profit, the second with 190 paid back and the third with 400.
 */
const guaranteed: HelpText = {
  规则: [
    {
      steps: [
        '包赚计划按选定的模型分几期购彩，每期投入和总期数在购买时写明。',
        '哪一期结束时累计盈利，计划就停止，奖金全部归您。',
        '最后一期结束后仍然亏损，平台赔付亏损的部分。赔付以彩金发放，可以在“我的包赚计划”里兑换。',
        '计划开始执行以后不能停止。开始之前可以手工停止，没有花掉的钱退回余额。',
      ],
    },
  ],
  例一: planExample([100, 0], [100, 60], [200, 480]),
  例二: planExample([100, 0], [100, 60], [200, 150]),
  例三: planExample([100, 0], [100, 0], [200, 0]),
}

/**
 * The keys must match those that the topic index lists for this file. They are looked up as plain
 * strings at run time, so the compiler doesn't notice a key that is renamed on one side only.
 */
export default {
  jifenwangunqiushuoming: {
    '': [
      {
        steps: [
          '比赛进行中用积分竞猜，赔率随比赛变化，以提交时显示的为准。比赛结束后，猜中按赔率返还积分，猜错扣除所用的积分。',
          '进球、红牌或点球发生时会暂停竞猜，正在提交的竞猜可能不被接受，积分原样退回。',
        ],
      },
    ],
  },
  jifenduihuanhelp: {
    '': [
      {
        head: ['时段', '份数', '每份彩金'],
        rows: [
          ['10:00—12:00', '200份', 2],
          ['14:00—16:00', '200份', 2],
          ['20:00—22:00', '100份', 5],
        ],
      },
      '每个时段先到先得，每人每天限兑一份。',
      CURRENT,
    ],
  },
  scoreusehelp: {
    '': [
      {
        steps: [
          '购彩付款时可以用积分抵一部分钱，能抵多少、要用多少积分，付款页会写明。',
          '一个方案只能抵用一次，其余的钱用余额付。',
          '方案没有出票时，抵用的积分退回。',
        ],
      },
      { button: '去买彩首页', isMain: true, tap: async page => (await page.mayLeave(true)) && gotoHome() },
    ],
  },
  xinrenchongzhilibaoshuoming: {
    '': [
      {
        steps: [
          '新注册的用户，绑定手机号并完成实名信息后，第一次充值可以领取新人礼。',
          '新人礼是彩金，用来购彩，不能提款；用彩金中的奖可以提款。',
          '同一个人、同一部手机、同一张银行卡只能领取一次。',
          '彩金在账户里注明了有效期，过期作废。',
        ],
      },
    ],
  },
  shareluckshuoming: {
    '': [
      '把还没开奖的方案挂上幸运树，朋友来浇水，一起等开奖。',
      {
        head: ['第几次挂', '可以挂的方案'],
        rows: [
          ['第1次', '任何彩种的方案'],
          ['第2—5次', '10元以上的方案'],
          ['第6次起', '20元以上的数字彩方案'],
        ],
      },
      { note: '已经截止、没有出票或挂过的方案不能再挂。' },
    ],
  },
  bonusineachpersonhelp: { 奖金你有份: [] },
  worldcupchuangguanhelp: {
    规则: [
      {
        steps: [
          '世界杯期间每个比赛日为一关，猜当天指定比赛的胜平负。',
          '全部猜中过关，进入下一关；猜错一场，从第一关重新开始。',
          '每关在当天第一场比赛开赛前截止，截止前可以修改。',
        ],
      },
    ],
    奖励: [
      {
        head: ['连过几关', '奖励'],
        rows: [
          ['3关', '300积分'],
          ['5关', '1000积分'],
          ['8关', '5000积分'],
          ['全部', '平分大奖'],
        ],
      },
      CURRENT,
    ],
  },
  baozhuangoumaiguizhe: guaranteed,
  baozhuanshuoming: guaranteed,
  zorvikmoxingshuoming: {
    '什么是模型？': [
      '模型是一套固定的选法，比如“只选主胜赔率在1.50到1.80之间的比赛”。系统用它挑出每天符合条件的比赛。',
    ],
    '统计数字怎么看？': [
      {
        points: [
          '命中率：中奖次数 ÷ 投注次数。',
          '回报率：奖金 ÷ 投入。高于100%是盈利。',
          '最长连错：历史上最多连续多少次没有中奖，用来估计要准备多少本金。',
        ],
      },
    ],
    '过去盈利，以后也会盈利吗？': ['不一定。统计只说明过去，次数越少越不可靠。请用自己能承受的金额购买。'],
    '为什么有时没有投注？': ['当天没有比赛符合模型的条件。一有符合的比赛，计划会自动执行。'],
  },
  pirrasailshuoming: {
    玩法: [
      '用积分让Pirra出海寻宝。一次航行有三段，每段结束时可以带着宝物返航，也可以继续；遇到风暴会失去还没带回的宝物。',
    ],
    宝物: [
      {
        head: ['航段', '宝物', '奖励'],
        rows: [
          ['近海', '铜箱', '所用积分的1.5倍'],
          ['外海', '银箱', '所用积分的4倍'],
          ['宝岛', '金箱', '所用积分的10倍'],
        ],
      },
    ],
    道具: [
      {
        head: ['道具', '作用'],
        rows: [
          ['罗盘', '看清下一段有没有风暴'],
          ['船锚', '挡住一次风暴'],
        ],
      },
      CURRENT,
    ],
  },
  guapirrashuoming: {
    '': [
      '用积分换一张刮图，共5格，刮出的Pirra头像越多，奖励越多。',
      {
        head: ['头像', '奖励'],
        rows: [
          ['5个', '所用积分的50倍'],
          ['4个', '所用积分的10倍'],
          ['3个', '所用积分的3倍'],
          ['2个', '退回所用积分'],
        ],
      },
      CURRENT,
    ],
  },
} satisfies Record<string, HelpText>
