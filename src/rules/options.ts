/** One thing that can be bet on a match. */
export interface SportsOption {
  /** Names it among all options of its sport, and in tickets that mix plays. */
  code: string
  label: string
  /** What it is called in a ticket of its play alone. */
  value: string
  /** What the servers call it when asked for a prize range, if that is something else. */
  prizeValue?: string
}

export interface SportsPlay {
  /** The lottery type of a ticket on this play alone. */
  type: string
  /** In the order in which the schedule lists their odds. */
  options: readonly SportsOption[]
}

const play = (
  type: string,
  ...options: readonly (readonly [code: string, label: string, value: string, prizeValue?: string])[]
): SportsPlay => ({
  type,
  options: options.map(([code, label, value, prizeValue]) => ({ code, label, value, prizeValue })),
})

const codesFrom = (first: number, labels: readonly string[]) =>
  labels.map((label, at) => [String(first + at).padStart(2, '0'), label] as const)

const results = [
  ['胜', '3'],
  ['平', '1'],
  ['负', '0'],
] as const

const scores =
  '1:0 2:0 2:1 3:0 3:1 3:2 4:0 4:1 4:2 5:0 5:1 5:2 胜其他 ' +
  '0:0 1:1 2:2 3:3 平其他 ' +
  '0:1 0:2 1:2 0:3 1:3 2:3 0:4 1:4 2:4 0:5 1:5 2:5 负其他'
const otherScores: Readonly<Record<string, string>> = { 胜其他: '43', 平其他: '44', 负其他: '34' }

/** How far a side wins, in points. */
const margins = ['1-5', '6-10', '11-15', '16-20', '21-25', '26+']

export const footballPlays = {
  SportteryNWDL: play('SportteryNWDL', ['16', '胜', '3'], ['15', '平', '1'], ['14', '负', '0']),
  SportteryWDL: play('SportteryWDL', ['13', '胜', '3'], ['11', '平', '1'], ['10', '负', '0']),
  SportteryTotalGoals: play(
    'SportteryTotalGoals',
    ...codesFrom(0, ['0', '1', '2', '3', '4', '5', '6', '7+']).map(
      ([code, goals]) => [code, `${goals}球`, goals] as [string, string, string],
    ),
  ),
  /** The result at half time stands first. */
  SportteryHalfFull: play(
    'SportteryHalfFull',
    ...results.flatMap(([half, halfValue], row) =>
      results.map(
        ([full, fullValue], column) =>
          [`2${row * 3 + column}`, `${half}/${full}`, `${halfValue}-${fullValue}`] as [
            string,
            string,
            string,
          ],
      ),
    ),
  ),
  SportteryScore: {
    type: 'SportteryScore',
    options: codesFrom(30, scores.split(' ')).map(([code, label]) => ({
      code,
      label,
      value: label,
      prizeValue: otherScores[label] ?? label.replace(':', ''),
    })),
  },
} satisfies Record<string, SportsPlay>

export const basketballPlays = {
  SportteryWL: play('SportteryWL', ['23', '主胜', '3'], ['20', '客胜', '0']),
  SportteryHWL: play('SportteryHWL', ['33', '让主胜', '3'], ['30', '让主负', '0']),
  SportteryBS: play('SportteryBS', ['43', '大分', '3'], ['40', '小分', '0']),
  SportteryWS: play(
    'SportteryWS',
    ...margins.map((margin, at) => [`0${at + 1}`, `主胜${margin}`, `0${at + 1}`] as [string, string, string]),
    ...margins.map((margin, at) => [`1${at + 1}`, `客胜${margin}`, `1${at + 1}`] as [string, string, string]),
  ),
} satisfies Record<string, SportsPlay>

const winDrawLose = results.map(([label, value]) => [value, label, value] as const)
const otherBeijingScores: Readonly<Record<string, string>> = { 胜其他: 'WW', 平其他: 'DD', 负其他: 'LL' }

/** Single matches of the Beijing lottery. No ticket mixes these plays. */
export const bjsinglePlays = {
  WDL: play('WDL', ...winDrawLose),
  WL: play('WL', ['3', '胜', 'Win', '3'], ['0', '负', 'Lost', '0']),
  TotalGoals: {
    type: 'TotalGoals',
    options: footballPlays.SportteryTotalGoals.options.map(({ code, label }, goals) => ({
      code,
      label,
      value: `TotalGoals${goals}`,
      prizeValue: String(goals),
    })),
  },
  /** A side that scores five has no option of its own here. */
  Score: {
    type: 'Score',
    options: footballPlays.SportteryScore.options
      .filter(({ label }) => !label.includes('5'))
      .map(({ code, label }) => ({
        code,
        label,
        value: label,
        prizeValue: otherBeijingScores[label] ?? label.replace(':', ''),
      })),
  },
} satisfies Record<string, SportsPlay>

/** The football pools, all matches of an issue or nine of them. */
export const poolsPlays = {
  ToTo: play('ToTo', ...winDrawLose),
  NineToTo: play('NineToTo', ...winDrawLose),
} satisfies Record<string, SportsPlay>

/** Options as tickets of several plays list them: by their codes, those that begin with a zero last. */
export const inCodeOrder = (options: readonly SportsOption[]) => options.toSorted((a, b) => rank(a) - rank(b))
const rank = ({ code }: SportsOption) => (code.startsWith('0') ? 100 : 0) + Number(code)

/** Scores by who wins; the last of each group stands for all that have no option of their own. */
export function scoreGroups({ options }: SportsPlay) {
  const ends = results.map(([result]) => options.findIndex(({ label }) => label === `${result}其他`) + 1)
  return results.map(([result], at) => ({ result, options: options.slice(ends[at - 1] ?? 0, ends[at]) }))
}

export type Sport = 'football' | 'basketball'
/** What the servers call them. */
export const sportIds = { football: 1, basketball: 8 } as const satisfies Record<Sport, number>

/** Both sides as their sport names them: in basketball the guests stand first. */
export const inOrder = <T>(sport: Sport, home: T, away: T): readonly [T, T] =>
  sport === 'football' ? [home, away] : [away, home]

/** Who plays at home, name by name; in football that is always the first. `order` is that of a list with both sports. */
export const rolesIn = (sport: Sport | undefined, order: Sport = 'basketball'): readonly string[] =>
  sport === 'basketball' ? inOrder(order, '主', '客') : []

interface Found {
  play: string
  option: SportsOption
}

const byCode = (plays: Readonly<Record<string, SportsPlay>>) =>
  new Map<string, Found>(
    Object.values(plays).flatMap(({ type, options }) =>
      options.map(option => [option.code, { play: type, option }] as const),
    ),
  )
const found = { football: byCode(footballPlays), basketball: byCode(basketballPlays) }

/** The play that an option belongs to, and what is known of it. */
export const findOption = (sport: Sport, code: string): Found | undefined => found[sport].get(code)
