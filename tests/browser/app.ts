import { test as base } from '@playwright/test'
import { preview } from 'vite'
import { TestServer } from './TestServer'

export { expect } from '@playwright/test'

/**
 * Every worker has a server of its own, with the built app and its own sample data, so that tests run side by side.
 * Each test finds it fresh.
 */
export const test = base.extend<{ server: TestServer }, { address: string; size: string }>({
  /** "large" fills the lists as full as the app must be able to take them. */
  size: ['', { option: true, scope: 'worker' }],

  address: [
    async ({ size }, use) => {
      process.env.SIZE = size
      const vite = await preview({
        mode: 'dev',
        logLevel: 'warn',
        build: { outDir: process.env.APP_FOLDER },
        preview: { host: '127.0.0.1', port: 0 },
      })
      await use(vite.resolvedUrls?.local[0] ?? '')
      await vite.close()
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
})
