import { config } from '@/shell/config'
import '@/shell/native/editor'
import { hasAndroidShell, native } from '@/shell/native/native'
import { absolute } from '@/shell/native/webview'
import { requireMobile, session } from '@/shell/session/session'

/** Talks are written in an editor that only the Android shell has. */
export const hasEditor = hasAndroidShell

/** Writes a talk, or an answer to one; the controller named `publisher` is told when it has been published. */
export const openRichEditor = (publisher: string, talk = '') =>
  requireMobile(() => {
    native.RichEditor(
      session.access_token,
      'weibo',
      talk,
      talk ? 'join_talk' : 'pub_talk',
      'method=vd.album.user.upload',
      absolute(`${config.RuvoSite}/user/entity/talk/`),
      `${publisher}.richEditorPublishSuccess(data)`,
    )
  })
