type TextKey<Row> = keyof Row & string

/** Rows that the server keeps in memory: made from the sample data, changed by the operations. */
export class Collection<Row extends object> {
  rows: Row[]
  private readonly keys: TextKey<Row>[]
  private readonly makeSample: () => Row[]

  /** `key` names the field, or the fields together, by which a row is known. */
  constructor(key: TextKey<Row> | TextKey<Row>[], makeSample: () => Row[] = () => []) {
    this.keys = [key].flat() as TextKey<Row>[]
    this.makeSample = makeSample
    this.rows = makeSample()
  }

  reset() {
    this.rows = this.makeSample()
  }

  find(id: unknown): Row | undefined {
    return this.rows.find((row) => this.idOf(row) === id)
  }

  /** Stores a row in place of the one with the same key, or as a new one. */
  save(row: Row) {
    const id = this.idOf(row)
    const at = this.rows.findIndex((stored) => this.idOf(stored) === id)
    if (at < 0) this.rows.push(row)
    else this.rows[at] = row
  }

  /** Takes rows that somebody sent; says what is wrong with them and changes nothing when they cannot be used. */
  replace(rows: unknown): string | null {
    const fault = this.faultOf(rows)
    if (!fault) this.rows = rows as Row[]
    return fault
  }

  protected idOf(row: Row): unknown {
    const [key, ...more] = this.keys
    return more.length > 0 ? this.keys.map((name) => row[name]).join(' ') : key && row[key]
  }

  /** The row's key alone. */
  protected keyOf(row: Row): Partial<Row> {
    return Object.fromEntries(this.keys.map((name) => [name, row[name]])) as Partial<Row>
  }

  protected faultOf(rows: unknown): string | null {
    if (!Array.isArray(rows)) return 'The rows come as a JSON list'

    const ids = new Set<unknown>()
    for (const [index, row] of rows.entries()) {
      const missing = this.keys.find((key) => typeof row?.[key] !== 'string' || row[key] === '')
      if (missing) return `Row ${index} needs a text "${missing}"`
      const id = this.idOf(row)
      if (ids.has(id)) return `Two rows have the "${this.keys.join('" and "')}" ${id}`
      ids.add(id)
    }
    return null
  }
}
