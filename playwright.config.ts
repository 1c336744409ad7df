import { defineConfig, devices } from '@playwright/test'
import { chromium } from './scripts/chromium'

// The app's users live in one time zone; so do the pages and the development servers of the tests.
const timezoneId = 'Asia/Kuala_Lumpur'
process.env.TZ = timezoneId

// Only what hangs takes so long, also on a slow machine that is busy with other things.
const hangs = 60_000

export default defineConfig({
  globalSetup: './tests/browser/buildApp.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  workers: '100%',
  forbidOnly: !!process.env.CI,
  reporter: 'list',
  timeout: 5 * hangs,
  expect: { timeout: hangs },
  use: {
    actionTimeout: hangs,
    navigationTimeout: hangs,
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    locale: 'en-MY',
    timezoneId,
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: chromium(),
      // Chromium does not start as root with its sandbox on.
      chromiumSandbox: process.getuid?.() !== 0,
    },
  },
  projects: [
    { name: 'browser', testDir: 'tests/browser', testMatch: '**/*.spec.ts' },
    { name: 'bench', testDir: 'tests/bench', testMatch: '*.bench.ts', fullyParallel: false },
    { name: 'storm', testDir: 'tests/storm', testMatch: '*.storm.ts', timeout: 900_000 },
  ],
})
