import { shortIssue, type Drums } from '@/lotteries/lotteries'
import { byName, idOf, list, text, type Many, type Maybe, type Raw, type Wire } from '@/shell/requests/read'

/** How what an expert ruled out came off. */
type Verdict = 'open' | 'right' | 'wrong'
const verdicts = new Map<string, Verdict>([
  ['1', 'right'],
  ['2', 'wrong'],
])
const readVerdict = (check: Raw) => verdicts.get(text(check)) ?? 'open'

interface Killed {
  readonly number: string
  readonly verdict: Verdict
}

/** The kinds with one number and those with two were named by different people. */
type Numbers = Raw | readonly (readonly [number: Raw, check: Raw])[]
type KillWire = Wire<'id' | 'Check'> & { readonly Num?: Numbers; readonly n?: Numbers }
type KilledDrawWire = Wire<'id' | 'LotteryResult' | 'r'> & {
  readonly KillNum?: Many<KillWire>
  readonly kn?: Many<KillWire>
}
export interface KillsWire {
  /** The coming draw. */
  readonly lotteryNo?: Raw
  readonly killData?: Many<KilledDrawWire>
  /** By the expert's id. */
  readonly expertList?: Maybe<Readonly<Record<string, Raw>>>
  readonly news?: Maybe<Readonly<Record<string, Wire<'news_id' | 'user_id'>>>>
}

/** What an expert ruled out for a draw. */
function readKilled({ Num, n, Check }: KillWire, isDrawn: boolean): readonly Killed[] {
  const killed = Num ?? n
  if (typeof killed !== 'object') return [{ number: text(killed), verdict: readVerdict(Check) }]
  return list(killed, ([number, check]) => {
    const verdict = readVerdict(check)
    // Those of a draw to come may be marked as right already.
    return { number: text(number), verdict: verdict === 'right' && !isDrawn ? 'open' : verdict }
  })
}

const readDraw = (draw: KilledDrawWire) => {
  const isDrawn = text(draw.LotteryResult) !== '' || text(draw.r) !== ''
  return {
    no: text(draw.id),
    kills: new Map(
      list(draw.KillNum ?? draw.kn, kill => [text(kill.id), readKilled(kill, isDrawn)] as const),
    ),
  }
}

/** The experts of the newest draw, with all that they ruled out; nothing where there are no draws. */
export function readKills({ lotteryNo, killData, expertList, news }: KillsWire, lottery: Drums) {
  const draws = list(killData, readDraw)
  if (!draws[0]) return undefined
  const experts = [...draws[0].kills.keys()]
  const names = byName(expertList, text)
  const articles = byName(news, it => ({ id: idOf(it.news_id), user: text(it.user_id) }))
  return {
    issue: shortIssue(lottery, text(lotteryNo)),
    experts: experts.map(id => ({
      id,
      name: names[id] ?? '',
      /** His forecast for the coming draw, if it is published. */
      article: articles[id]?.id ?? '',
      user: articles[id]?.user ?? '',
    })),
    draws: draws.map(({ no, kills }) => ({
      issue: shortIssue(lottery, no),
      /** By expert. */
      cells: experts.map(id => kills.get(id) ?? []),
    })),
  }
}
export type KillRecord = Exclude<ReturnType<typeof readKills>, undefined>
