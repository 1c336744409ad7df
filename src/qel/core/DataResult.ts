/** What every service, bloc and synchronisation step answers with. */
export interface DataResult<T = null> {
  readonly success: boolean
  /** For the user on failure, for the log on success. */
  readonly message: string | null
  readonly code: string | null
  readonly data: T | null
}

export function succeeded(): DataResult<never>
export function succeeded<T>(data: T, message?: string | null): DataResult<T>
export function succeeded<T>(data: T | null = null, message: string | null = 'Success'): DataResult<T> {
  return { success: true, message, code: null, data }
}

export function failed(message: string | null, code: string | null = null): DataResult<never> {
  return { success: false, message, code, data: null }
}

/** One load of a list. */
export interface ListResult<T> {
  readonly data: readonly T[]
  readonly success: boolean
  readonly message: string
  /** Writes what the list's surroundings show, such as the number of records under "size". */
  readonly updateConfigMap?: (config: Map<string, unknown>) => void
}
