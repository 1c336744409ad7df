/** The framework's own answer codes, beside those of HTTP. */
export const QELErrorCode = {
  NO_CONNECTION: { value: 1001 },
  /** The app itself held the request back. */
  STOPPED: { value: 1090 },
  /** Only an empty file in its place helps. */
  DATABASE_DAMAGED: { value: 1100 },
} as const
