/** Yuan for one bet. */
export const BET_PRICE = 2
/** The same where an add-on, which wins higher prizes, can be bought with it. */
export const priceOf = (addsOn: boolean) => (addsOn ? 3 : BET_PRICE)
