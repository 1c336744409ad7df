import { type HttpAnswer, type HttpRequest, sendHttp } from '../../device/HttpClient'
import { isObject } from '../core/isObject'
import { errorText, logQEL } from '../core/logQEL'
import { delay } from '../core/QELCodeUtil'
import type { AnyMapper, RecordOf } from '../core/QELEnt'
import { QELErrorCode } from '../core/QELErrorCode'
import { hasConnection, NO_CONNECTION, noteAnswer, noteRequest } from './QELConnection'

const TAG = 'QELWeb'
const ANSWER_DELAY = 500
/** The message of an answer that says no more than its status. */
export const NO_MESSAGE = 'No message specified'

export interface QELHttpResponse<T = unknown> {
  /** True only for a file, or HTTP status 200 with a body that could be read; when a form was sent, any but a web page. */
  readonly success: boolean
  /** The HTTP status, or one of `QELErrorCode`. */
  readonly code: number
  readonly message: string
  /** The answer's JSON object as the caller's record. */
  readonly data: T | null
  /** The answer's JSON as it came. */
  readonly raw: unknown
  /** The file that `wantsFile` asked for. Missing when the server sent something else. */
  readonly file?: Uint8Array<ArrayBuffer>
}

type Headers = Readonly<Record<string, string>>

/** Sees the path of each request before it leaves. What it answers ends the request, null lets it go on. */
export type QELWebInterceptor = (path: string) => Promise<QELHttpResponse<never> | null>

export interface QELWebSettings {
  readonly baseURL?: string | null
  /** Asked for every request anew, so that a changed session key counts at once. */
  readonly headers?: () => Headers | Promise<Headers>
  /** What to tell for an HTTP status, in place of the general texts. */
  readonly statusMessages?: Readonly<Record<number, string>>
  readonly interceptors?: readonly QELWebInterceptor[]
  /** Sees every answer of the server, and what its request was sent with, shortly after the caller has it. */
  readonly onAnswer?: (answer: QELHttpResponse, sentHeaders: Headers) => unknown
  /** Milliseconds without any traffic after which a request fails. */
  readonly silenceLimit?: number
}

export interface QELWebOptions<M extends AnyMapper> {
  /** The query. An absent value travels as the word "null". */
  readonly params?: Readonly<Record<string, string | number | boolean | null>>
  /** Reads the answer. */
  readonly entity?: M
  /** For a picture or another file. */
  readonly wantsFile?: boolean
}

/** The way to one server. Whatever happens to a request ends in a response; nothing is thrown. */
export class QELWeb {
  private readonly settings: QELWebSettings

  constructor(settings: QELWebSettings) {
    this.settings = settings
  }

  doGET<M extends AnyMapper>(path: string, options: QELWebOptions<M> = {}): Promise<QELHttpResponse<RecordOf<M>>> {
    return this.request('GET', path, undefined, options)
  }

  /** Posts a value as JSON; without one, the word "null". */
  doPOST<M extends AnyMapper>(
    path: string,
    body: unknown = null,
    options: QELWebOptions<M> = {},
  ): Promise<QELHttpResponse<RecordOf<M>>> {
    return this.request('POST', path, body, options)
  }

  doMultipartPOST<M extends AnyMapper>(
    path: string,
    form: FormData,
    options: QELWebOptions<M> = {},
  ): Promise<QELHttpResponse<RecordOf<M>>> {
    return this.request('POST', path, form, options)
  }

  private async request<M extends AnyMapper>(
    method: HttpRequest['method'],
    path: string,
    body: unknown,
    { params = {}, entity, wantsFile }: QELWebOptions<M>,
  ): Promise<QELHttpResponse<RecordOf<M>>> {
    const { interceptors = [], headers: getHeaders, onAnswer, silenceLimit } = this.settings
    const address = this.address(path)
    const name = `${method} ${address}`
    let code: number = QELErrorCode.STOPPED.value
    try {
      if (!(await hasConnection())) return failure(QELErrorCode.NO_CONNECTION.value, NO_CONNECTION)
      for (const intercept of interceptors) {
        const stopped = await intercept(path)
        if (stopped) return stopped
      }

      const headers = (await getHeaders?.()) ?? {}
      const isForm = body instanceof FormData
      logQEL(TAG, name + names('query', params) + names('headers', headers) + names('body', body))
      code = 500 // From here on the server may have got it.
      const number = noteRequest()
      const answer = await sendHttp({
        method,
        url: address + query(params),
        headers,
        body: isForm ? body : JSON.stringify(body),
        silenceLimit,
        wantsFile,
      })
      logQEL(TAG, `${name} answered ${answer.status}`)

      const response = this.read(answer, isForm, entity)
      if (response.success || response.raw) noteAnswer(number)
      if (onAnswer) delay(ANSWER_DELAY, () => onAnswer(response, headers))
      return response
    } catch (error) {
      logQEL(TAG, `${name} failed : ${errorText(error)}`)
      return failure(code, errorText(error))
    }
  }

  private address(path: string): string {
    const base = this.settings.baseURL
    return base ? `${base}${base.endsWith('/') ? '' : '/'}${path}` : path
  }

  private read<M extends AnyMapper>(
    { status, text, json: raw, file }: HttpAnswer,
    wasForm: boolean,
    entity?: M,
  ): QELHttpResponse<RecordOf<M>> {
    const object = isObject(raw) ? raw : null
    const data = entity && object ? (entity.toEntity(object) as RecordOf<M>) : null
    const message = this.settings.statusMessages?.[status]
    if (status !== 200 && !file) {
      const fallback = entity || object ? NO_MESSAGE : text
      return { success: false, code: status, message: message ?? fallback, data, raw: object }
    }
    const isReadable = raw !== undefined && (!entity || object || Array.isArray(raw))
    // A form has arrived when the status says so: some servers confirm it with no more than that, or with a plain text.
    // A web page comes from somebody else, such as the sign-in of a hotel's network.
    const isConfirmed = wasForm && !/^\s*</.test(text)
    if (!isReadable && !file && !isConfirmed) return failure(500, 'The server sent an answer that cannot be read')
    return { success: true, code: status, message: message ?? 'Http status OK', data, raw: raw ?? null, file }
  }
}

function failure(code: number, message: string): QELHttpResponse<never> {
  return { success: false, code, message, data: null, raw: null }
}

function query(params: NonNullable<QELWebOptions<AnyMapper>['params']>): string {
  const pairs = Object.entries(params).map(
    ([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(`${value}`)}`,
  )
  return pairs.length > 0 ? `?${pairs.join('&')}` : ''
}

/** For the log: the names of what is sent. Values are customers' data or secrets. */
function names(what: string, values: unknown): string {
  const list = values instanceof FormData ? [...values.keys()] : Object.keys(Object(values))
  return list.length > 0 ? `, ${what}: ${list.join(' ')}` : ''
}
