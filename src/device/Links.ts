import { openOnce } from './openOnce'
import { onPhone } from './platform'
import { pageAddress } from './WebPage'

/** Hands an address to the app that the device has for it. False when there is none. */
const open = openOnce(async (address): Promise<boolean> => {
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
})

/** Opens a page outside the app. Addresses that are no pages, such as scripts, are refused. */
export async function openWeb(address: string): Promise<boolean> {
  const page = pageAddress(address)
  return page !== null && open(page.href).catch(() => false)
}

/** Keeps what is typed from becoming more than it is: "?bcc=" in an address would add a hidden recipient. */
function encode(text: string): string {
  return encodeURIComponent(text).replaceAll('%40', '@').replaceAll('%2B', '+')
}

/** False when the device cannot make calls. */
export function callToNumber(number: string): Promise<boolean> {
  return open(`tel://${encode(number)}`)
}

export function sendMessage(number: string): Promise<boolean> {
  return open(`sms:${encode(number)}`)
}

export function sendEmail(address: string): Promise<boolean> {
  return open(`mailto:${encode(address)}?subject=&body=`)
}

/** Opens what a link in a text from outside leads to: a page outside the app, a call or a mail, and nothing else. */
export async function openLink(address: string): Promise<boolean> {
  const [, kind, receiver = ''] = /^(tel|mailto):(?:\/\/)?([^?]*)/i.exec(address.trim()) ?? []
  if (!kind) return openWeb(address)
  try {
    const send = kind.toLowerCase() === 'tel' ? callToNumber : sendEmail
    return await send(decodeURIComponent(receiver))
  } catch {
    return false // no address, or no app for it
  }
}
