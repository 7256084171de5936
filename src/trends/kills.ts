import type { Numeric } from '@/shell/requests/values'
import type { Check, Kill, KilledDraw, KillReply } from './api'

/** How what an expert ruled out came off. */
export type Verdict = 'open' | 'right' | 'wrong'
const verdicts = new Map<string, Verdict>([
  ['1', 'right'],
  ['2', 'wrong'],
])
const verdictOf = (check?: Check) => verdicts.get(String(check)) ?? 'open'

export interface Killed {
  readonly number: string
  readonly verdict: Verdict
}

/** What an expert ruled out for a draw. */
function read({ Num, n, Check }: Kill, isDrawn: boolean): readonly Killed[] {
  const killed = Num ?? n ?? []
  if (typeof killed !== 'object') return [{ number: String(killed), verdict: verdictOf(Check) }]
  return killed.map(([number, check]) => {
    const verdict = verdictOf(check)
    // Those of a draw to come may be marked as right already.
    return { number: String(number), verdict: verdict === 'right' && !isDrawn ? 'open' : verdict }
  })
}

export interface KillDraw {
  readonly issue: string
  /** By expert. */
  readonly cells: readonly (readonly Killed[])[]
}
export interface KillRecord {
  readonly issue: string
  readonly experts: readonly {
    readonly id: string
    readonly name: string
    /** His forecast for the coming draw, if it is published. */
    readonly article: string
    readonly user: string
  }[]
  readonly draws: readonly KillDraw[]
}

const killsOf = ({ KillNum, kn }: KilledDraw) => KillNum ?? kn ?? []
const text = (value?: Numeric) => String(value ?? '')

/** The experts of the newest draw, with all that they ruled out. */
export function readKills(reply: KillReply, issueOf: (no: string) => string): KillRecord {
  const { lotteryNo, killData, expertList = {}, news = {} } = reply
  const experts = (killData[0] ? killsOf(killData[0]) : []).map(({ id }) => String(id))
  return {
    issue: issueOf(text(lotteryNo)),
    experts: experts.map(id => ({
      id,
      name: expertList[id] ?? '',
      article: text(news[id]?.news_id),
      user: text(news[id]?.user_id),
    })),
    draws: killData.map(draw => {
      const kills = new Map(killsOf(draw).map(kill => [String(kill.id), kill]))
      const isDrawn = Boolean(draw.LotteryResult ?? draw.r)
      return {
        issue: issueOf(text(draw.id)),
        cells: experts.map(id => {
          const kill = kills.get(id)
          return kill ? read(kill, isDrawn) : []
        }),
      }
    }),
  }
}
