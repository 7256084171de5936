import { tip } from './msg'

/** Stands wherever a tap leads to a screen that isn't built yet; `screen` is its place in `src/`. */
export function later(_screen: string) {
  tip('即将开放，敬请期待')
}
