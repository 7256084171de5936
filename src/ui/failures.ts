/**
 * What didn't come: how often that has been met, and how often something was put in its place on the screen, where
 * the user sees it and needs no message as well.
 */
export const failures = { met: 0, drawn: 0 }
