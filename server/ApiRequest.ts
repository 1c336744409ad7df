import type { IncomingHttpHeaders, IncomingMessage } from 'node:http'
import { BadRequest } from './BadRequest'
import { type Part, readMultipart } from './Multipart'

export const API_NAMES = ['php', 'java', 'auth'] as const
export type ApiName = (typeof API_NAMES)[number]

export interface ApiRequest {
  api: ApiName
  method: string
  /** Relative to the API's base, as it was sent: an id with an encoded "/" is still one segment. */
  path: string
  query: Record<string, string | string[]>
  headers: IncomingHttpHeaders
  /** The decoded JSON value, or the text when it is none; null without a body. */
  body: unknown
  /** The parts of a multipart body, which leaves `body` null. */
  parts: Part[] | null
  /** What is wrong when the body is not what its type says. */
  damage: string | null
}

/** The request with its whole body; fails when the client goes away before it has sent everything. */
export async function readApiRequest(message: IncomingMessage, api: ApiName, path: string): Promise<ApiRequest> {
  const bytes = await readBytes(message)
  return {
    api,
    method: message.method ?? 'GET',
    path,
    query: readQuery(message.url ?? ''),
    headers: message.headers,
    ...readBody(bytes, message.headers['content-type'] ?? ''),
  }
}

export async function readBytes(message: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = []
  for await (const chunk of message) chunks.push(chunk as Buffer)
  return Buffer.concat(chunks)
}

/** Each key with its text, or with the list of its texts when it came more than once. */
function readQuery(url: string): ApiRequest['query'] {
  const search = new URL(url, 'http://localhost').searchParams
  const entries = [...new Set(search.keys())].map((key) => {
    const values = search.getAll(key)
    return [key, values.length > 1 ? values : (values[0] ?? '')] as const
  })
  return Object.fromEntries(entries)
}

function readBody(bytes: Buffer, contentType: string): Pick<ApiRequest, 'body' | 'parts' | 'damage'> {
  const text = bytes.toString()
  if (/^multipart\//i.test(contentType)) {
    const parts = text === '' ? [] : readMultipart(bytes, contentType)
    return parts ? { body: null, parts, damage: null } : { body: text, parts, damage: 'The multipart body is damaged' }
  }
  if (text === '') return { body: null, parts: null, damage: null }
  try {
    return { body: JSON.parse(text), parts: null, damage: null }
  } catch {
    return { body: text, parts: null, damage: /json/i.test(contentType) ? 'The body is not valid JSON' : null }
  }
}

/** A value of a JSON object; undefined when it is missing, which no app should let happen. */
export function readField(body: unknown, key: string): unknown {
  return typeof body === 'object' && body !== null ? (body as Record<string, unknown>)[key] : undefined
}

/** The named texts of a JSON object; null for what is missing or no text. */
export function readTexts<Key extends string>(body: unknown, keys: Key[]): Record<Key, string | null> {
  const entries = keys.map((key) => {
    const value = readField(body, key)
    return [key, typeof value === 'string' ? value : null]
  })
  return Object.fromEntries(entries)
}

/** The parts of a form with files. */
export function readParts({ parts }: ApiRequest): Part[] {
  if (!parts) throw new BadRequest('This call takes a form with files')
  return parts
}
