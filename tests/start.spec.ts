import { asUser, expect, fail, test } from './app'

const tab = (name: string) => `#app_tabbar [aria-label="${name}"]`

test('The app opens on its first tab', async ({ page }) => {
  await page.goto('/')
  await expect(page.locator(tab('首页'))).toHaveAttribute('aria-current', 'page')
  await expect(page.locator('#app_homelist')).not.toBeEmpty()
})

test('Without word on its channel, the app shows the least and asks for consent once', async ({
  page,
  standin,
}) => {
  standin.disturb('/sns/home/channelinfo', fail(502))
  await page.goto('/')
  await page.getByRole('button', { name: '同意' }).click()
  await expect(page.locator(tab('首页'))).toBeVisible()
  await expect(page.locator(tab('锦囊'))).toHaveCount(0)

  await page.reload()
  await expect(page.locator(tab('首页'))).toBeVisible()
  await expect(page.getByRole('button', { name: '同意' })).toHaveCount(0)
})

test('A new post reaches the user, even after the servers broke the connection', async ({
  page,
  standin,
}) => {
  const { id } = await asUser(page, standin)
  const publish = () => standin.push(`dynamic_${id}`, { raw: 'dynamic' })
  await page.goto('/')
  await expect.poll(() => standin.push(`dynamic_${id}`, { raw: 'other' })).toBe(1)
  standin.hangUp()
  await expect(page.locator(tab('彩友圈'))).not.toHaveClass(/marked/)
  await expect.poll(publish).toBe(1)
  await expect(page.locator(tab('彩友圈'))).toHaveClass(/marked/)
})

const shells = [
  { platform: 'android', said: (id: string) => id, registers: 'setTokenId' },
  { platform: 'ios', said: (id: string) => ({ userid: id }), registers: 'push' },
] as const
for (const { platform, said, registers } of shells) {
  test.describe(`in the ${platform} shell`, () => {
    test.use({ platform })

    test('the device and the user are made known', async ({ page, standin, shell }) => {
      const { id } = await asUser(page, standin)
      await page.goto('/')
      await expect.poll(() => shell.calls('setUserID')).toEqual([{ name: 'setUserID', args: [said(id)] }])
      await expect.poll(() => shell.calls(registers)).toHaveLength(1)
      await expect.poll(() => standin.callsOf('/ad/game/insertAd').at(-1)?.params.udid).toBe('udid-1')
    })
  })
}
