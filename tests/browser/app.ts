import { type BrowserContext, test as base } from '@playwright/test'
import { findInFront } from './findInFront'
import { serveApp } from './serveApp'
import { TestServer } from './TestServer'

export { expect } from '@playwright/test'

/** Unlike a phone, a browser fetches the code of each screen: some may be on its way when a test takes the connection away. */
const UNFETCHED = /^(Unable to preload CSS|Failed to fetch dynamically imported module)/

/**
 * Every worker has a server of its own, with the built app and its own sample data, so that tests run side by side.
 * Each test finds it fresh, looks at what is in front, and fails when one of its pages throws an error.
 */
export const test = base.extend<{ server: TestServer; thrown: string[] }, { address: string; size: string }>({
  /** "large" fills the lists as full as the app must be able to take them. */
  size: ['', { option: true, scope: 'worker' }],

  address: [
    async ({ size }, use) => {
      process.env.SIZE = size
      const app = await serveApp()
      await use(app.address)
      await app.close()
    },
    { scope: 'worker' },
  ],

  baseURL: ({ address }, use) => use(address),

  server: [
    async ({ address }, use) => {
      const server = new TestServer(address)
      await server.reset()
      await use(server)
    },
    { auto: true },
  ],

  /** What the test's pages threw. A test that has them throw takes it out. */
  thrown: [
    async ({ browser }, use) => {
      const thrown: string[] = []
      const watch = (context: BrowserContext) => {
        context.on('page', findInFront)
        let wasOffline = false
        const setOffline = context.setOffline.bind(context)
        context.setOffline = (offline) => {
          wasOffline ||= offline
          return setOffline(offline)
        }
        context.on('weberror', (event) => {
          const error = event.error()
          if (!wasOffline || !UNFETCHED.test(error.message)) thrown.push(error.stack || `${error}`)
        })
      }
      browser.on('context', watch)
      await use(thrown)
      browser.off('context', watch)
      if (thrown.length > 0) throw new Error(`The page threw:\n${thrown.join('\n')}`)
    },
    { auto: true },
  ],
})
