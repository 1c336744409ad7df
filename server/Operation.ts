import type { Answer } from './Answer'
import type { ApiName, ApiRequest } from './ApiRequest'
import type { Data } from './Data'
import type { SampleUser } from './data/users'

export interface Call {
  request: ApiRequest
  data: Data
  /** What stands in the address in place of the path's ":names". */
  params: Record<string, string>
}

/** One server call. It is answered only to a signed-in user, unless it is `open`. */
export type Operation = {
  /** The API, the method, and the path relative to the API's base. A segment such as ":id" stands for any text. */
  address: `${ApiName} ${'GET' | 'POST'} ${string}`
} & (
  | { open: true; answer: (call: Call) => Answer }
  | { open?: false; answer: (call: Call, user: SampleUser) => Answer }
)

/** The texts that an address holds in place of a path's ":names", or null when it is another address. */
export function readParams(path: string, address: string): Record<string, string> | null {
  const names = path.split('/')
  const segments = address.split('/')
  if (names.length !== segments.length) return null

  const params: Record<string, string> = {}
  for (const [index, name] of names.entries()) {
    const segment = segments[index] ?? ''
    if (!name.startsWith(':')) {
      if (name !== segment) return null
    } else if (segment === '') return null
    else params[name.slice(1)] = decode(segment)
  }
  return params
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment)
  } catch {
    return segment
  }
}
