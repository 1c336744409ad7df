import type { Answer } from './Answer'
import type { ApiName, ApiRequest } from './ApiRequest'
import type { Data } from './Data'
import type { SampleUser } from './data/users'

export interface Call {
  request: ApiRequest
  data: Data
  /** The decoded texts of the path's `{names}`. */
  params: Record<string, string>
}

interface Address {
  api: ApiName
  method: 'GET' | 'POST'
  /** Relative to the API's base; `{name}` stands for one segment. */
  path: string
}

/** One server call. It is answered only to a signed-in user, unless it is `open`. */
export type Operation = Address &
  ({ open: true; answer: (call: Call) => Answer } | { open?: false; answer: (call: Call, user: SampleUser) => Answer })

/** The values of a pattern's `{names}` in a path, or null when the path is another one. */
export function matchPath(pattern: string, path: string): Record<string, string> | null {
  const wanted = pattern.split('/')
  const given = path.split('/')
  if (wanted.length !== given.length) return null

  const params: Record<string, string> = {}
  for (const [index, segment] of wanted.entries()) {
    const text = given[index] ?? ''
    const name = /^\{(.+)\}$/.exec(segment)?.[1]
    if (name === undefined) {
      if (segment !== text) return null
    } else {
      const value = decode(text)
      if (!value) return null
      params[name] = value
    }
  }
  return params
}

function decode(text: string): string | null {
  try {
    return decodeURIComponent(text)
  } catch {
    return null
  }
}
