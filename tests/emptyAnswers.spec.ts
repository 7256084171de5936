import type { Page } from '@playwright/test'
import { asUser, expect, openLink, reply, swipe, tap, test } from './app'

/** An evening whose leagues are on sale whenever the test runs. */
test.use({ world: { now: new Date('2026-12-22T22:50:00+08:00') } })

const open = (link: string) => (page: Page) => openLink(page, link)
/** What stands there instead, and how it is asked for again. */
const retry = {
  says: '点击重试',
  again: (page: Page) => page.getByRole('button', { name: '点击重试' }).click(),
}
const pull = (says: string) => ({ says, again: (page: Page) => swipe(page, [180, 300], [180, 560]) })

/** How each is opened, and what it shows at the second try. */
const screens = [
  {
    kind: 'a list',
    come: open('feedbacklist'),
    ...pull('您暂无意见反馈记录'),
    shows: '比分直播能不能',
  },
  { kind: 'a page with a head', come: open('lotterystore/2001/1'), ...retry, shows: '近30天成功出票' },
  { kind: 'a form', come: open('drawinput'), ...retry, shows: '添加银行卡提款' },
  { kind: 'a betting page', come: open('sportterysoccermix'), ...retry, shows: '比甲' },
  {
    kind: 'a tab',
    come: (page: Page) => tap(page, '彩友圈'),
    ...pull('暂无数据'),
    shows: '看球配什么最香',
  },
]

for (const { kind, come, says, again, shows } of screens)
  test(`An empty answer breaks nothing, and ${kind} is there at the second try`, async ({
    page,
    standin,
  }) => {
    await asUser(page, standin)
    await page.goto('/')
    await expect(page.getByText('竞彩足球').first()).toBeVisible()
    standin.disturb('*', reply({ code: 0, info: null }))
    await come(page)
    // A page that is still coming in feels no finger.
    await page.getByText(says).click({ trial: true })
    await expect(page.getByText(shows)).toHaveCount(0)
    standin.restore()
    await again(page)
    await expect(page.getByText(shows).first()).toBeVisible()
  })
