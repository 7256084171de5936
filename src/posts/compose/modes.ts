import type { Subject } from '../kinds'

/** What is written, and to what. */
export interface Composing {
  mode: 'comment' | 'relay' | 'reply' | 'share'
  subject: Subject
  /** The comment that is answered. */
  answered?: { userName: string; text: string }
  /** The group that it is started in; it can't be relayed to. */
  groupId?: string
  /** Runs when it has been sent, wherever the user is by then, with the id of what has come of it, and the text. */
  sent?: (id: string, text: string) => void
  /** Brings it into sight for who has waited for it. */
  reveal?: () => void
  /** Runs a moment later, when it is in the servers' lists, too. */
  listed?: () => void
}

type Event = readonly [id: string, label: string]
interface Mode {
  title: string
  hint: string
  /** What else can be done with the same text, whether it is from the start, and what either is counted as. */
  together?: { text: string; isOn: boolean; on: Event; off: Event }
  /** The servers are asked before it opens whether the user may. */
  asksFirst?: boolean
}

const forwarding: Mode['together'] = {
  text: '转发到彩友圈',
  isOn: true,
  on: ['gouxuanpinglunbingzhuanfa', '勾选评论并转发'],
  off: ['weigouxuanpinglunbingzhuanfa', '未勾选评论并转发'],
}
const commenting: Mode['together'] = {
  text: '同时评论',
  isOn: false,
  on: ['gouxuanzhuanfapingpinglun', '勾选转发并评论'],
  off: ['weigouxuanzhuanfapingpinglun', '未勾选转发并评论'],
}

export const modes: Readonly<Record<Composing['mode'], Mode>> = {
  comment: { title: '评论', hint: '点此输入评论文字……', together: forwarding, asksFirst: true },
  reply: { title: '回复', hint: '点此输入回复文字……', together: forwarding, asksFirst: true },
  relay: { title: '转发', hint: '点此输入分享心得……', together: commenting },
  share: { title: '分享', hint: '点此输入分享心得……' },
}
