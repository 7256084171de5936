import type { Component } from 'vue'
import type { LiveLottery } from '@/lotteries/lotteries'
import type { Sport, SportsOption, SportsPlay } from '@/rules/options'
import type { adSlots } from '@/shell/ads/slots'
import type { Answer } from '@/shell/requests/request'
import type { NumberRules } from '@/ui/fields/keypadRules'
import type { Count } from '../slip/count'
import type { Desk } from '../ticket/makeProject'
import type { Limit, BetTicket } from '../ticket/ticket'
import type { BetMatch } from './match'
import type { MatchBetPage } from './MatchBetPage'
import type { Facet } from './filter'
import type { Listing } from './schedule'

/** One thing that can be bet on a match. */
export interface Play extends SportsPlay {
  /** How many matches a bet can join when one of them is picked in this play. */
  readonly most: number
  /** It can't be bet on one match alone, whatever the schedule says. */
  readonly isNeverSingle?: boolean
}

/** A match with what the user picked of it. */
export interface Picked {
  readonly match: BetMatch
  /** In the order in which the page lists them. */
  readonly options: readonly SportsOption[]
  readonly plays: readonly Play[]
  readonly isBanker: boolean
}

/** Everything in which one match betting page differs from another: four parts, each with one reader. */
export interface BetPlay {
  readonly pageId: string
  readonly sport: Sport
  readonly schedule: ScheduleRules
  readonly slip: SlipRules
  readonly ticket: TicketRules
  readonly look: Look
}

/** Where the matches come from; the page reads it. */
export interface ScheduleRules {
  /** Asks for the matches on sale now, or for those of an issue. */
  readonly get: (issue?: string) => Answer<Listing>
  /**
   * What a visit does with a list that is there: it is loaded anew unless it `stays`. With the user's picks it
   * stays as long as the page is open, or for the whole run until it is out of date: when a sale has ended, or
   * when the betting day is over.
   */
  readonly stays?: 'open' | 'untilSaleEnds' | 'untilNoon'
  /** Only the matches that a filter lets through are asked whether their sale has ended. */
  readonly overlooksHidden?: boolean
  /** Brings only new odds to a list, so that the picks can stay, as long as it `isDue`. */
  readonly renew?: {
    readonly isDue: (listing: Listing) => boolean
    readonly get: (listing: Listing) => Answer<Listing>
  }
}

/** How picks are counted and joined; `Slip` reads it. */
export interface SlipRules {
  readonly plays: readonly Play[]
  /** All options as the slip and the ticket list them, where that isn't the order of the plays. */
  readonly order?: readonly SportsOption[]
  /** Two matches that can't be on one ticket: a pick of the one drops those of the other. */
  readonly excludes?: (one: BetMatch, other: BetMatch) => boolean
  /** How few matches make a ticket; without it one if all its picks can be bet alone, and else two. */
  readonly fewest?: number
  /** There can be bankers only among more matches than these. */
  readonly bankersAbove?: number
  /** The pass types that the lottery knows. */
  readonly passes: readonly string[]
  readonly count: (picked: readonly Picked[], passes: readonly string[]) => Count
  /** What the multiple may be with these picks; from 1 to 50000 if not given. */
  readonly multiple?: (picked: () => readonly Picked[]) => NumberRules
}

/** What a ticket is called and how it is made; `writeTicket` and `saveTicket` read it. */
export interface TicketRules {
  readonly LotteryType: string
  /** The lottery's name, for the user. */
  readonly LotteryTypeStr: string
  /** A ticket that keeps to one play is one of that play alone, instead of the page's own lottery type. */
  readonly splitsByPlay?: boolean
  /** Its tickets list the options of a match by their codes, whatever the slip does. */
  readonly inCodeOrder?: boolean
  /** What stands in its tickets between a match and its picks, and between two matches, if not ":" and ";". */
  readonly marks?: readonly [within: string, between: string]
  /** The manner of a ticket with singles. */
  readonly singleManner?: number
  /** What else its tickets tell, or tell otherwise. */
  readonly terms?: (picked: readonly Picked[]) => Partial<BetTicket>
  /** Why it refuses a ticket, and what its tickets are sent with, where that isn't as usual. */
  readonly limits?: readonly Limit[]
  readonly desk?: Desk<BetTicket>
}

/** How the page is drawn, named and counted; its views read it. */
export interface Look {
  /** The title's first tab. */
  readonly tab: string
  /** The tabs beside it. */
  readonly sides?: (page: MatchBetPage) => readonly Side[]
  /** The menu under the title, and whether this page's own entry in it starts anew. */
  readonly links?: readonly PlayLink[]
  readonly reloadsOnOwnLink?: boolean
  readonly keys: BetKeys
  /** Its matches are of other sports, too, and each tells of which. */
  readonly hasManySports?: boolean
  /** Covers the page with a word while the schedule is on its way. */
  readonly tellsLoading?: boolean
  /** Tells once that pulling the list down clears the picks. */
  readonly hintsClear?: boolean
  /** Lists the matches in place of the days; gets the page. */
  readonly list?: Component
  /** Draws a match; gets the page and the match. */
  readonly row: Component
  /** About how high that is. */
  readonly rowHeight: number
  /** What an option is called in the slip and in a grid, where that isn't just its label: "主-1胜". */
  readonly label?: (match: BetMatch, option: SportsOption) => string
  /** What can be narrowed: in a panel by these facets, or on a page of its own. */
  readonly filter?: readonly Facet[] | ((page: MatchBetPage) => unknown)
  /** An advertisement above the first match, or one that stands in for the missing banner of the list. */
  readonly ad?: keyof typeof adSlots
  readonly banner?: keyof typeof adSlots
  /** How many matches of a day are over, with the way to their results. */
  readonly tellsEnded?: boolean
  /** Stands where the bet bar will be until there are enough picks. */
  readonly hint?: string
  /** Stands in the place of the bet bar, where a ticket is finished on another page; gets the page. */
  readonly bar?: Component
  readonly prizeName?: string
  /** Says nothing when the prize range is asked for without a pass type. */
  readonly quietPrizes?: boolean
  /** From 10000 yuan on the top prize is told in whole yuan. */
  readonly roundsPrize?: boolean
}

/** What a page is called by the statistics, and where its menu leads. */
export interface BetKeys {
  /** Taps are counted under this name. */
  readonly event: string
  readonly view: string
  /** A tap on a match's data. */
  readonly data: string
  /** A filter is confirmed; not counted without it. */
  readonly filter?: string
  /** A look at the pass types and at the picks in the sheet; not counted without them. */
  readonly panes?: readonly [passes: string, picked: string]
  /** A look at the prizes is counted in the sheet, too. */
  readonly prizesInSheet?: boolean
  /** Rows lead to what others say of the match. */
  readonly notes?: boolean
  readonly help: string
  readonly helpView: string
  /** The user's tickets that "我的投注" lists. */
  readonly records: string
  /** The lottery whose last days the menu shows, and what a tap on one is counted as. */
  readonly past: string
  readonly pastEvent: string
  /** These days are issues, which have a number. */
  readonly hasIssues?: boolean
  /** Their heading in the menu leads nowhere; else it opens the newest of them. */
  readonly isHeadPlain?: boolean
  /** The lottery whose live scores the menu leads to, if there are any. */
  readonly scores?: LiveLottery
}

/** One entry of the menu under the title, which leads from play to play, or from issue to issue. */
export interface PlayLink {
  readonly name: string
  readonly pageId?: string
  /** It leads to what is shown already; if not given, that follows from the page's id. */
  readonly isCurrent?: boolean
  /** Nothing can be bet there yet. */
  readonly isOff?: boolean
  readonly open: () => unknown
}

/** What stands in a tab beside the list of matches. It lives as long as its page. */
export interface Side {
  readonly name: string
  /** What a look at it is counted as. */
  readonly event: string
  /** Draws it; gets the `side`, and whether it is `shown` just now. */
  readonly pane: Component
  /** Begins anew: the page was opened again. */
  reset(): void
}

/** Of what sport a match is; nothing where there is nothing to read about it. */
export const sportOf = (match: BetMatch, { sport, look }: BetPlay) =>
  look.hasManySports ? match.sport.known : sport

/** Whether the user chooses how the matches are joined; only then he sets bankers beside it. */
export const hasPasses = ({ passes }: SlipRules) => passes.length > 1
