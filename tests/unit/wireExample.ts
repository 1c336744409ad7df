import { type AnyMapper, type QELEntField, QELEntType } from '../../src/qel/core/QELEnt'

const MOMENT = new Date(2024, 2, 5, 14, 7, 9)

const VALUES: Partial<Record<QELEntType, (name: string, field: QELEntField) => unknown>> = {
  [QELEntType.STRING]: (name) => `${name} of José 陈`,
  [QELEntType.INTEGER]: (name) => name.length,
  [QELEntType.DOUBLE]: (name) => name.length + 0.25,
  [QELEntType.BOOLEAN]: () => true,
  [QELEntType.DATE]: (_, field) => field.toJson(MOMENT),
  [QELEntType.LIST_STRING]: (name) => [name, 'José 陈'],
}

/** A record as it travels, with something in every field. What is nested in it comes with `nested`. */
export function wireExample(mapper: AnyMapper, nested: Record<string, unknown> = {}): Record<string, unknown> {
  const entries = Object.entries<QELEntField>(mapper.fields).map(([name, field]) => {
    const value = nested[name] ?? VALUES[field.type]?.(name, field)
    if (value === undefined) throw new Error(`${mapper.entityName}.${name} needs an example`)
    return [name, value]
  })
  return Object.fromEntries(entries)
}
