/** What markup says, without the markup. A document made by the parser runs nothing and loads nothing. */
export const plainText = (markup: string) =>
  new DOMParser().parseFromString(markup, 'text/html').body.textContent
