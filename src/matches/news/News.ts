/*
 * Feeds the article list with one match's articles, ten to a page.
 */
import type { Sport } from '@/rules/options'
import type { ShownMatch } from '../ShownMatch'
import { getArticles } from './api'
import { Articles } from './Articles'

const PAGE_SIZE = 10

/** The articles on the match. */
export class News extends Articles {
  constructor(
    readonly match: ShownMatch,
    sport: Sport,
  ) {
    // `this` can't be used before `super` returns, so the closure takes the parameter.
    super(PAGE_SIZE, (page, size) => getArticles(sport, match.id, page, size))
  }

  override refresh() {
    return this.match.refresh()
  }
}
