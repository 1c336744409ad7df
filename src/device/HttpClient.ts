import { CapacitorHttp } from '@capacitor/core'
import { base64ToBytes, bytesToBase64 } from './base64'
import { onPhone } from './platform'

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
  readonly text: string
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
    exchange.onload = () => {
      const { status } = exchange
      if (!wantsFile) return resolve({ status, text: exchange.responseText })
      const file = new Uint8Array(exchange.response as ArrayBuffer)
      const isFile = status === 200 && !exchange.getResponseHeader('Content-Type')?.includes('json')
      resolve(isFile ? { status, text: '', file } : { status, text: new TextDecoder().decode(file) })
    }
    exchange.onerror = () => reject(new Error(BROKEN))
    exchange.onabort = () => reject(new Error(BROKEN))
    exchange.onloadend = () => clearTimeout(timer)

    exchange.open(method, url)
    if (wantsFile) exchange.responseType = 'arraybuffer'
    for (const [name, value] of Object.entries(headers)) exchange.setRequestHeader(name, value)
    heard()
    exchange.send(body)
  })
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
    const { status, data } = await Promise.race([request, stuck])
    if (wantsFile && status === 200 && typeof data === 'string') {
      return { status, text: '', file: base64ToBytes(data) }
    }
    // JSON arrives decoded already.
    return { status, text: typeof data === 'string' ? data : (JSON.stringify(data) ?? '') }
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
