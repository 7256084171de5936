/*
 * Help for two football pools, sharing the sentences on closing time and on which score counts.
 * The table of bets is worked out when the module loads, and the other texts are fixed.
 */
import { computeCombineNum } from '@/rules/combinations'
import type { HelpText } from './text'

const closing = '每期的截止时间写在选号页上方，一般在第一场比赛开赛之前。截止后不能再买，也不能改。'
const results = '以90分钟（含伤停补时）的比分为准，加时赛和点球大战不算。比赛取消时，这场的任何选项都算猜中。'

export default {
  totohelp: {
    怎么选: [
      '猜一期里全部14场比赛，主队胜选3，平选1，负选0，每注2元。',
      '每场可以选一到三个结果。注数是各场所选个数相乘：两场各选两个结果，其余选一个，就是4注8元。',
    ],
    截止: [closing],
    奖级: [
      {
        head: ['奖级', '中奖条件', '单注奖金'],
        rows: [
          ['一等奖', '猜中全部14场', '浮动'],
          ['二等奖', '猜中其中13场', '浮动'],
        ],
      },
      '奖金由当期销量、奖池和中奖注数决定，单注最高500万元。',
      { note: results },
    ],
  },

  ninetotohelp: {
    怎么选: [
      '从一期的14场里至少选9场，主队胜选3，平选1，负选0，每注2元。',
      '多于9场时，每9场组成一注。每场只选一个结果时：',
      {
        head: ['选几场', '注数', '金额'],
        rows: [9, 10, 11, 12, 13, 14].map(matches => {
          // Each bet is one choice of 9 among the matches: 10 matches give 10 bets and 20 yuan, 14
          // give 2002 bets and 4004 yuan.
          const bets = computeCombineNum(matches, 9)
          return [`${matches}场`, `${bets}注`, bets * 2]
        }),
      },
    ],
    胆: ['多于9场时可以设胆。每一注都有设为胆的比赛，注数因此变少，但胆猜错就不中奖。'],
    截止: [closing],
    奖金: [
      '只有一个奖级：一注的9场全部猜中。奖金由当期销量、奖池和中奖注数决定，单注最高500万元。',
      { note: results },
    ],
  },
} satisfies Record<string, HelpText>
