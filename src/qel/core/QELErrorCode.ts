/** The framework's own answer codes, beside those of HTTP. */
export const QELErrorCode = {
  NO_CONNECTION: { value: 1001 },
  /** The app itself held the request back. */
  STOPPED: { value: 1090 },
} as const
