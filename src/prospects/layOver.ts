import { isNullOrEmpty } from '../qel/core/QELStringUtil'

const isEmpty = (value: unknown) => [value].flat().every(isNullOrEmpty)

/** Lays what a form holds over the stored record. A field that was empty and still is stays what it was: null, "" or []. */
export function layOver<Row extends object>(stored: Row, entered: Partial<Row>): Row {
  const changed = Object.entries(entered).filter(
    ([name, value]) => !isEmpty(value) || !isEmpty(stored[name as keyof Row]),
  )
  return { ...stored, ...Object.fromEntries(changed) }
}
