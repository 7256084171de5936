import { callPath, user } from '@/shell/requests/request'
import type { Flag, Numeric } from '@/shell/requests/values'

/** What somebody has written on a match. Its flags count only as numbers. */
export interface Article {
  id: Numeric
  type: string
  user_id: Numeric
  user_name: string
  user_avatar?: string
  /** Tells what is paid for; empty for free articles. */
  buy_info?: string
  title: string
  brief?: string
  img?: readonly string[]
  create_time?: string
  is_buy?: Numeric
  is_like?: Flag
  like_num?: Numeric
  is_open?: Numeric
  close_comment?: Numeric
  comment_num?: Numeric
  forward_num?: Numeric
}
export type NewsOf = 'soccer' | 'basketball'
const SPORTS = { soccer: 1, basketball: 8 }

export const getArticles = (sport: NewsOf, match_id: string, p: number, n: number) =>
  callPath<readonly Article[]>(`/${sport}/news/getlist`, {
    sport_id: SPORTS[sport],
    match_id,
    p,
    n,
    ...user(),
  })
