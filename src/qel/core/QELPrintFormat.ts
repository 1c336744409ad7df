/** Formats a text with printf-style conversions. */
export function printQEL(format: string): string {
  return format.replaceAll('%%', '%')
}
