import type { IncomingHttpHeaders, IncomingMessage, ServerResponse } from 'node:http'
import { type Answer, refused, SESSION_ENDED, send } from './Answer'
import { AnswerRules } from './AnswerRules'
import { API_NAMES, type ApiRequest, readApiRequest, readBytes } from './ApiRequest'
import { BadRequest } from './BadRequest'
import { control, type Server } from './controls'
import { createData, type Data } from './Data'
import { answerFile } from './files/answerFile'
import { type Call, type Operation, readParams } from './Operation'
import { operations } from './operations'
import { PushProvider } from './PushProvider'
import { Refusal } from './Refusal'
import { RequestLog } from './RequestLog'

/**
 * Both server APIs over sample data, as a middleware on the page's own origin.
 * Each call gives a server of its own, which keeps everything in memory.
 */
export function createDevServer(): (req: IncomingMessage, res: ServerResponse, next: () => void) => void {
  const server: Server = {
    data: createData(),
    log: new RequestLog(),
    rules: new AnswerRules(),
    pushes: new PushProvider(),
  }

  return (req, res, next) => {
    const [, area, path = ''] = /^\/(api|dev)\/([^?]*)/.exec(req.url ?? '') ?? []
    if (!area) return next()

    const answering = area === 'api' ? answerApi(server, req, res, path) : answerControl(server, req, res, path)
    answering.catch((error: unknown) => {
      // A client that goes away while it sends is no fault of the server.
      if (req.destroyed && !req.complete) return
      console.error(error)
      send(res, refused(`The development server failed: ${error}`, 500))
    })
  }
}

async function answerControl(server: Server, req: IncomingMessage, res: ServerResponse, path: string) {
  const [, device] = /^push\/(.+)$/.exec(path) ?? []
  if (device) return server.pushes.connect(device, res)

  const body = await readBytes(req)
  send(res, control(server, req.method ?? 'GET', path, body.toString()))
}

/** As many servers take it. */
const LONGEST_ADDRESS = 8000

async function answerApi(server: Server, req: IncomingMessage, res: ServerResponse, fullPath: string) {
  if ((req.url?.length ?? 0) > LONGEST_ADDRESS) return send(res, refused('The address is too long', 414))

  const [base = '', ...rest] = fullPath.split('/')
  const api = API_NAMES.find((name) => name === base)
  if (!api) {
    const file = answerFile(server.data, fullPath, userOf(server.data, req.headers))
    return send(res, file ? partOf(file, req.headers.range) : refused(`There is no /api/${fullPath}`, 404))
  }

  const request = await readApiRequest(req, api, rest.join('/'))
  server.log.add(request)

  const { delay = 0, status, headers, body } = server.rules.take(request) ?? {}
  const isReal = status === undefined && body === undefined
  // The real answer is made before the pause: what is slow is the network, not the server.
  const answer: Answer = isReal ? operate(server.data, request) : { status: status ?? 200, body }
  if (delay > 0) await pause(delay, res)
  if (status === 0) return breakConnection(res)
  send(res, { ...answer, headers: { ...answer.headers, ...headers } })
}

/** The bytes of a file that the request names, from the first to the last. One that names none gets all. */
function partOf(file: Answer, range = ''): Answer {
  const { headers, body } = file
  const [, first = 0, last = -1] = /^bytes=(\d+)-(\d+)$/.exec(range)?.map(Number) ?? []
  if (!Buffer.isBuffer(body)) return file
  const part = body.subarray(first, last + 1)
  if (part.length === 0) return file
  const place = `bytes ${first}-${first + part.length - 1}/${body.length}`
  return { status: 206, headers: { ...headers, 'Content-Range': place }, body: part }
}

function operate(data: Data, request: ApiRequest): Answer {
  if (request.damage) return refused(request.damage, 400)
  if (hasEndlessText(request)) return refused('This text is too long.')

  const { api, method, path } = request
  for (const operation of operations) {
    const params = readParams(operation.address, `${api} ${method} ${path}`)
    if (!params) continue
    try {
      return run(operation, { request, data, params })
    } catch (error) {
      if (error instanceof BadRequest) return refused(error.message, 400)
      if (error instanceof Refusal) return refused(error.message)
      throw error
    }
  }
  return refused(`The ${api} API has no ${method} "${path}"`, 404)
}

/** More than anybody types. Pictures, which come as files, may be longer. */
const LONGEST_TEXT = 100_000

function hasEndlessText({ body, parts }: ApiRequest): boolean {
  const isEndless = (value: unknown): boolean =>
    typeof value === 'string' ? value.length > LONGEST_TEXT : Object.values(value ?? {}).some(isEndless)
  const texts = parts?.filter(({ filename }) => filename === null).map(({ content }) => content.toString())
  return isEndless(body) || isEndless(texts)
}

function run(operation: Operation, call: Call): Answer {
  if (operation.open) return operation.answer(call)
  const user = userOf(call.data, call.request.headers)
  return user ? operation.answer(call, user) : refused(SESSION_ENDED)
}

function userOf(data: Data, headers: IncomingHttpHeaders) {
  const session = data.sessions.find(headers['x-sessionkey'])
  return session && data.users.find(session.username)
}

/** A browser quietly sends a request again when a reused connection closes without a word; so some are said. */
function breakConnection(res: ServerResponse) {
  res.socket?.end('broken', () => res.destroy())
}

/** Ends early when the client has gone away, so that no timer is left behind. */
function pause(milliseconds: number, res: ServerResponse): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, milliseconds)
    res.once('close', () => {
      clearTimeout(timer)
      resolve()
    })
  })
}
