import type { Numeric } from '@/shell/requests/values'
/** Their draws are told apart by the number in the year alone. */
const WITHOUT_YEAR = ['SSQ', '3D']

/** The number of a draw as tables have room for it: "2026148" is "148" or "26148". */
export const shortIssue = (lottery: string, issue: Numeric) =>
  String(issue).slice(WITHOUT_YEAR.includes(lottery) ? 4 : 2)
