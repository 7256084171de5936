/*
 * Which deeds change what the user has, by their keys: pages that show it bring it up to date then.
 */

export const changesBalance = (deed: string) => deed === 'draw' || deed.startsWith('pay/')
export const changesBettingMoney = (deed: string) => deed === 'draw' || deed === 'changeHandsel'
