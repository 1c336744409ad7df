import { type AnyMapper, BOOLEAN, OBJECT, type QELEntField, QELEntType, record, STRING } from '../qel/core/QELEnt'

/** Every answer of the server comes in this envelope. */
export interface StandardResponse<T> {
  readonly success: boolean | null
  readonly message: string | null
  readonly data: T | null
}

/** Any JSON value, kept as it came. */
const AS_DECODED: QELEntField<unknown> = {
  type: QELEntType.OBJECT,
  read: (value) => value,
  toJson: (value) => value,
}

/** Reads the envelope, its data as the given record. Without one the data stays as decoded. */
export function standardResponseEnt(data?: AnyMapper) {
  return record('StandardResponse', { success: BOOLEAN, message: STRING, data: data ? OBJECT(data) : AS_DECODED })
}
