import { pushPage } from './PushSwitches'

/** What happens in the matches that the user follows. */
export default pushPage('ScorePushSetController', {
  pageId: 'user_scorepushset',
  title: '比分直播提醒',
  log: 'xiaoxituisong_bifen',
  about: [
    '开通后，您关注的足球比赛即可接收到开赛、进球、红牌、赛果的消息提醒；',
    '您关注的篮球比赛可接收到开赛、半场赛果、全场赛果的消息提醒。',
  ],
  switches: [{ name: '比分直播消息提醒', event: ['live_score_type', '1'] }],
})
