import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { createInterface } from 'node:readline'
import type { Readable } from 'node:stream'
import { type Browser, chromium, type Page } from '@playwright/test'
import { chromium as program } from '../../scripts/chromium'

const running = new Set<ChildProcess>()
process.on('exit', () => running.forEach(kill)) // when the tests are broken off

/** A browser with a profile that outlives it. Playwright's own can only be closed in good order. */
export class Chromium {
  readonly page: Page
  private readonly process: ChildProcess
  private readonly browser: Browser

  private constructor(process: ChildProcess, browser: Browser, page: Page) {
    this.process = process
    this.browser = browser
    this.page = page
  }

  static async start(profile: string): Promise<Chromium> {
    const flags = ['--headless', '--no-first-run', '--remote-debugging-port=0', `--user-data-dir=${profile}`]
    // Chromium does not start as root with its sandbox on.
    if (process.getuid?.() === 0) flags.push('--no-sandbox')
    const child = spawn(program(), [...flags, 'about:blank'], { detached: true, stdio: ['ignore', 'ignore', 'pipe'] })
    running.add(child)
    child.once('exit', () => running.delete(child))
    const browser = await chromium.connectOverCDP(await findAddress(child.stderr))
    const page = browser.contexts()[0]?.pages()[0]
    if (!page) throw new Error('Chromium has no page')
    return new Chromium(child, browser, page)
  }

  /** Ends all of its processes at once, as a phone does that needs the memory. */
  async end() {
    if (running.has(this.process)) {
      kill(this.process)
      await once(this.process, 'exit')
    }
    await this.browser.close()
  }
}

function kill({ pid }: ChildProcess) {
  if (pid) process.kill(-pid, 'SIGKILL')
}

function findAddress(log: Readable): Promise<string> {
  return new Promise((resolve, reject) => {
    const lines = createInterface(log) // It reads on, since a full pipe would stop the browser.
    lines.on('line', (line) => {
      const [, address] = /^DevTools listening on (.*)/.exec(line) ?? []
      if (address) resolve(address)
    })
    lines.on('close', () => reject(new Error('Chromium does not start')))
  })
}
