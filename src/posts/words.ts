import {
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'

/** Money that the asker of a talk offers for a good answer. */
export interface Bounty {
  state: 'running' | 'paying' | 'over'
  /** Anyone may answer, not only who follows the asker. */
  readonly isPublic: boolean
  /** Yuan. */
  readonly price: string
  /** When it is over, by this phone's clock. */
  readonly endsAt: number
  /** Who got it: one user, or several. None until somebody has. */
  readonly winner: string
  readonly winners: number
}
const STATES = [undefined, 'running', 'paying', 'over'] as const

type Offered = 'status' | 'target' | 'price' | 'count_down'
export function readBounty(
  it: Wire<Offered | `prize_${'status' | 'user_name' | 'user_num'}`>,
): Bounty | undefined {
  const state = STATES[number(it.status) ?? 0]
  if (!state) return undefined
  // 1 stands for one winner, 2 for several.
  const outcome = number(it.prize_status) ?? 0
  return {
    state,
    isPublic: number(it.target) === 1,
    price: text(it.price),
    endsAt: Date.now() + Math.max(0, Math.trunc(number(it.count_down) ?? 0)) * 1000,
    winner: outcome === 1 ? text(it.prize_user_name) : '',
    winners: outcome === 2 ? (number(it.prize_user_num) ?? 0) : outcome === 1 ? 1 : 0,
  }
}

/** What a user has written himself. */
export interface Words {
  /** Only questions have one. */
  readonly title: string
  readonly text: string
  /** There is more of the text on its own page. */
  readonly isCut: boolean
  /** Their addresses have a query already, see `sized`. */
  readonly pictures: readonly string[]
  readonly bounty: Bounty | undefined
  /** Its part in a talk: the first post, or an answer to that. */
  readonly part: 'question' | 'answer' | undefined
  /** As the shell's editor has made it; empty for what is told by text and pictures. */
  readonly markup: string
}
const PARTS = [undefined, 'question', 'answer', 'answer'] as const
const PLAIN_ANSWER = 2

type Written = 'weibo_title' | 'title' | 'show_more' | 'weibo_type' | 'content'
export function readWords(
  it: Wire<Written> & { readonly img_list?: Many<Raw>; readonly bounty?: Maybe<WireOf<typeof readBounty>> },
): Words {
  const type = number(it.weibo_type) ?? 0
  const plain = text(it.title)
  const pictures = list(it.img_list, text)
  const isPlain = type === PLAIN_ANSWER && (plain !== '' || pictures.length > 0)
  return {
    title: text(it.weibo_title),
    text: plain,
    isCut: it.show_more === 'Y',
    pictures,
    bounty: one(it.bounty, readBounty),
    part: PARTS[type],
    markup: isPlain ? '' : text(it.content),
  }
}
