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

/** By their names: the tests have one server. */
export type Cookies = Map<string, { value: string /** Also when the app has ended. */; stays: boolean }>

/** After CapacitorCookies. */
export const cookieStore = (cookies: Cookies): NativePlugin => ({ clearAllCookies: () => cookies.clear() })

/** After CapacitorHttp and its HttpRequestHandler, of which each phone has its own. Both keep cookies by themselves. */
export const http = (platform: Platform, isOnline: () => boolean, cookies: Cookies): NativePlugin => ({
  request: async ({ url, method = 'GET', headers = {}, data, dataType, responseType, readTimeout }: Request) => {
    if (!isOnline()) throw new Error('Unable to resolve host')
    const { 'Content-Type': contentType, ...others } = headers
    // Without a type nothing is sent. That of a form gets its boundary from the sender.
    const body = contentType && data ? (dataType === 'formData' ? toForm(data as Part[]) : `${data}`) : undefined
    const Cookie = [...cookies].map(([name, { value }]) => `${name}=${value}`).join('; ')
    const answer = await fetch(url, {
      method,
      headers: { ...(contentType && !(body instanceof FormData) ? headers : others), ...(Cookie && { Cookie }) },
      body,
      signal: AbortSignal.timeout(readTimeout ?? 600_000),
    })
    for (const cookie of answer.headers.getSetCookie()) {
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(cookie) ?? []
      cookies.set(name, { value, stays: /;\s*(expires|max-age)=/i.test(cookie) })
    }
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
