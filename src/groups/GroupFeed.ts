/*
 * Lists a group's posts page by page and decides what the menu of each one offers. The host
 * supplies the group's id, its info and a loader for actions, and they are read from it whenever a
 * menu is built or used. Deleting asks first and then goes through `takeOut`; expelling asks
 * first, removes the author from the group and resets the host's member list.
 */
import type { Loader } from '@/shell/requests/Loader'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { PagedList } from '@/shell/requests/PagedList'
import { isForAll } from '@/posts/circle/FollowedList'
import type { Post } from '@/posts/post'
import { PostActions, TALK_OPENED, type MenuEntry } from '@/posts/PostActions'
import { agreesToDelete, takeOut } from '@/posts/removal'
import { PAGE_SIZE } from '@/posts/circle/Timeline'
import { deleteFromGroup, getGroupFeed, removeMember, type GroupInfo, type Member } from './api'
import { isLedByUser } from './myGroups'

/** The group that it belongs to. */
interface Host {
  readonly event: string
  readonly id: string
  readonly info: GroupInfo | undefined
  readonly members: PagedList<Member>
  readonly acting: Loader
}

/** What has been posted into a group, and who keeps order there. */
export class GroupFeed extends PagedList<Post> {
  readonly actions: PostActions

  constructor(private readonly host: Host) {
    super({
      size: PAGE_SIZE,
      // Takes `host` from the parameter, because `this.host` is set only once `super` has
      // returned.
      fetch: page => getGroupFeed(host.id, page, PAGE_SIZE),
      idOf: ({ id }) => id,
      keep: isForAll,
      refusal: 'none',
    })
    this.actions = new PostActions({
      event: host.event,
      uncounted: [TALK_OPENED],
      tellsSmallPosts: true,
      get groupId() {
        return host.id
      },
      reload: () => this.refresh(),
      menu: (post, isOwn) => this.menuOf(post, isOwn),
    })
  }

  /** Users take back what is theirs; the group's owner may take out anything, and its author with it. */
  private menuOf(post: Post, isOwn: boolean): MenuEntry[] {
    const { id, info } = this.host
    const remove = {
      text: '删除该动态',
      // A refusal ends it at `&&`, before anything is sent. After consent the request is already
      // under way when `takeOut` gets it.
      run: async () => (await agreesToDelete(post)) && takeOut(this, post, deleteFromGroup(id, post.id)),
    }
    if (isOwn) return [remove]
    // Until the group's info is there, nobody counts as its leader, and other people's posts get
    // an empty menu.
    if (!info || !isLedByUser(info)) return []
    return [remove, { text: '将此人踢出小组', run: () => this.expel(post) }]
  }
  private async expel({ sharer }: Post) {
    const { id, acting, members } = this.host
    // The loader is looked at after the answer, since another action may have begun while the
    // question stood open.
    if (!(await agrees('确认将此人踢出小组？')) || acting.isLoading) return
    const reply = await acting.load(removeMember(id, sharer.id), { busy: 'mask' })
    if (!reply?.ok) return
    // Only the member list is touched; the posts of the expelled person stay in this feed.
    members.reset()
    tip('已将此人踢出小组')
  }
}
