import { CapacitorHttp } from '@capacitor/core'
import { base64ToBytes, bytesToBase64 } from './base64'
import { onPhone, platformName } from './platform'

export interface HttpRequest {
  readonly method: 'GET' | 'POST'
  readonly url: string
  readonly headers: Readonly<Record<string, string>>
  /** A form travels as multipart data, whatever content type the headers name. */
  readonly body?: string | FormData
  /** Milliseconds without any traffic after which the request fails. */
  readonly silenceLimit?: number
  /** Asks for a picture or another file, which is no text. */
  readonly wantsFile?: boolean
}

export interface HttpAnswer {
  readonly status: number
  /** Empty for a file, and for JSON that did not come to the page as text. */
  readonly text: string
  /** The value of an answer in JSON; undefined when it is none. */
  readonly json?: unknown
  /** The file that was asked for. Missing when the server sent JSON or a failing status instead. */
  readonly file?: Uint8Array<ArrayBuffer>
}

const SILENCE_LIMIT = 60_000
const SILENT = 'The server did not answer in time'
const BROKEN = 'The connection to the server failed'

/**
 * Sends a request. Answers with what the server says, whatever its status; throws when no answer comes. What is stored
 * on the way is passed by: it may be another user's. (The iPhone's own store is off, see AppDelegate.swift.)
 */
export function sendHttp(request: HttpRequest): Promise<HttpAnswer> {
  const limit = request.silenceLimit ?? SILENCE_LIMIT
  const headers: Record<string, string> = { ...request.headers, 'Cache-Control': 'no-cache' }
  if (request.body instanceof FormData) {
    // The sender writes this header itself, since it chooses the boundary of the parts.
    for (const name in headers) if (name.toLowerCase() === 'content-type') delete headers[name]
  }
  return onPhone ? sendFromPhone({ ...request, headers }, limit) : sendFromBrowser({ ...request, headers }, limit)
}

function sendFromBrowser({ method, url, headers, body, wantsFile }: HttpRequest, limit: number): Promise<HttpAnswer> {
  return new Promise((resolve, reject) => {
    const exchange = new XMLHttpRequest()
    let timer: ReturnType<typeof setTimeout>
    const heard = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        reject(new Error(SILENT))
        exchange.abort()
      }, limit)
    }
    exchange.upload.onprogress = heard
    exchange.onprogress = heard
    exchange.onload = () => resolve(wantsFile ? readFile(exchange) : fromText(exchange.status, exchange.responseText))
    exchange.onerror = () => reject(new Error(BROKEN))
    exchange.onabort = () => reject(new Error(BROKEN))
    exchange.onloadend = () => clearTimeout(timer)

    exchange.open(method, url)
    exchange.responseType = wantsFile ? 'blob' : 'text'
    for (const [name, value] of Object.entries(headers)) exchange.setRequestHeader(name, value)
    heard()
    exchange.send(body)
  })
}

async function readFile(exchange: XMLHttpRequest): Promise<HttpAnswer> {
  const { status } = exchange
  const file = exchange.response as Blob
  const isCalledJSON = exchange.getResponseHeader('Content-Type')?.includes('json')
  if (!hasFile(status) || isCalledJSON) return fromText(status, await file.text())
  return { status, text: '', file: new Uint8Array(await file.arrayBuffer()) }
}

/** All of it, or the part that was asked for. */
const hasFile = (status: number) => status === 200 || status === 206

/** The parser's error quotes the text, so nobody may log it. */
function fromText(status: number, text: string): HttpAnswer {
  try {
    return { status, text, json: JSON.parse(text) }
  } catch {
    return { status, text }
  }
}

/** The native client knows no foreign origins to refuse, and times silence by itself. */
async function sendFromPhone(
  { method, url, headers, body, wantsFile }: HttpRequest,
  limit: number,
): Promise<HttpAnswer> {
  const start = Date.now()
  const form = body instanceof FormData
  const request = CapacitorHttp.request({
    method,
    url: new URL(url, document.baseURI).href,
    headers: form ? { ...headers, 'Content-Type': 'multipart/form-data' } : headers,
    data: form ? await Promise.all([...body].map(formPart)) : body,
    dataType: form ? 'formData' : undefined,
    responseType: wantsFile ? 'arraybuffer' : 'text',
    connectTimeout: limit,
    readTimeout: limit,
  })
  let timer: ReturnType<typeof setTimeout> | undefined
  // Android never gives up on sending, and tells nothing of its progress.
  const stuck = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, 10 * limit)
  })
  try {
    const { status, data, headers } = await Promise.race([request, stuck])
    // What is called JSON arrives decoded already.
    if (typeof data !== 'string') return { status, text: '', json: data }
    const isCalledJSON = Object.entries(headers).some(
      ([name, value]) => name.toLowerCase() === 'content-type' && /application\/json/i.test(value),
    )
    if (wantsFile && hasFile(status) && !isCalledJSON) return { status, text: '', file: base64ToBytes(data) }
    // In place of what was none, such as an empty answer, an iPhone hands back a sentence in its own language.
    return fromText(status, isCalledJSON && platformName === 'ios' ? '' : data)
  } catch (error) {
    // The native texts come in the phone's language, so the clock tells what happened.
    throw new Error(Date.now() - start < limit ? BROKEN : SILENT, { cause: error })
  } finally {
    clearTimeout(timer)
  }
}

async function formPart([key, value]: [string, FormDataEntryValue]): Promise<Record<string, string>> {
  if (typeof value === 'string') return { type: 'string', key, value }
  return {
    type: 'base64File',
    key,
    value: bytesToBase64(new Uint8Array(await value.arrayBuffer())),
    // The native client writes the name as it is.
    fileName: value.name.replace(/[^ -~]|["\\]/g, '_'),
    contentType: value.type || 'application/octet-stream',
  }
}
