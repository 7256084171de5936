const CHINESE = '[\u4e00-\ufa29\ue7c7-\ue7f3]'
const MOBILE = /^1\d{10}$/
const PHONE = /^(0|86|17951)?(13\d|14[57]|15[0-35-9]|166|17[678]|18\d|19[89])\d{8}$/
const REAL_NAME = new RegExp(`^${CHINESE}+·?${CHINESE}+$`)
const ID_CARD = /^(\d{15}|\d{17}[\dxX])$/

/** A number that a log-in code can be sent to: of a known network, with or without a dialling prefix. */
export const isPhoneNum = (text: string) => PHONE.test(text)

/** A number that can be bound to an account. */
export const checkMobile = (text: string) => MOBILE.test(text)

/** A legal name in Chinese characters, with at most one dot between two parts of it. */
export const checkRealName = (text: string) => REAL_NAME.test(text)

export const checkIdCard = (text: string) => ID_CARD.test(text)

/** 138****8000 */
export const maskMobile = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(7, 11)}`

/** 138******00 */
export const maskMobileMore = (mobile: string) => `${mobile.slice(0, 3)}******${mobile.slice(-2)}`
