// @vitest-environment jsdom
import { once } from 'node:events'
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { text } from 'node:stream/consumers'
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest'
import { wait } from '../core/QELCodeUtil'
import { record, STRING } from '../core/QELEnt'
import { countRequests, isAnsweredSince } from './QELConnection'
import { QELWeb } from './QELWeb'

const GreetingEnt = record('Greeting', { greeting: STRING })

let server: Server
let baseURL: string
let answer: (response: ServerResponse, request: IncomingMessage) => unknown
let received: { url: string; contentType: string; body: string }[]

beforeAll(async () => {
  server = createServer(async (request, response) => {
    // The page of these tests has another origin than the server.
    response.setHeader('Access-Control-Allow-Origin', '*')
    response.setHeader('Access-Control-Allow-Headers', '*')
    if (request.method === 'OPTIONS') return response.end()
    received.push({
      url: request.url ?? '',
      contentType: request.headers['content-type'] ?? '',
      body: await text(request),
    })
    answer(response, request)
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  baseURL = `http://127.0.0.1:${(server.address() as AddressInfo).port}/api`
})
afterAll(() => {
  server.closeAllConnections()
  server.close()
})
afterEach(() => vi.restoreAllMocks())

function answering(status: number, body: string | Buffer, contentType = 'application/json') {
  received = []
  answer = (response) => response.writeHead(status, { 'Content-Type': contentType }).end(body)
}

const HELLO = '{"greeting":"Selamat, José 陈"}'
const read = { greeting: 'Selamat, José 陈' }

test.each([
  ['UTF-8 without a charset', 200, HELLO, 'application/json', { success: true, code: 200, data: read }],
  ['an unknown charset', 200, HELLO, 'text/plain; charset=klingon', { success: true, data: read }],
  [
    'a known charset',
    200,
    Buffer.from('{"greeting":"José"}', 'latin1'),
    'application/json; charset=ISO-8859-1',
    { success: true, data: { greeting: 'José' } },
  ],
  ['a list', 200, '[1]', 'application/json', { success: true, data: null, raw: [1] }],
  ['a refusal', 401, HELLO, 'application/json', { success: false, code: 401, data: read }],
  ['a missing page', 404, '<h1>404</h1>', 'text/html', { success: false, code: 404, message: 'Not here', raw: null }],
])('reads %s, whichever way it was asked for', async (_, status, body, contentType, expected) => {
  answering(status, body, contentType)
  const web = new QELWeb({ baseURL, statusMessages: { 404: 'Not here' } })
  const options = { entity: GreetingEnt }
  const before = countRequests()
  expect(await web.doGET('hello', options)).toMatchObject(expected)
  expect(isAnsweredSince(before), 'the server has answered').toBe(status !== 404)
  expect(await web.doPOST('hello', {}, options)).toMatchObject(expected)
  expect(await web.doMultipartPOST('hello', new FormData(), options)).toMatchObject(expected)
})

test.each([
  ['a number', '1', true],
  ['a web page', '\n<!DOCTYPE html><h1>Hi</h1>', false],
  ['a plain text', 'Saved', true],
  ['half an answer', '{"greeting":"Sel', true],
  ['nothing', '', true],
])('takes %s for a failure; whether it confirms that a form has arrived: %s', async (_, body, isConfirmed) => {
  answering(200, body)
  const web = new QELWeb({ baseURL })
  const options = { entity: GreetingEnt }
  const failure = { success: false, code: 500, message: 'The server sent an answer that cannot be read', data: null }
  expect(await web.doGET('hello', options)).toMatchObject(failure)
  expect(await web.doPOST('hello', {}, options)).toMatchObject(failure)
  expect(await web.doMultipartPOST('hello', new FormData(), options)).toMatchObject(
    isConfirmed ? { success: true, data: null } : failure,
  )
})

test('fetches a file byte by byte, and reads what came in its place', async () => {
  const web = new QELWeb({ baseURL })
  const options = { entity: GreetingEnt, wantsFile: true }
  const bytes = Uint8Array.from({ length: 256 }, (_, index) => index)
  answering(200, Buffer.from(bytes), 'image/png')
  expect(Array.from((await web.doGET('picture', options)).file ?? [])).toEqual(Array.from(bytes))
  answering(206, Buffer.of(137), 'image/png')
  expect(await web.doGET('picture', options)).toMatchObject({ success: true, file: Uint8Array.of(137) })

  answering(200, HELLO)
  expect(await web.doGET('picture', options)).toMatchObject({ file: undefined, data: read })
  answering(404, 'Not here', 'text/plain')
  expect(await web.doGET('picture', options)).toMatchObject({ success: false, code: 404 })
})

test('sends queries, JSON and forms so that every letter arrives', async () => {
  answering(200, '{}')
  const web = new QELWeb({ baseURL: `${baseURL}/`, headers: () => ({ 'Content-Type': 'application/json' }) })
  const form = new FormData()
  form.append('title', 'Salam & 陈')
  form.append('photo', new Blob(['bytes'], { type: 'image/png' }), 'a.png')

  await web.doGET('find', { params: { 'a&b': 'x&y=z', none: null, name: '陈#?' } })
  await web.doPOST('save', { name: '陈' })
  await web.doPOST('all')
  await web.doMultipartPOST('send', form)

  const [find, save, all, send] = received
  expect([...new URL(find?.url ?? '', baseURL).searchParams]).toEqual([
    ['a&b', 'x&y=z'],
    ['none', 'null'],
    ['name', '陈#?'],
  ])
  expect(save).toMatchObject({ url: '/api/save', contentType: 'application/json', body: '{"name":"陈"}' })
  expect(all?.body).toBe('null')
  expect(send?.contentType).toMatch(/^multipart\/form-data; boundary=/)
  expect(send?.body).toContain('name="title"\r\n\r\nSalam & 陈\r\n')
  expect(send?.body).toContain('name="photo"; filename="a.png"\r\nContent-Type: image/png\r\n\r\nbytes\r\n')
})

test('gives up on a silent server, but not on a slow one', async () => {
  answering(200, '')
  answer = () => {}
  expect(await new QELWeb({ baseURL, silenceLimit: 100 }).doGET('silent')).toMatchObject({
    success: false,
    code: 500,
    message: 'The server did not answer in time',
  })

  answer = async (response) => {
    for (const piece of ['{"gree', 'ting"', ':"at', ' last"', '}']) {
      response.write(piece)
      await wait(600)
    }
    response.end()
  }
  expect(await new QELWeb({ baseURL, silenceLimit: 2000 }).doGET('slow', { entity: GreetingEnt })).toMatchObject({
    data: { greeting: 'at last' },
  })
})

test('tells of a broken connection and of none', async () => {
  const web = new QELWeb({ baseURL })
  answering(200, '')
  answer = (response) => response.destroy()
  expect(await web.doGET('broken')).toMatchObject({ code: 500, message: 'The connection to the server failed' })

  received = []
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  expect(await web.doGET('offline')).toMatchObject({ code: 1001, message: 'No internet connection found' })
  expect(received).toEqual([])
})

test('a device that cannot tell its connection still sends', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockImplementation(() => {
    throw new Error('no such facility')
  })
  answering(200, HELLO)
  expect(await new QELWeb({ baseURL }).doGET('hello')).toMatchObject({ success: true })
})

test('an interceptor can answer in place of the server', async () => {
  answering(200, HELLO)
  const refusal = { success: false, code: 1090, message: 'Please sign in', data: null, raw: null }
  const asked: string[] = []
  const web = new QELWeb({
    baseURL,
    interceptors: [
      async (path) => {
        asked.push(path)
        return path === 'secret' ? refusal : null
      },
    ],
  })
  expect(await web.doGET('secret')).toEqual(refusal)
  expect(received).toEqual([])
  expect(await web.doGET('open')).toMatchObject({ success: true })
  expect(asked).toEqual(['secret', 'open'])
})

test('the log holds names, never values', async () => {
  const lines: unknown[] = []
  for (const method of ['info', 'log', 'warn', 'error', 'debug'] as const) {
    vi.spyOn(console, method).mockImplementation((...line) => void lines.push(...line))
  }
  const web = new QELWeb({ baseURL, headers: () => ({ 'X-SessionKey': 'secret1' }) })
  const form = new FormData()
  form.append('nric', 'secret2')
  const options = { params: { id: 'secret3' }, entity: GreetingEnt }

  for (const body of ['{"token":"secret4"}', 'secret4, no JSON', '{"greeting":["secret4"]}']) {
    answering(200, body)
    await web.doPOST('login', { password: 'secret5', nested: { token: 'secret6' } }, options)
    await web.doMultipartPOST('upload', form, options)
  }
  const log = lines.join('\n')
  expect(log).toContain('password')
  expect(log).toContain('X-SessionKey')
  expect(log).not.toContain('secret')
})
