import { onPhone } from './platform'

/** Small texts that survive a restart. */
export interface PreferenceStore {
  loadAll(): Promise<Map<string, string>>
  set(key: string, text: string): Promise<void>
  remove(key: string): Promise<void>
}

const phoneStore: PreferenceStore = {
  async loadAll() {
    const { Preferences } = await import('@capacitor/preferences')
    const { keys } = await Preferences.keys()
    const entries = await Promise.all(
      keys.map(async (key) => [key, (await Preferences.get({ key })).value ?? ''] as const),
    )
    return new Map(entries)
  },
  async set(key, value) {
    const { Preferences } = await import('@capacitor/preferences')
    await Preferences.set({ key, value })
  },
  async remove(key) {
    const { Preferences } = await import('@capacitor/preferences')
    await Preferences.remove({ key })
  },
}

/** Keeps our entries apart from what else the page's origin stores. */
const PREFIX = 'tulm.'

const browserStore: PreferenceStore = {
  async loadAll() {
    const ours = Object.keys(localStorage).filter((key) => key.startsWith(PREFIX))
    return new Map(ours.map((key) => [key.slice(PREFIX.length), localStorage.getItem(key) ?? '']))
  },
  async set(key, text) {
    localStorage.setItem(PREFIX + key, text)
  },
  async remove(key) {
    localStorage.removeItem(PREFIX + key)
  },
}

export const preferenceStore: PreferenceStore = onPhone ? phoneStore : browserStore
