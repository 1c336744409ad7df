import { getDeviceInfo } from '../device/DeviceInformation'
import { platformName } from '../device/platform'
import { pageAddress } from '../device/WebPage'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { isObject } from '../qel/core/isObject'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import type { AnyMapper, RecordOf } from '../qel/core/QELEnt'
import { appConfig, configField } from '../qel/core/QELGlobalConfig'
import { NO_MESSAGE, type QELHttpResponse, QELWeb, type QELWebOptions } from '../qel/web/QELWeb'
import { sessionKey } from './SessionKey'
import { type StandardResponse, standardResponseEnt } from './StandardResponse'

const SOURCE = 'AppWebService'
const SESSION_KEY = 'X-SessionKey'
const PLEASE_TRY_AGAIN = 'Please try again'

/** The code of a result that leaves open whether the server has got the request. */
export const NO_ANSWER = 'NO_ANSWER'

const STATUS_MESSAGES = {
  404: "Oops, this page you're looking for is not found",
  500: 'Oops, seems like something went wrong',
}

interface CallOptions<M extends AnyMapper> {
  readonly params?: QELWebOptions<M>['params']
  /** The record that the answer carries. Without it the answer's data stays as decoded. */
  readonly data?: M
  /** False for a call that must not speak for whoever is signed in. */
  readonly withSessionKey?: boolean
  /** What tells a success: the envelope unless named otherwise, HTTP status 200, or only both together. */
  readonly judgedBy?: 'ENVELOPE' | 'STATUS' | 'BOTH'
  /** Without an answer that counts, tells what became of the request in place of "Please try again". */
  readonly tellsConnection?: boolean
}
type DataOf<M extends AnyMapper> = [M] extends [never] ? unknown : RecordOf<M>
type Answer<M extends AnyMapper> = QELHttpResponse<StandardResponse<DataOf<M>>>

interface ServerApi {
  readonly baseURL: string
  readonly apiKey: string
  readonly version?: string
}

/** One of the server's APIs. Services call it with a path, what to send, and the record that comes back. */
function serverApi(api: ServerApi) {
  const client = ({ withSessionKey = true }: CallOptions<AnyMapper>) =>
    new QELWeb({
      baseURL: configField(api.baseURL),
      headers: () => headersOf(api, withSessionKey),
      statusMessages: STATUS_MESSAGES,
      onAnswer: announceServerCodes,
    })

  /** Posts what a record's `toJson` gives, or any other JSON value. */
  async function post<M extends AnyMapper = never>(
    path: string,
    body?: unknown,
    options: CallOptions<M> = {},
  ): Promise<DataResult<DataOf<M>>> {
    const answer = await client(options).doPOST(path, body, webOptions(options))
    return resultOf(answer as Answer<M>, options)
  }

  return {
    async get<M extends AnyMapper = never>(path: string, options: CallOptions<M> = {}): Promise<DataResult<DataOf<M>>> {
      const answer = await client(options).doGET(path, webOptions(options))
      return resultOf(answer as Answer<M>, options)
    },

    /** Fetches a picture or another file. */
    async getFile(path: string): Promise<DataResult<Uint8Array<ArrayBuffer>>> {
      const answer = (await client({}).doGET(path, { ...webOptions({}), wantsFile: true })) as Answer<never>
      return answer.file ? succeeded(answer.file) : failed(answer.data?.message || PLEASE_TRY_AGAIN)
    },

    post,

    /** A service's call that takes a record and posts it. */
    posting<R extends AnyMapper, M extends AnyMapper = never>(path: string, request: R, options?: CallOptions<M>) {
      return (record: RecordOf<R>) => post(path, request.toJson(record), options)
    },

    /** Posts a form with files. It has arrived unless the HTTP status or the envelope says otherwise. */
    async upload<M extends AnyMapper = never>(
      path: string,
      form: FormData,
      options: CallOptions<M> = {},
    ): Promise<DataResult<DataOf<M>>> {
      const answer = (await client(options).doMultipartPOST(path, form, webOptions(options))) as Answer<M>
      const envelope = verdictOf(answer)
      const success = answer.success && envelope?.success !== false
      return {
        success,
        message: envelope?.message || (success ? answer.message : reasonOf(answer)),
        code: codeOf(answer),
        data: envelope?.data ?? null,
      }
    },
  }
}

/** Carries almost every operation. */
export const php = serverApi({ baseURL: 'baseURLPhp', apiKey: 'headerApiKeyPhp' })
/** Signing in, campaign surveys, and the assignment of leads and pre-bookings. */
export const java = serverApi({ baseURL: 'baseURLJava', apiKey: 'headerApiKey', version: '2.0' })

/**
 * Fetches one of a customer's papers, or a range of its bytes. The server shows it only to who may see the booking, and may
 * send all of it in any case.
 */
export function getPaper(address: string, range?: string): Promise<QELHttpResponse> {
  const headers = async () => ({ ...(await headersOfPaper(address)), ...(range && { Range: range }) })
  const web = new QELWeb({ headers, onAnswer: announceServerCodes })
  return web.doGET(address, { wantsFile: true })
}

/** The key is for the app's own server alone. */
async function headersOfPaper(address: string): Promise<Record<string, string>> {
  const own = pageAddress(configField('baseURLImage'))
  const key = own && pageAddress(address)?.href.startsWith(own.href) ? await sessionKey() : ''
  return key ? { [SESSION_KEY]: key } : {}
}

async function headersOf(api: ServerApi, withSessionKey: boolean): Promise<Record<string, string>> {
  const system = platformName === 'ios' ? 'ios' : 'android'
  const [device, key] = await Promise.all([getDeviceInfo(), withSessionKey ? sessionKey() : ''])
  return {
    'X-DeviceOs': system,
    'X-ApiKey': configField(api.apiKey) ?? '',
    'Content-Type': 'application/json',
    'X-AppVersion': `v${appConfig().versionName}`,
    ...(api.version && { 'X-ApiVersion': api.version }),
    'X-DeviceModel': device?.model || system,
    ...(key && { [SESSION_KEY]: key }),
  }
}

function webOptions({ params, data }: CallOptions<AnyMapper>) {
  return { params, entity: standardResponseEnt(data) }
}

function resultOf<M extends AnyMapper>(
  answer: Answer<M>,
  { judgedBy = 'ENVELOPE', tellsConnection }: CallOptions<M>,
): DataResult<DataOf<M>> {
  const envelope = verdictOf(answer)
  const failure = tellsConnection ? reasonOf(answer) : PLEASE_TRY_AGAIN
  const code = codeOf(answer)
  if (!envelope) return failed(failure, code)
  const isGranted = envelope.success === true
  const success = (isGranted || judgedBy === 'STATUS') && (answer.success || judgedBy === 'ENVELOPE')
  // What the server says of a success is no reason for a failure.
  const isReason = success || !isGranted || !tellsConnection
  const message = (isReason && envelope.message) || (success ? null : failure)
  return { success, message, code, data: envelope.data }
}

/** Why a request failed. A mere status tells the user nothing. */
const reasonOf = ({ success, message }: QELHttpResponse) =>
  success || message === NO_MESSAGE ? PLEASE_TRY_AGAIN : message

const INNER = standardResponseEnt()

/** The envelope that says how a call went: a success may carry a refusal, and then tells only that the call was heard. */
function verdictOf<Data>({ data: envelope }: QELHttpResponse<StandardResponse<Data>>): StandardResponse<Data> | null {
  const data: unknown = envelope?.data
  if (envelope?.success === false || !isObject(data) || !('success' in data)) return envelope
  const inner = INNER.toEntity(data)
  return inner.success === false ? { ...inner, data: null } : envelope
}

/** A connection that broke off counts as status 500, as does a gateway that gave up on the server. */
function codeOf({ code, data }: QELHttpResponse<StandardResponse<unknown>>): string | null {
  return code >= 500 && code < 600 && typeof data?.success !== 'boolean' ? NO_ANSWER : null
}

/**
 * Tells the app when the server says that the session has ended ("E0010") or that this version is too old ("E0400").
 * A late answer to a former session's request must not end the present one.
 */
async function announceServerCodes(answer: QELHttpResponse, sentHeaders: Readonly<Record<string, string>>) {
  const outer = answer.raw as Partial<StandardResponse<unknown>> | null
  // A refusal inside a success has a message of its own.
  const messages = [outer?.message, verdictOf(answer as Answer<never>)?.message]
  const message = messages.filter((text) => typeof text === 'string').join()
  const bus = QELBusEvent.get()
  if (message.includes('E0010') && (sentHeaders[SESSION_KEY] ?? '') === (await sessionKey().catch(() => null))) {
    bus.send({ data: 'Timeout', code: 'E0010', source: SOURCE })
  }
  if (message.includes('E0400')) bus.send({ data: 'Outdated', code: 'E0400', source: SOURCE })
}
