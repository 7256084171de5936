/**
 * Maps screen names to functions that each import one page on demand.
 */
declare module 'virtual:screens' {
  import type { Page } from '../pages/Page'

  const screens: Readonly<Record<string, () => Promise<{ default: Page }>>>
  export default screens
}
