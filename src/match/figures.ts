type Value = number | string | null | undefined

/** Goals that have been told: the servers write -1, or nothing, where there are none. */
export const isThere = (goals: Value) =>
  goals !== undefined && goals !== null && goals !== '' && Number(goals) >= 0

/** What a team is worth: "3亿5000万€". */
export function euros(value: Value, unit = '€'): string {
  const amount = Math.trunc(Number(value))
  if (!(amount > 0)) return ''
  if (amount < 1e4) return `${amount}${unit}`
  const tenThousands = Math.trunc(amount / 1e4)
  if (amount < 1e8) return `${tenThousands}万${unit}`
  return `${Math.trunc(amount / 1e8)}亿${tenThousands % 1e4}万${unit}`
}
