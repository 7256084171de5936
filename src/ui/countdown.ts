/** 5 as "05". */
export const two = (value: number) => String(Math.floor(value)).padStart(2, '0')

/** "50:04:09"; hours go on beyond a day. */
export function clockText(seconds: number) {
  const left = Math.max(0, seconds)
  return `${two(left / 3600)}:${two((left / 60) % 60)}:${two(left % 60)}`
}
/** "125:05"; minutes go on beyond an hour. */
export const minutesText = (seconds: number) => `${two(seconds / 60)}:${two(seconds % 60)}`
/** "2天02:04:09" */
export function daysText(seconds: number) {
  const left = Math.max(0, seconds)
  const days = Math.floor(left / 86400)
  return `${days}天${clockText(left % 86400)}`
}
/** What matters now: "2天02时", and "02:04:09" on the last day. */
export function shortText(seconds: number) {
  const days = Math.floor(seconds / 86400)
  return days > 0 ? `${days}天${two((seconds / 3600) % 24)}时` : clockText(seconds)
}
