import { once } from 'node:events'
import { readFile } from 'node:fs/promises'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { vi } from 'vitest'
import type { AnswerRule } from '../../server/AnswerRules'
import { createDevServer } from '../../server/DevServer'
import type { LoggedRequest } from '../../server/RequestLog'
import { BuildType, loadConfigs } from '../../src/qel/core/QELGlobalConfig'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'

declare const jsdom: { reconfigure(settings: { url: string }): void }

/** The development server beside a test's page, which is set up to call it. */
export class ApiServer {
  private readonly server: Server
  private readonly origin: string

  private constructor(server: Server) {
    this.server = server
    this.origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  }

  static async start(): Promise<ApiServer> {
    const devServer = createDevServer()
    const server = createServer((request, response) => {
      // The page moves to the server below, but jsdom goes on to take it for a foreign one.
      response.setHeader('Access-Control-Allow-Origin', '*')
      response.setHeader('Access-Control-Allow-Headers', '*')
      if (request.method === 'OPTIONS') response.end()
      else devServer(request, response, () => response.end())
    })
    await once(server.listen(0, '127.0.0.1'), 'listening')
    const started = new ApiServer(server)
    jsdom.reconfigure({ url: `${started.origin}/` })

    const configs = vi.spyOn(globalThis, 'fetch')
    configs.mockImplementation(async (path) => new Response(await readFile(`public/${path}`, 'utf8')))
    await loadConfigs(BuildType.DEV)
    configs.mockRestore()
    await QELSharedPref.build()
    return started
  }

  stop() {
    this.server.closeAllConnections()
    this.server.close()
  }

  async reset() {
    await this.control('POST', 'reset')
    await this.control('DELETE', 'requests')
  }

  /** Has the next matching request answered in another way than usual. */
  async answers(rule: AnswerRule) {
    await this.control('POST', 'answers', rule)
  }

  /** What the app has asked, oldest first. */
  async requests(): Promise<LoggedRequest[]> {
    return (await this.control('GET', 'requests')).json()
  }

  /** The rows that the server keeps under a name. */
  async data<Row>(name: string): Promise<Row[]> {
    return (await this.control('GET', `data/${name}`)).json()
  }

  async setData(name: string, rows: unknown[]) {
    await this.control('PUT', `data/${name}`, rows)
  }

  private async control(method: string, path: string, body?: unknown) {
    const response = await fetch(`${this.origin}/dev/${path}`, { method, body: JSON.stringify(body) })
    if (!response.ok) throw new Error(`/dev/${path}: ${await response.text()}`)
    return response
  }
}
