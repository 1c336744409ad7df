/** Writes one line to the developer log. Callers keep passwords, keys, identity numbers and row content out of it. */
export function logQEL(tag: string, text: string): void {
  console.info(`[${tag}] ${text}`)
}

/** Raises a programming error, such as a service used before it was built. */
export function throwQEL(tag: string, text: string): never {
  throw new Error(`[${tag}] ${text}`)
}

/** The text of anything caught, for a log line. */
export function errorText(error: unknown): string {
  return error instanceof Error ? error.message : String(error)
}
