import { preferenceStore } from './Preferences'
import { onPhone, platformName } from './platform'

export interface DeviceInformation {
  /** As the maker calls it, such as "SM-S921B" or "iPhone16,2"; in ASCII, so that a header can hold it. */
  readonly model: string
  readonly platform: 'Android' | 'iOS' | 'Web'
  /** The system's version; on Android its API level. */
  readonly version: string
  /** Tells this installation from all others, also after a restart. */
  readonly uuid: string
}

let known: Promise<DeviceInformation> | null = null

/** What is known about this device, null when it does not tell. */
export async function getDeviceInfo(): Promise<DeviceInformation | null> {
  known ??= onPhone ? readPhone() : readBrowser()
  try {
    return await known
  } catch {
    known = null
    return null
  }
}

async function readPhone(): Promise<DeviceInformation> {
  const { Device } = await import('@capacitor/device')
  const [info, id] = await Promise.all([Device.getInfo(), Device.getId()])
  return {
    model: info.model.replace(/[^ -~]/g, '').trim(),
    platform: platformName === 'ios' ? 'iOS' : 'Android',
    version: `${info.androidSDKVersion ?? info.osVersion}`,
    uuid: id.identifier,
  }
}

const BROWSER_ID = 'browser_id'

async function readBrowser(): Promise<DeviceInformation> {
  let uuid = (await preferenceStore.loadAll()).get(BROWSER_ID)
  if (!uuid) {
    uuid = crypto.randomUUID()
    await preferenceStore.set(BROWSER_ID, uuid)
  }
  return { model: 'Browser', platform: 'Web', version: navigator.userAgent, uuid }
}
