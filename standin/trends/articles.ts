import { getNameByType } from '../../src/lotteries/lotteries'
import { shelfOf } from '../posts/shelf'
import type { World } from '../world'
import type { Draw } from '../world/draws'
import type { User } from '../world/users'
import { hasWritten } from './forecasters'

/** What an expert has written on a draw; its number tells who, and on which one. */
export function articleOn(draw: Draw, expert: User, world: World) {
  if (!hasWritten(expert, draw, world)) return ''
  const id = `${draw.lottery === 'SSQ' ? 81 : 82}${expert.id}${draw.no}`
  const title = `${getNameByType(draw.lottery)}第${draw.no}期：围码与杀号`
  return shelfOf(world).article(id, expert, { title, brief: title, img: '/pictures/news-2.svg' }).id
}
