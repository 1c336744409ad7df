import { Capacitor } from '@capacitor/core'

/** True on a phone, false in a browser. Only the files of this folder ask. */
export const onPhone = Capacitor.isNativePlatform()
/** "android", "ios" or "web". */
export const platformName = Capacitor.getPlatform()
