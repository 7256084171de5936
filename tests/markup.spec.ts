/*
 * Fills the servers' answers with markup, then walks through the tabs and a list of linked pages,
 * checking that the markup is readable as text on each and that no element made from it carries a
 * handler. The disturbance has to be set before the first load, so that the first screen is
 * covered too. The final look at the window spans the whole walk.
 */
import { asUser, expect, marked, openLink, test } from './app'

const links = (ticket: string, match: string, game: string) => [
  `project/${ticket}`,
  `match/${match}`,
  `basketmatch/${game}`,
  'lotterystore/2001/1',
  'lotteryresultlist/SSQ/2026150/1',
  'sportterysoccermix',
  'sportterybasketmix',
  'danguanpei',
  'score',
  'p7',
  'drawinput',
  'feedbacklist',
]

test('Markup in any text that the servers send is text, on every kind of screen', async ({
  page,
  standin,
  allowError,
}) => {
  const user = await asUser(page, standin)
  // Pictures that don't exist are asked for where markup is allowed to show them.
  allowError(/Failed to load resource/)
  // Some browsers report what is barred from running already when markup is read, before it is cleaned.
  allowError(/Executing inline event handler violates/)
  standin.disturb('*', marked())
  await page.goto('/')
  const showsMarkup = async (screen: string) => {
    const texts = page.locator(screen).getByText('<i').filter({ visible: true })
    // Visible text has to come first: the count of zero below would also pass on a screen still
    // empty.
    await expect(texts.first()).toBeVisible()
    await expect(page.locator('[onerror]')).toHaveCount(0)
  }
  const tabs = page.locator('#app_tabbar button')
  for (const tab of await tabs.all()) {
    await tab.click()
    await showsMarkup('.tab:not([inert])')
  }
  const { matches, tickets } = standin.world
  const [ticket, match, game] = [tickets.of(user.id)[0], matches.onSale()[0], matches.basketballOnSale()[0]]
  for (const link of links(String(ticket?.id), String(match?.id), String(game?.id))) {
    const before = await page.locator('.page:not([hidden])').getAttribute('id')
    await openLink(page, link)
    // Leaving out the page seen before keeps the check from passing on the old screen while the
    // new one opens.
    await showsMarkup(`.page:not([hidden], #${before})`)
  }
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)
})
