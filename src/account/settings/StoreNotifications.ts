import { pushPage } from './PushSwitches'

/** What becomes of tickets that lottery stores have taken. */
export default pushPage('HitPushSetController', {
  pageId: 'user_hitpushset',
  title: '提交彩店提醒',
  log: 'xiaoxituisong_zhongjiang',
  switches: [
    { name: '中奖提醒', note: '被接单方案中奖后发送', event: ['prize_dispatch', 'ruvo'] },
    { name: '彩店抢单提醒', note: '方案被彩店抢单后发送', event: ['lottery_shop', 'take'] },
    { name: '彩店接单提醒', note: '方案被彩店接单后发送', event: ['lottery_shop', 'receive'] },
    { name: '彩店拒单提醒', note: '方案被彩店拒绝接单后发送', event: ['lottery_shop', 'refuse'] },
    { name: '添加预存提醒', note: '彩店预存款成功添加后发送', event: ['lottery_shop', 'deposite'] },
    { name: '提取预存提醒', note: '提取彩店预存成功后发送', event: ['lottery_shop', 'draw'] },
    {
      name: '提取预存撤销提醒',
      note: '彩店的提取预存订单被撤销后发送',
      event: ['lottery_shop', 'cancel_draw'],
    },
  ],
})
