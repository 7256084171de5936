/*
 * Which deeds change what the user has, by their keys: pages that show it bring it up to date then.
 */

import { payments } from './payment/api'
import { HANDSEL_CHANGE } from './records/api'
import { DRAW } from './withdrawal/api'

export const changesBalance = (deed: string) => deed === DRAW || payments.idOf(deed) !== undefined
export const changesBettingMoney = (deed: string) => deed === DRAW || deed === HANDSEL_CHANGE
