/**
 * Counts what has been put in the place of something that didn't come. A failure that the user sees there
 * needn't be told in a message as well.
 */
export const drawn = { count: 0 }
