import { observable, runInAction } from 'mobx'
import { type PreferenceStore, preferenceStore } from '../../device/Preferences'
import { isObject } from './isObject'
import { errorText, logQEL } from './logQEL'
import type { AnyMapper, RecordOf } from './QELEnt'

const TAG = 'QELSharedPref'

type Value = string | number | boolean | readonly string[]

let instance: QELSharedPref | null = null

/**
 * Small values that survive a restart. All of them are held in memory, so reading is immediate,
 * and a read right after a `save` sees the new value. Observers that show a value follow it.
 */
export class QELSharedPref {
  private readonly store: PreferenceStore
  private readonly texts: Map<string, string>

  private constructor(store: PreferenceStore, texts: Map<string, string>) {
    this.store = store
    this.texts = observable.map(texts, { deep: false })
  }

  /** Loads the store. Initial values are written at every start. */
  static async build(initials: Record<string, Value> = {}, store = preferenceStore): Promise<QELSharedPref> {
    const pref = new QELSharedPref(store, await store.loadAll())
    for (const [key, value] of Object.entries(initials)) {
      // The values are there at once. The app starts even if the device is full.
      pref.save(key, value).catch((error) => logQEL(TAG, `Failed to store ${key} with error : ${errorText(error)}`))
    }
    instance = pref
    return pref
  }

  static get isBuilt(): boolean {
    return instance !== null
  }

  static get(): QELSharedPref {
    if (!instance) throw new Error('QELSharedPref -> You have not initialized QELSharedPref with build')
    return instance
  }

  save(key: string, value: Value): Promise<void> {
    return this.write(key, JSON.stringify(value))
  }

  saveObject<M extends AnyMapper>(key: string, mapper: M, record: RecordOf<M>): Promise<void> {
    return this.write(key, JSON.stringify(mapper.toJson(record)))
  }

  remove(key: string): Promise<void> {
    runInAction(() => this.texts.delete(key))
    return this.store.remove(key)
  }

  getString(key: string): string {
    const value = this.read(key)
    return typeof value === 'string' ? value : ''
  }

  getStringList(key: string): string[] {
    const value = this.read(key)
    return Array.isArray(value) ? value.filter((item) => typeof item === 'string') : []
  }

  getBool(key: string): boolean {
    return this.read(key) === true
  }

  getInt(key: string, absent: number): number {
    const value = this.read(key)
    return typeof value === 'number' ? value : absent
  }

  getObject<M extends AnyMapper>(key: string, mapper: M): RecordOf<M> | null {
    const value = this.read(key)
    if (isObject(value)) return mapper.toEntity(value) as RecordOf<M>
    if (value !== null) console.info(`QELSharedPref -> Failed to decode object ${mapper.entityName}`)
    return null
  }

  private write(key: string, text: string): Promise<void> {
    runInAction(() => this.texts.set(key, text))
    return this.store.set(key, text)
  }

  private read(key: string): unknown {
    const text = this.texts.get(key)
    if (text === undefined) return null
    try {
      return JSON.parse(text)
    } catch {
      return text
    }
  }
}
