import { onPhone } from './platform'

/** Hands an address to the app that the device has for it. False when there is none. */
async function open(address: string): Promise<boolean> {
  if (onPhone) {
    const { AppLauncher } = await import('@capacitor/app-launcher')
    return (await AppLauncher.openUrl({ url: address })).completed
  }
  const link = document.createElement('a')
  link.href = address
  link.target = address.startsWith('http') ? '_blank' : ''
  link.rel = 'noopener'
  link.click()
  return true
}

/** Opens a page outside the app. Addresses that are no pages, such as scripts, are refused. */
export async function openWeb(address: string): Promise<boolean> {
  try {
    const { protocol, href } = new URL(address, document.baseURI)
    return /^https?:$/.test(protocol) && (await open(href))
  } catch {
    return false
  }
}

export function callNumber(number: string): Promise<boolean> {
  return open(`tel:${number.replace(/[^+\d]/g, '')}`)
}

export function writeMail(address: string): Promise<boolean> {
  return open(`mailto:${address.split('@').map(encodeURIComponent).join('@')}`)
}
