import { createHash } from 'node:crypto'
import { once } from 'node:events'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { createDevServer } from './DevServer'

/** The password of the sample users. */
const PASSWORD = 'Passw0rd'

/** A development server of a test's own, asked over HTTP as the app asks it. */
export class TestClient {
  readonly origin: string
  private readonly server: Server

  private constructor(server: Server) {
    this.server = server
    this.origin = `http://127.0.0.1:${this.port}`
  }

  static async start(answer = createDevServer()): Promise<TestClient> {
    const server = createServer((req, res) => answer(req, res, () => res.end('left to the next')))
    await once(server.listen(0, '127.0.0.1'), 'listening')
    return new TestClient(server)
  }

  get port(): number {
    return (this.server.address() as AddressInfo).port
  }

  stop() {
    this.server.closeAllConnections()
    this.server.close()
  }

  /** The answer to a JSON request, decoded if it is JSON. */
  async call(method: string, path: string, body?: unknown, headers: Record<string, string> = {}) {
    const response = await fetch(this.origin + path, {
      method,
      headers: { 'content-type': 'application/json', ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    const text = await response.text()
    const isJson = response.headers.get('content-type')?.includes('json')
    return { status: response.status, body: isJson ? JSON.parse(text) : text }
  }

  signIn(username: string, password = PASSWORD) {
    return this.call('POST', '/api/java/login', { username, password: digest(password), deviceId: 'device-1' })
  }

  /** The headers of a signed-in user's requests. */
  async signedIn(username: string, password = PASSWORD) {
    return { 'x-sessionkey': (await this.signIn(username, password)).body.data.user.token as string }
  }
}

export function digest(password: string): string {
  return createHash('md5').update(password).digest('hex').toUpperCase()
}
