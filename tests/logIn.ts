import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { captchasOf } from '../standin/account'
import { DEMO_MOBILE } from '../standin/world/users'
import { expect } from './app'

/** Types what stands in the picture. */
export async function typeCaptcha(page: Page, { world }: Standin, placeholder: string) {
  const picture = page.getByRole('button', { name: '换一张验证码' }).locator('img')
  // Each picture has a code of its own, and the last one's holds until it comes.
  await picture.evaluate((image: HTMLImageElement) => image.decode())
  const session = /sessid=(\d+)/.exec((await picture.getAttribute('src')) ?? '')?.[1]
  await page.getByPlaceholder(placeholder).fill(captchasOf(world).codeOf(session))
}

/** Logs the demo user in on the page that a guest has been led to. */
export async function logInBySms(page: Page, standin: Standin) {
  await page.getByPlaceholder('请输入手机号').fill(DEMO_MOBILE)
  await typeCaptcha(page, standin, '图片验证码')
  await expect(page.getByText('已发送验证码，请注意查收')).toBeVisible()
  await page.getByPlaceholder('手机验证码').fill('123456')
  await page.getByRole('button', { name: '登录', exact: true }).click()
}
