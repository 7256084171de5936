import { basketballPlays, footballPlays } from '@/rules/options'

/** One option of a play that is drawn whole; without a code it is the handicap that stands between them. */
interface PlayOption {
  code?: string
  label: string
  /** Where its odds stand in the play's record. */
  odds: string
}

export const HANDICAP = 'Handicap'
const option = (code: string, label: string, odds: string): PlayOption => ({ code, label, odds })
const handicap = (label = ''): PlayOption => ({ label, odds: HANDICAP })
const winDrawLose = [option('3', '胜', 'Win'), option('1', '平', 'Drawn'), option('0', '负', 'Lost')]

/** The plays of which a ticket shows every option; of the others it lists what was chosen. */
export const fullPlays: Readonly<Partial<Record<string, readonly PlayOption[]>>> = {
  NWDL: winDrawLose,
  WDL: [handicap(), ...winDrawLose],
  WL: [option('3', '胜', 'Win'), option('0', '负', 'Lost')],
  SportteryHWL: [option('30', '客胜', 'Lost'), handicap('主'), option('33', '主胜', 'Win')],
  SportteryBS: [option('43', '大于', 'Win'), handicap(), option('40', '小于', 'Lost')],
  SportteryWL: [option('20', '客胜', '20'), option('23', '主胜', '23')],
}

const { SportteryTotalGoals, SportteryHalfFull } = footballPlays
const labels = new Map([
  ...SportteryTotalGoals.options.map(({ label }, goals) => [`TotalGoals${goals}`, label] as const),
  ...SportteryHalfFull.options.map(({ value, label }) => [`HF${value.replace('-', '')}`, label] as const),
  ...basketballPlays.SportteryWS.options.map(({ code, label }) => [code, label] as const),
])

/** What an option is called where only the chosen ones are listed; a score is its own name. */
export const optionLabel = (code: string, joint = '-') => (labels.get(code) ?? code).replace('/', joint)
