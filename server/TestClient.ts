import { once } from 'node:events'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, beforeEach, expect } from 'vitest'
import { md5 } from '../src/qel/core/md5'
import { createDevServer } from './DevServer'

/** The password of the sample users. */
const PASSWORD = 'Passw0rd'

/** A development server of a test's own, asked over HTTP as the app asks it. */
export class TestClient {
  /** The session key of who asks, see `actAs`. */
  headers: Record<string, string> = {}
  private readonly server: Server

  constructor(answer = createDevServer()) {
    this.server = createServer((req, res) => answer(req, res, () => res.end('left to the next')))
    // A test may be busy for longer than connections are kept, and would then meet one that is just being closed.
    this.server.keepAliveTimeout = 0
  }

  async start(): Promise<this> {
    await once(this.server.listen(0, '127.0.0.1'), 'listening')
    return this
  }

  stop() {
    this.server.closeAllConnections()
    this.server.close()
  }

  get port(): number {
    return (this.server.address() as AddressInfo).port
  }

  get origin(): string {
    return `http://127.0.0.1:${this.port}`
  }

  /** The answer to a JSON request, decoded if it is JSON. */
  async call(method: string, path: string, body?: unknown, headers = this.headers) {
    const response = await fetch(this.origin + path, {
      method,
      headers: { 'content-type': 'application/json', ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    const text = await response.text()
    const isJson = response.headers.get('content-type')?.includes('json')
    return { status: response.status, body: isJson ? JSON.parse(text) : text }
  }

  /** What a call of an API brings that must succeed. */
  async ask(method: string, path: string, body?: unknown) {
    const answer = await this.call(method, `/api/${path}`, body)
    expect(answer).toMatchObject({ status: 200, body: { success: true, message: expect.any(String) } })
    return answer.body.data
  }

  signIn(username: string, password = PASSWORD) {
    return this.call('POST', '/api/java/login', { username, password: md5(password), deviceId: 'device-1' }, {})
  }

  /** From here on, the calls are this user's. */
  async actAs(username: string, password = PASSWORD) {
    this.headers = { 'x-sessionkey': (await this.signIn(username, password)).body.data.user.token }
  }
}

/** A server for the tests of a file. Each of them finds the sample data, and the user signed in. */
export function serverForTests(username?: string): TestClient {
  const server = new TestClient()
  beforeAll(() => server.start())
  afterAll(() => server.stop())
  beforeEach(async () => {
    await server.call('POST', '/dev/reset')
    await server.call('DELETE', '/dev/requests')
    server.headers = {}
    if (username) await server.actAs(username)
  })
  return server
}
