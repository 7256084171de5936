import { pushPage } from './PushSwitches'

/** The draws of the lotteries. */
export default pushPage('ResultPushSetController', {
  pageId: 'user_resultpushset',
  title: '开奖彩果提醒',
  log: 'xiaoxituisong_kaijiang',
  about: ['免费成功订阅后，即可第一时间自动收到官方开奖消息通知。'],
  switches: [
    { name: '双色球', note: '每周二、四、日，21:30左右通知', event: ['prize_result', 'SSQ'] },
    { name: '大乐透', note: '每周一、三、六，20:30左右通知', event: ['prize_result', 'SuperLotto'] },
    { name: '3D', note: '每天20:30通知，包括试机号提醒', event: ['prize_result', '3D'] },
    { name: '七星彩', note: '每周二、五、日，20:30左右通知', event: ['prize_result', 'P7'] },
    { name: '排列3', note: '每天20:30左右通知', event: ['prize_result', 'P3'] },
    { name: '排列5', note: '每天20:30左右通知', event: ['prize_result', 'P5'] },
    { name: '七乐彩', note: '每周一、三、五，21:30左右通知', event: ['prize_result', '7LC'] },
    { name: '足彩', note: '每期官方开奖后第一时间通知', event: ['prize_result', 'ToTo'] },
  ],
})
