const SETTLED = 3000

/**
 * Fetches the files of the screens that most users go to next, once the first one has settled. The build lists
 * them in the start page; there they would come before what is wanted now.
 */
export function prefetchScreens() {
  const list = document.querySelector<HTMLTemplateElement>('template#next')
  if (list) setTimeout(() => document.head.append(list.content), SETTLED)
}
