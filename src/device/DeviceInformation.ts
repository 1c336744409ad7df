import { platformName } from './platform'

export interface DeviceInformation {
  /** As the maker calls it, such as "SM-S921B" or "iPhone16,2". */
  readonly model: string
  readonly platform: 'Android' | 'iOS' | 'Web'
  /** The system's version; on Android its API level. */
  readonly version: string
  /** Tells this installation from all others, also after a restart. */
  readonly uuid: string
}

const PLATFORMS: Record<string, DeviceInformation['platform']> = { android: 'Android', ios: 'iOS' }
let known: Promise<DeviceInformation> | null = null

/** What is known about this device, null when it does not tell. */
export async function getDeviceInfo(): Promise<DeviceInformation | null> {
  known ??= read()
  try {
    return await known
  } catch {
    known = null
    return null
  }
}

async function read(): Promise<DeviceInformation> {
  const { Device } = await import('@capacitor/device')
  const [info, id] = await Promise.all([Device.getInfo(), Device.getId()])
  return {
    model: info.model,
    platform: PLATFORMS[platformName] ?? 'Web',
    version: `${info.androidSDKVersion ?? info.osVersion}`,
    uuid: id.identifier,
  }
}
