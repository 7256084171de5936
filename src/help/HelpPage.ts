import home from '@/home/HomeTab'
import { gotoHome } from '@/shell/pages/Main'
import { native } from '@/shell/native/native'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { gotoNetless } from '@/shell/native/webview'
import { tellMissing } from '@/shell/requests/connection'
import { topics } from './topics'
import type { HelpText } from './topics/text'
import HelpPageView from './HelpPage.vue'

/** One page for every help text of the app, and for short texts that other pages want read. */
export class HelpPage extends Page {
  readonly pageId = 'help_helppage'
  /** What a caller has to say may be about the user, and one text names his number. */
  override isPersonal = false
  topic = ''
  /** What the page shows, from top to bottom: texts of the app's own form, or a server's markup. */
  parts: readonly (HelpText | string)[] = []

  hasFailed = false

  protected override readonly home: Action = gotoHome

  get title() {
    return topics.get(this.topic)?.title ?? '说明'
  }
  /** A link may name a topic that there isn't any more. */
  get isMissing() {
    return !topics.has(this.topic) && !this.parts.length
  }

  /** Opens the topic `key`; `body` is what the caller has to say under its title, before any fixed text. */
  async setData(key: string, ...body: readonly (HelpText | string)[]) {
    this.show()
    this.topic = key
    this.isPersonal = body.length > 0 || key === 'usermobile'
    this.parts = body
    await this.load()
  }
  async load() {
    const { topic, parts } = this
    this.hasFailed = false
    const text = await topics
      .get(topic)
      ?.load?.()
      .catch((reason: unknown) => {
        tellMissing(reason)
        return 'failed' as const
      })
    if (this.topic !== topic) return
    if (text === 'failed') this.hasFailed = true
    else if (text) this.parts = [...parts, text]
  }

  /** Back to the home tab, which asks for its contents again. */
  async gotoHomeRefresh() {
    await gotoHome()
    if (!home.config.isLoading) void home.reload()
  }
  /** The phone's network settings; only the Android shell can open them. */
  gotoShezhi() {
    native.gotoSetting()
  }
  /** The page that tests the connection. */
  gotoNetLess() {
    gotoNetless()
  }
}

export default publishPage('HelppageController', new HelpPage(), HelpPageView)
