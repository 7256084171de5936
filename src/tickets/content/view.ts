/** What a place adds to a ticket that it shows, or leaves out of it. Most places only show what is picked. */
export interface TicketView {
  /** Leads from the lottery's name to where it is sold. */
  toLottery?: () => void
  /** Takes the ticket into a post. */
  push?: () => void
  /** Buys the same numbers again. */
  copy?: () => void
  /** Some lotteries are drawn only for tickets of certain channels, and told on the web site otherwise. */
  asksChannel?: boolean
  /** The servers may put a note in place of the matches. */
  showsNote?: boolean
  /** A betting model may keep its picks to itself; who has paid for them sees them all the same. */
  ignoresModel?: boolean
  /** Stands between the results at half and full time, in place of a dash. */
  joint?: string
  /** The seventh number of 7-star is a blue ball. */
  hasBlueSeventh?: boolean
  /** For sale: the heading tells the price and until when. */
  isOffer?: boolean
  /** Nothing below the heading. */
  isClosed?: boolean
}
