import type { Answer } from './Answer'
import type { ApiName, ApiRequest } from './ApiRequest'
import type { Data } from './Data'
import type { SampleUser } from './data/users'

export interface Call {
  request: ApiRequest
  data: Data
}

interface Address {
  api: ApiName
  method: 'GET' | 'POST'
  /** Relative to the API's base. */
  path: string
}

/** One server call. It is answered only to a signed-in user, unless it is `open`. */
export type Operation = Address &
  ({ open: true; answer: (call: Call) => Answer } | { open?: false; answer: (call: Call, user: SampleUser) => Answer })
