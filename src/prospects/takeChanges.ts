import { pick } from '../qel/core/pick'

/** Fields that make sense only together, such as a telephone number and its country's code. */
export type Groups<Row> = readonly (readonly (keyof Row)[])[]

interface Form<Row> {
  /** The record's fields as the form held them when it opened. */
  opened: Partial<Row>
}

/** What a form holds otherwise than when it opened, each field with those of its group. A new record's form holds all anew. */
export function takeChanges<Row extends object>(
  form: Form<Row>,
  entered: Partial<Row>,
  groups: Groups<Row>,
): Partial<Row> {
  const { opened } = form
  const isTouched = (name: keyof Row) =>
    name in entered && !(name in opened && textOf(entered[name]) === textOf(opened[name]))
  const together = groups.filter((group) => group.some(isTouched)).flat()
  const isChanged = (name: keyof Row) => isTouched(name) || together.includes(name)
  // The server may have taken a change whose answer was lost: changing it back is a change, too.
  form.opened = pick(
    opened,
    namesOf(opened).filter((name) => !isChanged(name)),
  )
  return pick(entered, namesOf(entered).filter(isChanged))
}

const namesOf = <Row extends object>(fields: Partial<Row>) => Object.keys(fields) as (keyof Row)[]

/** Null, "" and [] are the same: nothing. */
const textOf = (value: unknown) => [value].flat().join('\n')
