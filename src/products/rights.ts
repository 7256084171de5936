import { tip } from '@/shell/dialogs/dialogs'

/** The servers refuse what hasn't been paid for. */
export const NOT_BOUGHT = -10004
export const tellNotBought = () => tip('该功能付费后可用')
