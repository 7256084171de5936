import { expect, test } from './app'

test('The app opens on its first tab, without errors', async ({ page, standin }) => {
  await page.goto('/')
  await expect(page.locator('#app')).toContainText('首页')
  expect(standin.callsOf('/sns/home/channelinfo')).toHaveLength(1)
})
