import type { Route } from './shell/router'

/** Every address that a link from outside can name, in the order in which they are tried. */
export const routes: readonly Route[] = []
