import { readFile } from 'node:fs/promises'
import { vi } from 'vitest'
import { createDevServer } from '../../server/DevServer'
import { TestClient } from '../../server/TestClient'
import { BuildType, loadConfigs } from '../../src/qel/core/QELGlobalConfig'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { TestServer } from '../browser/TestServer'

declare const jsdom: { reconfigure(settings: { url: string }): void }

/** The development server beside a test's page, which is set up to call it. */
export class ApiServer extends TestServer {
  private readonly client: TestClient

  private constructor(client: TestClient) {
    super(client.origin)
    this.client = client
  }

  static async start(): Promise<ApiServer> {
    const answer = createDevServer()
    const client = new TestClient((request, response, next) => {
      // The page moves to the server below, but jsdom goes on to take it for a foreign one.
      response.setHeader('Access-Control-Allow-Origin', '*')
      response.setHeader('Access-Control-Allow-Headers', '*')
      if (request.method === 'OPTIONS') response.end()
      else answer(request, response, next)
    })
    const started = new ApiServer(await client.start())
    jsdom.reconfigure({ url: `${client.origin}/` })
    vi.stubGlobal('Worker', NoWorker)

    const configs = vi.spyOn(globalThis, 'fetch')
    configs.mockImplementation(async (path) => new Response(await readFile(`public/${path}`, 'utf8')))
    await loadConfigs(BuildType.DEV)
    configs.mockRestore()
    await QELSharedPref.build()
    return started
  }

  stop() {
    this.client.stop()
  }
}

/** In jsdom nothing works beside the page, which then reads large answers by itself. */
class NoWorker {
  onerror = () => {}
  postMessage() {
    queueMicrotask(() => this.onerror())
  }
  terminate() {}
}
