import { goToTab, MainController } from '@/shell/Main'

const ME = 'app_myaccount'

/** Opens what a tap on the "me" tab opens for this user; a guest logs in first. */
export function gotoMe() {
  const enter = () => void goToTab(ME)
  const guard = MainController.tabs.find(({ id }) => id === ME)?.guard
  if (guard) guard(enter)
  else enter()
}
