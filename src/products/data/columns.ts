/** The widths of a list's columns: the teams, what the product says of them, and the star. */
export const columnsOf = (cells: number, hasStar = true) =>
  `minmax(76px, ${cells > 3 ? 1.3 : 1.1}fr) repeat(${cells}, minmax(0, 1fr))${hasStar ? ' 40px' : ''}`
