import type { NativePlugin, Platform } from './NativePlugin'

interface Part {
  type: 'string' | 'base64File'
  key: string
  value: string
  fileName?: string
  contentType?: string
}

interface Request {
  url: string
  method?: string
  headers?: Record<string, string>
  data?: string | Part[]
  dataType?: string
  responseType?: string
  readTimeout?: number
}

/** After CapacitorHttp and its HttpRequestHandler, of which each phone has its own. */
export const http = (platform: Platform, isOnline: () => boolean): NativePlugin => ({
  request: async ({ url, method = 'GET', headers = {}, data, dataType, responseType, readTimeout }: Request) => {
    if (!isOnline()) throw new Error('Unable to resolve host')
    const { 'Content-Type': contentType, ...others } = headers
    // Without a type nothing is sent. That of a form gets its boundary from the sender.
    const body = contentType && data ? (dataType === 'formData' ? toForm(data as Part[]) : `${data}`) : undefined
    const answer = await fetch(url, {
      method,
      headers: contentType && !(body instanceof FormData) ? headers : others,
      body,
      signal: AbortSignal.timeout(readTimeout ?? 600_000),
    })
    const isFile = responseType === 'arraybuffer' || responseType === 'blob'
    return {
      status: answer.status,
      headers: Object.fromEntries(answer.headers),
      url: answer.url,
      data: /application\/json/.test(answer.headers.get('Content-Type') ?? '')
        ? parse(await answer.text(), platform)
        : isFile && (platform === 'ios' || answer.ok)
          ? toBase64(await answer.arrayBuffer(), platform)
          : await answer.text(),
    }
  },
})

function toForm(parts: Part[]): FormData {
  const form = new FormData()
  for (const { type, key, value, fileName, contentType } of parts) {
    if (type === 'string') form.append(key, value)
    else form.append(key, new Blob([Buffer.from(value, 'base64')], { type: contentType }), fileName)
  }
  return form
}

function parse(text: string, platform: Platform): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return platform === 'ios' ? 'The data couldn’t be read because it isn’t in the correct format.' : text
  }
}

/** Android breaks it into lines. */
function toBase64(bytes: ArrayBuffer, platform: Platform): string {
  const text = Buffer.from(bytes).toString('base64')
  return platform === 'ios' ? text : text.replace(/.{1,76}/g, '$&\n')
}
