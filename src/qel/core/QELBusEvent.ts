import { errorText, logQEL, throwQEL } from './logQEL'

const TAG = 'QELBusEvent'
export const GLOBAL_CHANNEL = 'qel_global_channel'

/**
 * Every event by its code, with what it carries. The app adds its own:
 * `declare module './qel/core/QELBusEvent' { interface BusEventTable { REFRESH_CONTACTS: null } }`.
 */
export interface BusEventTable {
  'Theme Updated': unknown
  /** An open database turns out to be damaged. */
  'Database Damaged': null
  /** The device has no room left for what was to be stored. */
  'Device Full': null
}

export type BusCode = keyof BusEventTable

export type QELBusEventData = {
  [Code in BusCode]: {
    readonly code: Code
    readonly data: BusEventTable[Code]
    /** Who sent it. Few listeners tell by it what the event is about, most go by the code alone. */
    readonly source: string
  }
}[BusCode]

export interface QELBusEventListener {
  onBusEventReceived(event: QELBusEventData): void
}

interface Channel {
  readonly listeners: QELBusEventListener[]
  readonly callbacks: Map<string, (event: QELBusEventData) => void>
}

const DEFAULT_MODULE = 'qel_default_module'
const buses = new Map<string, QELBusEvent>()

/** Screens and services announce changes here without knowing each other. Every receiver has run when `send` returns. */
export class QELBusEvent {
  private readonly channels = new Map<string, Channel>()

  static build(module = DEFAULT_MODULE): QELBusEvent {
    const bus = new QELBusEvent()
    buses.set(module, bus)
    return bus
  }

  static get(module = DEFAULT_MODULE): QELBusEvent {
    return (
      buses.get(module) ?? throwQEL(TAG, `Instance for module ${module} have not been built with QELBusEvent.build`)
    )
  }

  listen(listener: QELBusEventListener, channel = GLOBAL_CHANNEL): void {
    this.channel(channel).listeners.push(listener)
  }

  dispose(listener: QELBusEventListener, channel = GLOBAL_CHANNEL): void {
    const { listeners } = this.channel(channel)
    const at = listeners.indexOf(listener)
    if (at >= 0) listeners.splice(at, 1)
  }

  /** One callback an id: a later registration takes the place of the earlier one. */
  listenInvoke(id: string, callback: (event: QELBusEventData) => void, channel = GLOBAL_CHANNEL): void {
    this.channel(channel).callbacks.set(id, callback)
  }

  disposeInvoke(id: string, channel = GLOBAL_CHANNEL): void {
    this.channel(channel).callbacks.delete(id)
  }

  send(event: QELBusEventData, channel = GLOBAL_CHANNEL): void {
    const { listeners, callbacks } = this.channel(channel)
    // Walks over copies: a receiver may close a screen, whose own receivers are then left out.
    for (const listener of [...listeners]) {
      if (listeners.includes(listener)) deliver(() => listener.onBusEventReceived(event))
    }
    for (const [id, callback] of [...callbacks]) {
      if (callbacks.get(id) === callback) deliver(() => callback(event))
    }
  }

  private channel(name: string): Channel {
    let channel = this.channels.get(name)
    if (!channel) {
      channel = { listeners: [], callbacks: new Map() }
      this.channels.set(name, channel)
    }
    return channel
  }
}

function deliver(call: () => void): void {
  try {
    call()
  } catch (error) {
    logQEL(TAG, `Exception encountered on sending bus event with error : ${errorText(error)}`)
  }
}
