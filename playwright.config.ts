import { defineConfig, devices } from '@playwright/test'
import { chromium } from './scripts/chromium'
import { hangs } from './tests/hangs'

// The app's users live in one time zone; so do the pages and the development servers of the tests.
const timezoneId = 'Asia/Kuala_Lumpur'
process.env.TZ = timezoneId

const launchOptions = {
  executablePath: chromium(),
  // Chromium does not start as root with its sandbox on.
  chromiumSandbox: process.getuid?.() !== 0,
}

// The browser tests need neither the address bar's own pages nor a fast database engine: both cost as much as the app.
// The list takes the place of Playwright's, of which it repeats what matters here.
const needless = ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'PaintHolding', 'HttpsUpgrades', 'OptimizationHints']
// For the pictures that the app for phones gets from this machine the browser would ask its user.
const asking = ['LocalNetworkAccessChecks']
const args = [`--disable-features=${[...needless, ...asking]}`, '--js-flags=--liftoff-only']

export default defineConfig({
  globalSetup: './tests/browser/buildApp.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  // With one a core they get in each other's way. On 8 cores all tests took 4.5 minutes with four, and 3.4 with six.
  workers: '75%',
  forbidOnly: !!process.env.CI,
  reporter: 'list',
  timeout: 300_000,
  expect: { timeout: hangs },
  use: {
    actionTimeout: hangs,
    navigationTimeout: hangs,
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    locale: 'en-MY',
    timezoneId,
    screenshot: 'only-on-failure',
    launchOptions,
  },
  projects: [
    { name: 'browser', testDir: 'tests/browser', use: { launchOptions: { ...launchOptions, args } } },
    { name: 'phone app', testDir: 'tests/phone', testMatch: 'buildPhones.setup.ts' },
    {
      name: 'phone',
      testDir: 'tests/phone',
      dependencies: ['phone app'],
      use: { launchOptions: { ...launchOptions, args } },
    },
    { name: 'bench', testDir: 'tests/bench', testMatch: '*.bench.ts', fullyParallel: false },
    { name: 'storm', testDir: 'tests/storm', testMatch: '*.storm.ts', timeout: 900_000 },
  ],
})
