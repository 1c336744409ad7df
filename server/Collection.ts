/** Rows that the server keeps in memory: made from the sample data, changed by the operations. */
export class Collection<Row extends object> {
  rows: Row[]
  readonly key: keyof Row & string
  private readonly makeSample: () => Row[]

  constructor(key: keyof Row & string, makeSample: () => Row[] = () => []) {
    this.key = key
    this.makeSample = makeSample
    this.rows = makeSample()
  }

  reset() {
    this.rows = this.makeSample()
  }

  find(id: unknown): Row | undefined {
    return this.rows.find((row) => row[this.key] === id)
  }

  /** Stores a row in place of the one with the same key, or as a new one. */
  save(row: Row) {
    const at = this.rows.findIndex((stored) => stored[this.key] === row[this.key])
    if (at < 0) this.rows.push(row)
    else this.rows[at] = row
  }

  /** Takes rows that somebody sent; says what is wrong with them and changes nothing when they cannot be used. */
  replace(rows: unknown): string | null {
    if (!Array.isArray(rows)) return 'The rows come as a JSON list'

    const ids = new Set<string>()
    for (const [index, row] of rows.entries()) {
      const id = row?.[this.key]
      if (typeof id !== 'string' || id === '') return `Row ${index} needs a text "${this.key}"`
      if (ids.has(id)) return `Two rows have the "${this.key}" ${id}`
      ids.add(id)
    }
    this.rows = rows
    return null
  }
}
