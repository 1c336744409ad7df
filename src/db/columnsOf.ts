import { DATE, type QELEntFields, type QELEntMapper, QELEntType } from '../qel/core/QELEnt'
import { key } from '../qel/database/QELDBEntityMapper'

/**
 * The columns of a table that holds a server's record field by field. Whatever form the server gives its dates,
 * all tables have one, in which the order of the texts is the order of time.
 */
export function columnsOf<F extends QELEntFields>(record: QELEntMapper<F>, keyName?: string & keyof F): F {
  const columns = Object.entries(record.fields).map(([name, field]) => {
    const column = field.type === QELEntType.DATE ? DATE : field
    return [name, name === keyName ? key(column) : column]
  })
  return Object.fromEntries(columns)
}
