import { relayPost } from '../session/api'
import { goToTab } from '../pages/Main'
import { tip } from '../dialogs/dialogs'
import { parsed } from '../requests/values'

/** The pages that open the shell's editor and want to know what was published. */
const publishers = [
  'LiveFollowController',
  'LiveWeiboRecommendController',
  'LiveWeiboNewController',
  'LiveWeiboBountyController',
  'ShareTalkDetailController',
]

const controller = (alias: string) =>
  (globalThis as unknown as Record<string, Record<string, (...args: unknown[]) => void> | undefined>)[alias]

const UNKNOWN = '没有收到答复，可能已经转发，请到“彩友圈”查看'

type Published = Record<string, string> | undefined

Object.assign(globalThis, {
  /** Called by the shell's editor: relays the post into the circle. */
  async handleTalkPublish(answer: string) {
    const post = parsed(answer) as Published
    if (!post) return
    const { content = '', title = '', id = '', comment_status = '' } = post
    const joins = post.type === 'join_talk'
    const reply = await relayPost({
      content,
      title,
      ...(joins && { type: 'weibo', share: 'circle', id, comment_status }),
    })
    if (reply.ok) tip('已转发')
    else tip(reply.code === undefined ? UNKNOWN : reply.code_str || '转发失败，请重试')
  },

  /** Called by the shell's editor: tells the page that opened it what was published. */
  handleTalkPublishSuccess(success: string, result: string) {
    const alias = publishers.find(name => success === `${name}.richEditorPublishSuccess(data)`)
    const post = parsed(result) as Published
    if (alias && post) controller(alias)?.richEditorPublishSuccess?.(post)
  },

  /** Called by the shell's editor when the user leaves it. */
  handleEditorBack(editType: string) {
    if (editType === 'pub_talk') void goToTab('app_livecircle')
    else controller('ShareTalkDetailController')?.show?.()
  },
})
