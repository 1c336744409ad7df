import type { ServerResponse } from 'node:http'

export interface Answer {
  status: number
  headers?: Record<string, string>
  /** Bytes and texts are sent as they are, any other value as JSON; undefined sends no body. */
  body?: unknown
}

/** The envelope in which both server APIs answer. */
export function accepted(data: unknown = null, message = 'Success'): Answer {
  return { status: 200, body: { success: true, message, data } }
}

/** A refusal is the server's verdict, not a failed request: HTTP says 200 unless told otherwise. */
export function refused(message: string, status = 200): Answer {
  return { status, body: { success: false, message, data: null } }
}

export const SESSION_ENDED = 'E0010: Your session has expired, please login again'

export function send(response: ServerResponse, { status, headers = {}, body }: Answer) {
  // The client may have gone away while the answer was being made.
  if (response.destroyed || response.headersSent) return

  response.statusCode = status
  response.setHeader('Cache-Control', 'no-store')
  const type = contentType(body)
  if (type) response.setHeader('Content-Type', type)
  for (const [name, value] of Object.entries(headers)) response.setHeader(name, value)
  response.end(isRaw(body) ? body : JSON.stringify(body))
}

function isRaw(body: unknown): body is string | Buffer | undefined {
  return body === undefined || typeof body === 'string' || Buffer.isBuffer(body)
}

function contentType(body: unknown): string | null {
  if (!isRaw(body)) return 'application/json; charset=utf-8'
  if (typeof body !== 'string') return null
  return body.trimStart().startsWith('<') ? 'text/html; charset=utf-8' : 'text/plain; charset=utf-8'
}
