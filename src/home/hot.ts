/*
 * Turns the servers' one hot item into what the middle cell of the lottery grid draws and does on
 * a tap. toHot chooses by kind and leaves paid posts to paid; a kind outside its cases gives
 * undefined, as does a paid item without a post kind.
 */
import { priceText } from '@/rules/money'
import { openLink } from '@/shell/native/webview'
import type { HotInfo } from './api'
import { countHome, toEntity, toLottery, toUserBoards } from './links'

/** What the middle of the lottery grid shows, and where it leads. */
interface Hot {
  open: () => unknown
  /** Fills the cell, with the title along its bottom. */
  picture?: string
  avatar?: string
  titles: readonly string[]
  note?: string
}

const short = (name = '') => name.slice(0, 3)

export function openGame(url: string) {
  countHome('点击推荐游戏')
  openLink(url)
}

function paid({ paid, id, picture, price, title, teams }: HotInfo): Hot | undefined {
  if (!paid) return undefined
  const shown = { open: () => toEntity(paid, id, true), avatar: picture }
  if (paid !== 'match_note') return { ...shown, titles: [title], note: priceText(price) }
  // Team names are cut to three characters to fit: "ABCDE" and "FG" become "ABCvsFG". The note's
  // own title moves behind the price.
  return { ...shown, titles: [teams.map(short).join('vs')], note: `${priceText(price)} ${title}` }
}

/**
 * Building the cell counts nothing; that happens inside open, on the tap.
 */
export function toHot(hot: HotInfo): Hot | undefined {
  const { id, url, picture, name, teams, gain } = hot
  switch (hot.kind) {
    case 'game':
      return { open: () => openGame(url), picture, titles: [name] }
    case 'match':
      return { open: () => toLottery('SportteryOne'), titles: teams, note: '猜一场' }
    case 'wager':
      return { open: () => toEntity('wager', id), avatar: picture, titles: [name], note: `回报${gain}倍选单` }
    case 'user':
      return { open: toUserBoards, avatar: picture, titles: [name], note: 'Quelra周冠之榜' }
    case 'fee':
      return paid(hot)
  }
}
