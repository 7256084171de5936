/** Where the searched words are kept, for the home page and the one that searches. */
export const SEARCHED = 'homelist_searchhistory'
