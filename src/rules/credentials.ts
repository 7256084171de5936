import { refusalOf, type LimitOf } from './limits'

/** Whether a password will do, and what is wrong with it. */
interface PasswordVerdict {
  ret: boolean
  msg: string
}

/** The rules of a new password. */
const passwordRules: readonly LimitOf<string>[] = [
  [password => cnLength(password) < 8 || cnLength(password) > 20, '密码长度应为8-20位字符!'],
  [password => !/^[a-zA-Z\d!@#$%^&*()]+$/.test(password), '密码只能由字母、数字和字符!@#$%^&*()组成!'],
  [
    password => /^(.)\1*$/.test(password) || is_countinues_num(password),
    '密码太简单请尝试数字、字母和特殊字符组合!',
  ],
]
export function checkUserPassword(password: string): PasswordVerdict {
  const msg = refusalOf(password, passwordRules) ?? ''
  return { ret: !msg, msg }
}

/** The width of a text: Chinese characters count twice. */
const cnLength = (text: string) => text.length + text.replace(/[\0-\xff]/g, '').length

/** Digits only, each one more or one less than the one before. */
const is_countinues_num = (text: string) =>
  /^\d+$/.test(text) &&
  [...text].every((digit, at) => at === 0 || Math.abs(Number(digit) - Number(text[at - 1])) === 1)

/** Whether the last digit of a bank card's number confirms the others. */
export function luhmCheck(card: string): boolean {
  if (!/^\d{15,21}$/.test(card)) return false
  const sum = [...card].toReversed().reduce((total, digit, at) => total + weigh(Number(digit), at), 0)
  return sum % 10 === 0
}
/** Every second digit counts twice, less 9 where that makes two digits. */
const weigh = (digit: number, at: number) => (at % 2 === 0 ? digit : digit > 4 ? 2 * digit - 9 : 2 * digit)
