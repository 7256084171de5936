import { Controller } from '@/shell/pages/Controller'
import type { BookmakerOffer } from './offers'

/** By the place of a cell in its row. */
interface Sort {
  column: number
  falls: boolean
}

/** A table's offers in the order that the user wants, and with the lines that he looks for. */
export class Arrangement extends Controller {
  sort: Sort | undefined
  private lines: Readonly<Record<number, string>> = {}

  constructor(private readonly offers: () => readonly BookmakerOffer[]) {
    super()
  }

  get rows() {
    const wanted = Object.entries(this.lines)
    const found = this.offers().filter(({ cells }) =>
      wanted.every(([column, line]) => cells[Number(column)]?.line === line),
    )
    return this.sort ? inOrder(found, this.sort) : found
  }

  /** Taps on a column sort up, down and not at all: then the order is the servers' own. */
  sortBy(column: number) {
    const { sort } = this
    if (sort?.column !== column) this.sort = { column, falls: false }
    else this.sort = sort.falls ? undefined : { column, falls: true }
  }

  lineOf(column: number) {
    return this.lines[column] ?? ''
  }
  /** The lines that bookmakers have drawn, from the lowest up. */
  linesOf(column: number) {
    const found = this.offers().flatMap(({ cells }) => cells[column] ?? [])
    const names = new Map(found.toReversed().map(cell => [cell.line ?? '', cell]))
    return [...names.values()]
      .filter(({ line }) => line)
      .toSorted((a, b) => (a.value ?? 0) - (b.value ?? 0))
      .map(({ line = '', text }) => ({ value: line, text }))
  }
  /** '' for all of them. */
  chooseLine(column: number, line: string) {
    const { [column]: _, ...others } = this.lines
    this.lines = line ? { ...others, [column]: line } : others
  }

  showAll() {
    this.sort = undefined
    this.lines = {}
  }
}

/** Equal prices keep the servers' order, and who has none comes last. */
const inOrder = (offers: readonly BookmakerOffer[], { column, falls }: Sort) =>
  offers.toSorted((first, second) => {
    const [a, b] = [first.cells[column]?.value, second.cells[column]?.value]
    if (a === undefined || b === undefined) return Number(a === undefined) - Number(b === undefined)
    return falls ? b - a : a - b
  })
