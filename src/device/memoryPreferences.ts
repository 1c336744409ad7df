import type { PreferenceStore } from './Preferences'

/** Preferences that only the map keeps, for tests. */
export function memoryPreferences(texts = new Map<string, string>()): PreferenceStore {
  return {
    loadAll: async () => new Map(texts),
    set: async (key, text) => void texts.set(key, text),
    remove: async (key) => void texts.delete(key),
  }
}
