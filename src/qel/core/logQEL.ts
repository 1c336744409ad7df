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
  // Engines quote the text that could not be decoded, and it may hold what no log should.
  if (error instanceof SyntaxError && error.message.includes('JSON')) return 'not valid JSON'
  return error instanceof Error ? error.message : String(error)
}
