import { addComment, publish, relayAndComment } from '../api'
import { modes, type Composing } from './modes'

/** The one request that does all that was chosen; a relay without a word is no comment. */
export function sendWords(
  { mode, subject, answered }: Composing,
  content: string,
  share: string,
  isTogether: boolean,
) {
  const { id, kind } = subject
  if (isTogether && content) {
    return relayAndComment({
      content,
      entity_id: id,
      entity_type: kind,
      share,
      ...(answered && { user_comment: answered.text, user_name: answered.userName }),
    })
  }
  if (modes[mode].asksFirst)
    return addComment({ content, id, type: kind, ...(answered && { user_name: answered.userName }) })
  return publish({ content: content || '转一下', id, type: kind, share })
}
