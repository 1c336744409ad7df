import type { ServerResponse } from 'node:http'
import { isObject } from '../src/qel/core/isObject'
import type { Data } from './Data'
import { getsNotifications } from './operations/user'

/** A notification for one user, or for everybody with a device. */
export interface Push {
  username?: string
  title?: string
  body?: string
  /** What the app reads of it, such as its `type`. */
  data?: object
  /** Whether the user taps on it. Otherwise only an app in front hears of it. */
  tapped?: boolean
}

/** Stands for the service that brings pushes to the phones. Pages listen here by their device's id. */
export class PushProvider {
  private readonly pages = new Map<string, Set<ServerResponse>>()
  /** What was tapped while the app was closed: it starts the app. */
  private readonly waiting = new Map<string, Push>()

  connect(device: string, page: ServerResponse) {
    page.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).flushHeaders()
    const pages = this.pages.get(device) ?? new Set()
    this.pages.set(device, pages.add(page))
    page.once('close', () => pages.delete(page))

    const tapped = this.waiting.get(device)
    this.waiting.delete(device)
    if (tapped) deliver(page, tapped)
  }

  /** Answers the number of devices that get it. */
  send(data: Data, push: Push): number {
    const isMeant = (username: string | null) => push.username === undefined || push.username === username
    const devices = data.pushDevices.rows.filter(
      ({ username }) => isMeant(username) && getsNotifications(data, username),
    )
    for (const { regId } of devices) {
      for (const page of this.pages.get(regId) ?? []) deliver(page, push)
      if (push.tapped) this.keepUnlessOpen(regId, push)
    }
    return devices.length
  }

  /** A page that has just been closed is heard of a moment later. */
  private keepUnlessOpen(device: string, push: Push) {
    this.waiting.set(device, push)
    const forget = () => {
      if (this.pages.get(device)?.size && this.waiting.get(device) === push) this.waiting.delete(device)
    }
    setTimeout(forget, 300).unref()
  }

  clear() {
    this.waiting.clear()
  }
}

function deliver(page: ServerResponse, { title, body, data, tapped }: Push) {
  page.write(`event: ${tapped ? 'opened' : 'received'}\n`)
  page.write(`data: ${JSON.stringify({ title, body, additionalData: data })}\n\n`)
}

/** What is wrong with a push that somebody wants to send. */
export function faultOfPush({ users }: Data, push: unknown): string | null {
  if (!isObject(push)) return 'A push comes as a JSON object'
  const { username, title, body, data, tapped, ...others } = push
  const [unknown] = Object.keys(others)
  if (unknown) return `A push has no "${unknown}", only username, title, body, data and tapped`
  if (username !== undefined && !users.find(username)) return `There is no user ${username}`
  for (const text of [title, body]) {
    if (text !== undefined && typeof text !== 'string') return 'The title and the body are texts'
  }
  if (data !== undefined && !isObject(data)) return 'The data is a JSON object'
  return tapped === undefined || typeof tapped === 'boolean' ? null : '"tapped" is true or false'
}
