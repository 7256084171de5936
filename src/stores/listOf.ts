import { PagedList } from '@/shell/requests/PagedList'
import type { Answer } from '@/shell/requests/request'
import type { Rows } from './api'

/** A list as the store network gives it: refusals show in the list alone, and an empty page is its end. */
export const listOf = <Info extends Rows<unknown>>(
  fetch: (page: number) => Answer<Info>,
  /** Given where a short page is the last already. */
  size?: number,
) =>
  new PagedList<Info['rows'][number], Info>({
    refusal: 'none',
    rows: ({ rows }) => rows,
    fetch,
    size,
  })
