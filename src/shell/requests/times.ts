/*
 * What the servers write as "2026-12-22 20:00:00": local times without a zone.
 */

export const timeOf = (text: string) => new Date(text.replace(' ', 'T')).getTime()

/** "12-22 20:00" */
export const shortTime = (text?: string | null) => text?.slice(5, 16) ?? ''
/** "20:00" */
export const timeOfDay = (text?: string | null) => text?.slice(11, 16) ?? ''
