import { getNameByType } from '../../src/lotteries/lotteries'
import { discussed } from '../discussion/things'
import { communityOf } from '../posts/community'
import type { World } from '../world'
import type { Draw } from '../world/draws'
import type { User } from '../world/users'
import { hasWritten } from './forecasters'

/** What an expert has written on a draw; its number tells who, and on which one. */
export function articleOn(draw: Draw, expert: User, world: World) {
  if (!hasWritten(expert, draw, world)) return ''
  const id = `${draw.lottery === 'SSQ' ? 81 : 82}${expert.id}${draw.no}`
  const { aside } = communityOf(world)
  if (!aside.some(({ shared }) => shared?.id === id)) {
    const title = `${getNameByType(draw.lottery)}第${draw.no}期：围码与杀号`
    const data = { title, brief: title, img: '/pictures/news-2.svg' }
    aside.push(discussed(world, { id, type: 'news', owner: expert, data, likes: new Set() }))
  }
  return id
}
