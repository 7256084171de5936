import { store } from './storage'

const KEY = 'appStatement'

/** The user has not yet agreed to how the app handles his data. */
export const getMainStatementIsShow = () => !localStorage.getItem(KEY)

export const setMainStatementHide = () => store(KEY, 'true')
