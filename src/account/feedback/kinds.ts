import type { Numeric } from '@/ui/numeric'

/** What can be written to the operators. */
export interface FeedbackKind {
  title: string
  placeholder: string
  /** What the servers call it. */
  type: string
  rType: number
  /** What opening the form is counted as, and sending it. */
  events: readonly [opened: string, sent: string]
  isPageView?: boolean
  takesPictures?: boolean
}

const ask = (what: string, more = '') => `请输入您的${what}（最少5个汉字），${more}感谢您的支持。`
const OPINION = ask('任何意见或疑问')
const MESSAGE = ask('留言内容')

export const feedbackKinds = {
  /** A suggestion or a question. */
  1: {
    title: '提意见',
    placeholder: OPINION,
    type: '',
    rType: 1,
    events: ['tiyijian', 'tiyijian'],
    isPageView: true,
    takesPictures: true,
  },
  /** A complaint about the store that handled a ticket. */
  2: {
    title: '投诉',
    placeholder: ask('投诉内容', '您还可以提供转账、聊天记录和涉投方案截图，'),
    type: 'chaotou',
    rType: 2,
    events: ['tousu', 'tousu'],
    isPageView: true,
    takesPictures: true,
  },
  /** A complaint about what somebody has posted. */
  3: {
    title: '投诉',
    placeholder: ask('投诉内容'),
    type: 'report',
    rType: 3,
    events: ['jubao', 'jubao'],
    takesPictures: true,
  },
  /** A question about an answer. */
  4: {
    title: '追问',
    placeholder: OPINION,
    type: '',
    rType: 4,
    events: ['zhujia', 'zhuijia'],
    takesPictures: true,
  },
  /** A message on the odds products. */
  5: {
    title: '留言',
    placeholder: MESSAGE,
    type: 'pv_analyse',
    rType: 1,
    events: ['fendriliuyan', 'fendriliuyan'],
    isPageView: true,
  },
  /** A message on the other data products. */
  6: {
    title: '留言',
    placeholder: MESSAGE,
    type: 'korrin',
    rType: 6,
    events: ['korrin', 'fendriliuyan'],
    isPageView: true,
  },
} as const satisfies Record<number, FeedbackKind>

/** What the text is about, where the kind needs it. */
export interface FeedbackTarget {
  /** The ticket whose store it is about. */
  pid?: string
  /** The thread that it goes on with. */
  tid?: string
  /** The post, comment, user or group that it is about. */
  entity_type?: string
  entity_id?: Numeric
  entity_user?: string
}
