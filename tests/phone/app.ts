import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { test as base } from '../browser/app'
import { Phone } from './Phone'
import { phonesFolder } from './phonesFolder'
import type { Platform } from './plugins/NativePlugin'

export { expect } from '../browser/app'

const PUBLIC = { android: 'android/app/src/main/assets/public', ios: 'ios/App/App/public' }

/** Each test has a new phone, and a fresh development server. */
export const test = base.extend<{ platform: Platform; phone: Phone }>({
  platform: ['android', { option: true }],
  phone: async ({ platform, address, browser }, use) => {
    const folder = mkdtempSync(join(tmpdir(), 'tulm-phone-'))
    const phone = new Phone({
      platform,
      folder,
      app: join(phonesFolder(), PUBLIC[platform]),
      server: address,
      browser,
    })
    await use(phone)
    await phone.end()
    rmSync(folder, { recursive: true })
  },
})
