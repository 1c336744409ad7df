import { afterEach, expect, test, vi } from 'vitest'
import { allowsFrame } from './WebPage'

const ANDROID = { origin: 'https://localhost', protocol: 'https:' }
const IPHONE = { origin: 'capacitor://localhost', protocol: 'capacitor:' }

afterEach(() => vi.unstubAllGlobals())

test.each<[headers: Record<string, string>, onAndroid: boolean, onIPhones: boolean]>([
  [{}, true, true],
  [{ 'X-Frame-Options': 'SAMEORIGIN' }, false, false],
  [{ 'Content-Security-Policy': "default-src 'self'" }, true, true],
  [{ 'Content-Security-Policy': "frame-ancestors 'none', img-src *" }, false, false],
  [{ 'Content-Security-Policy': 'frame-ancestors https://*.example.com' }, false, false],
  [{ 'Content-Security-Policy': 'img-src data:; frame-ancestors *' }, true, false],
  [{ 'Content-Security-Policy': 'frame-ancestors https: capacitor:; img-src data:' }, true, true],
  [
    {
      'Content-Security-Policy': 'frame-ancestors https://localhost capacitor://localhost',
      'X-Frame-Options': 'DENY', // counts only without the other
    },
    true,
    true,
  ],
])('a page with the headers %j is shown in the app on Android: %s, on iPhones: %s', async (headers, ...expected) => {
  vi.stubGlobal('fetch', async () => new Response(null, { headers }))
  const shown: boolean[] = []
  for (const location of [ANDROID, IPHONE]) {
    vi.stubGlobal('location', location)
    shown.push(await allowsFrame('https://survey.example'))
  }
  expect(shown).toEqual(expected)
})
