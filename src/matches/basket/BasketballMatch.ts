import { feeds, type BasketballEvent } from '@/scores/live'
import { basketballStatus } from '@/readers/status'
import { Loader } from '@/shell/requests/Loader'
import { is, isThere } from '@/shell/requests/values'
import { filled, marketValue } from '../figures'
import { ShownMatch, type Comparison, type Summary } from '../ShownMatch'
import { getHead, getTeamRanks, type BasketHead, type QuarterPoints } from './api'

const QUARTERS = ['第一节', '第二节', '第三节', '第四节'] as const

function quarterRows(points: QuarterPoints): Comparison[] {
  const row = (name: string, quarter: 1 | 2 | 3 | 4 | 5) => ({
    name,
    first: String(points[`away${quarter}`] ?? ''),
    second: String(points[`home${quarter}`] ?? ''),
  })
  const hasOvertime = Number(points.away5) > 0 && Number(points.home5) > 0
  return [
    ...QUARTERS.map((name, at) => row(name, (at + 1) as 1 | 2 | 3 | 4)),
    ...(hasOvertime ? [row('加时赛', 5)] : []),
  ]
}

/** A basketball match. The guests stand first. */
export class BasketballMatch extends ShownMatch {
  head: BasketHead | undefined
  /** The period and its clock, as they were told last. */
  private clock = ''
  /** The points of the present period, as they were told last. */
  private points = ''

  get hasBegun() {
    return this.head && !is(this.head.Status, 0)
  }
  get startTime() {
    return this.head?.startTime ?? ''
  }
  override get mayOpen() {
    return this.head?.isMore === 'Y'
  }

  get summary(): Summary | undefined {
    const { head, clock } = this
    if (!head) return undefined
    const points = [head.AwayGoals, head.HomeGoals]
    const hasScore = points.every(isThere)
    const time = head.BeginTimeCn ?? ''
    return {
      title: head.LeagueCnName ?? '',
      time: hasScore ? time : '',
      teams: [
        { name: head.aName, notes: [marketValue(head.awayPrice, '$'), head.aRank ?? ''] },
        { name: head.hName, notes: [head.hRank ?? '', marketValue(head.homePrice, '$')] },
      ],
      centre: hasScore ? points.join('-') : time,
      hasScore,
      state: clock,
    }
  }

  protected async load() {
    const reply = await this.heading.load(getHead(this.id), { busy: this.head ? 'none' : 'bar' })
    if (!reply?.ok || !reply.info) return
    this.head = reply.info
    // The quarters go on, too.
    if (this.comparisons) void this.loadComparisons()
  }

  protected listen(catchUp: () => void) {
    // What the clock showed when nobody listened is over.
    const begin = () => void (this.clock = '')
    begin()
    return feeds.basketball.follow(
      event => {
        if (is(event.data.match_id, this.id)) this.hear(event)
      },
      () => {
        begin()
        catchUp()
      },
    )
  }
  /** What is told are the points of one period: the servers know the whole score. */
  private hear({ raw, data }: BasketballEvent) {
    if (raw === 'match_state') {
      this.clock = basketballStatus(data.status, data.time)
      return
    }
    const points = [data.status, data.away, data.home].join()
    if (points === this.points) return
    this.points = points
    void this.ask()
  }

  protected async compare(loader: Loader) {
    const reply = await loader.load(getTeamRanks(this.id))
    if (!reply?.ok || !reply.info) return undefined
    const { score, title = '', ...seasons } = reply.info
    const points = filled(score)
    const ranks = [seasons.cur, seasons.pre, seasons.for].flatMap(row =>
      row ? [{ name: row.name ?? '', first: row.away ?? '', second: row.home ?? '' }] : [],
    )
    return [...(points ? quarterRows(points) : []), { name: title }, ...ranks]
  }
}
