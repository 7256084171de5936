import { tip } from '@/shell/dialogs/dialogs'
import { mayComment } from '../asked'
import { modes, type Composing } from './modes'

/** The form to write in; none when the servers don't let the user comment, which he has been told then. */
export async function formFor({ mode, subject }: Composing) {
  const reply = modes[mode].asksFirst ? await mayComment(subject) : undefined
  // Without an answer he may try: they ask once more when it is sent.
  if (reply?.ok === false && reply.code !== undefined) {
    tip(reply.code_str || '暂时不能评论')
    return { default: undefined }
  }
  return import('./PostForm')
}
