/** What the user wants of a plan. */
export interface Wishes {
  periods: number
  /** Of the first period; no other has less. */
  multiple: number
  /** What a prize has to bring beyond all that was spent until then: so many yuan, or so many percent of it. */
  goal: 'yuan' | 'percent'
  yuan: number
  percent: number
}

/** The words around each number, and how far it may go. */
export const inputs = {
  periods: { before: '追', after: '期', rules: { max: 100, refusal: '至少追1期' } },
  multiple: { before: '投', after: '倍', rules: { max: 10_000, refusal: '倍数不能为0' } },
  yuan: { before: '每期最低盈利', after: '元', rules: { max: 10_000, refusal: '盈利不能为0' } },
  percent: { before: '每期最低盈利率', after: '%', rules: { max: 100, refusal: '盈利率不能为0' } },
}
