import { readPosts } from '@/posts/post'
import { list, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { askPath, channel, user } from '@/shell/requests/request'
import { infoOf } from './api'

const readModule = (it: Wire<'id' | 'title' | 'type'>) => ({
  id: text(it.id),
  title: text(it.title),
  /** What is in it. */
  type: text(it.type),
})
/** A part of the community that has a list of its own. */
export type Module = ReturnType<typeof readModule>
export const getModules = () =>
  askPath('/sns/entity/modulelist/', {}, (it: Many<WireOf<typeof readModule>>) => list(it, readModule), {
    unwrap: infoOf,
  })
export const getModuleItems = ({ id, type }: Module, p: number, n: number) =>
  askPath('/sns/entity/recommendlist/', { id, type, p, n, ...channel(), ...user() }, readPosts)
