import { priceText } from '@/rules/money'
import { openLink } from '@/shell/native/webview'
import type { HotInfo } from './api'
import { count, toEntity, toLottery, toUserBoards } from './links'

/** What the middle of the lottery grid shows, and where it leads. */
export interface Hot {
  open: () => unknown
  /** Fills the cell, with the title along its bottom. */
  picture?: string
  avatar?: string
  title: string
  note?: string
}

const short = (name: string) => name.slice(0, 3)

type Fee = Extract<HotInfo, { type: 'fee' }>['info']
function paid(info: Fee): Hot {
  const { entity_type, entity_id, user_avatar, price } = info
  const shown = { open: () => toEntity(entity_type, entity_id, true), avatar: user_avatar }
  if (entity_type !== 'match_note') return { ...shown, title: info.title, note: `${priceText(price)}` }
  const { home_name, away_name } = info.entity_data
  return {
    ...shown,
    title: `${short(home_name)}vs${short(away_name)}`,
    note: `${priceText(price)} ${info.title}`,
  }
}

export function toHot(hot: HotInfo): Hot | undefined {
  switch (hot.type) {
    case 'game': {
      const { url, pic, nameCn } = hot.info
      return { open: () => (count('点击推荐游戏'), openLink(url)), picture: pic, title: nameCn }
    }
    case 'match': {
      const { HomeName, AwayName } = hot.info
      return { open: () => toLottery('SportteryOne'), title: `${HomeName} VS ${AwayName}`, note: '猜一场' }
    }
    case 'wager': {
      const { id, avatar, UserName } = hot.info
      return {
        open: () => toEntity('wager', id),
        avatar,
        title: UserName,
        note: `回报${hot.info.return}倍选单`,
      }
    }
    case 'user':
      return { open: toUserBoards, avatar: hot.info.avatar, title: hot.info.UserName, note: 'Quelra周冠之榜' }
    case 'fee':
      return paid(hot.info)
  }
}
