/** The framework's own answer codes, beside those of HTTP. */
export const QELErrorCode = {
  NO_CONNECTION: { value: 1001 },
} as const
