import { CapacitorHttp } from '@capacitor/core'
import { openOnce } from './openOnce'
import { onPhone } from './platform'

/** The full address of a page; null for what is none, such as a script. */
export function pageAddress(text: string | null): URL | null {
  if (!text) return null
  try {
    const address = new URL(text, document.baseURI)
    return /^https?:$/.test(address.protocol) ? address : null
  } catch {
    return null
  }
}

/**
 * Whether a page agrees to be shown within the app. A refusal cannot be seen in the frame itself, only in the page's
 * headers; in a browser those of other origins are not known, and count as agreement.
 */
export async function allowsFrame(address: string): Promise<boolean> {
  try {
    const headers = await readHeaders(address)
    const ancestors = /frame-ancestors([^;,]*)/i.exec(headers.get('Content-Security-Policy') ?? '')?.[1]
    if (ancestors === undefined) return !headers.has('X-Frame-Options')
    return ancestors.split(/\s+/).some(isThisApp)
  } catch {
    return true
  }
}

/** An asterisk means all of the web, to which the app does not belong on an iPhone. */
function isThisApp(source: string): boolean {
  const { origin, protocol } = location
  return source === '*' ? protocol.startsWith('http') : source === origin || source === protocol
}

async function readHeaders(url: string): Promise<Headers> {
  if (!onPhone) return (await fetch(url, { method: 'HEAD', mode: 'same-origin' })).headers
  return new Headers((await CapacitorHttp.request({ method: 'HEAD', url })).headers)
}

/** Opens a page in a browser that lies over the app and shares nothing with it. */
export const openBrowser = openOnce(async (url) => {
  const { Browser } = await import('@capacitor/browser')
  await Browser.open({ url })
})
