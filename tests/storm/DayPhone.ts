import { vi } from 'vitest'
import type { HttpAnswer, HttpRequest } from '../../src/device/HttpClient'
import { memoryPreferences } from '../../src/device/memoryPreferences'
import { remoteFile, type SQLiteFile } from '../../src/device/SQLiteFile'
import { open } from '../../src/device/SQLiteMemory'
import { KINDS, NAMES, type Name, type Row } from './DayServer'
import { tell } from './log'

export type App = typeof import('./app')

/** The app from a start to its end. */
class Life {
  /** After how many more requests, answers, reads and writes the app ends. */
  stepsLeft = Number.POSITIVE_INFINITY
  readonly isOver: Promise<null>
  private end = () => {}

  constructor() {
    this.isOver = new Promise((resolve) => {
      this.end = () => resolve(null)
    })
  }

  /** All that the app does beside itself goes through here, so that it does nothing any more once it has ended. */
  async step<T>(act: () => T | Promise<T>): Promise<T> {
    if (this.stepsLeft > 0) {
      const result = await act()
      if (--this.stepsLeft > 0) return result
      this.end()
    }
    throw new Error('The app has ended')
  }
}

/** A phone on which the app may end between any two steps. It then starts anew with what was stored, and nothing else. */
export class DayPhone {
  /** Who is signed in, if anybody. */
  user = ''
  /** Settled unless the app is being loaded, which takes no time on the clock. */
  isReady: Promise<unknown> = Promise.resolve()
  private life = new Life()
  private app: App | null = null
  private lastUser = ''
  private file: SQLiteFile | null = null
  private isWriting = false
  private readonly preferences = new Map<string, string>()
  private readonly send: (request: HttpRequest) => Promise<HttpAnswer>
  private readonly show: (name: Name, rows: Row[]) => void

  /** Shows what is in a table each time when it was written. */
  constructor(send: (request: HttpRequest) => Promise<HttpAnswer>, show: (name: Name, rows: Row[]) => void) {
    this.send = send
    this.show = show
  }

  get isOn(): boolean {
    return this.app !== null && this.life.stepsLeft > 0
  }

  start(): Promise<unknown> {
    this.isReady = this.load()
    return this.isReady
  }

  endAfter(steps: number) {
    if (this.isOn) this.life.stepsLeft = steps
  }

  /** What the app answers; null when it is not running, or ends before. */
  async use<T>(act: (app: App) => Promise<T>): Promise<T | null> {
    return this.isOn && this.app ? Promise.race([act(this.app), this.life.isOver]) : null
  }

  /** Whoever is new finds nothing of the one before. When the app ends on the way, nobody is signed in. */
  async signIn(next: string) {
    this.user = ''
    await this.use(async ({ dropLateAnswers, clearAllRecords, holdSessionKey }) => {
      dropLateAnswers()
      if (next !== this.lastUser) await clearAllRecords()
      if (!this.isOn) return
      holdSessionKey(next)
      this.user = this.lastUser = next
    })
  }

  async rows(name: Name): Promise<Row[]> {
    const { id, texts } = KINDS[name]
    const columns = [id, ...texts, 'status', ...(name === 'BookingDB' ? ['fleetId'] : [])]
    const rows = (await this.file?.query(`SELECT ${columns} FROM ${name}`)) ?? []
    return rows.map((row) => Object.fromEntries(columns.map((column, at) => [column, row[at] as string | null])))
  }

  private async load() {
    tell('The app starts')
    const life = new Life()
    this.life = life
    vi.resetModules()
    vi.doMock('../../src/qel/core/QELGlobalConfig', () => ({ configField: () => null, appConfig: () => ({}) }))
    vi.doMock('../../src/device/HttpClient', () => ({
      sendHttp: async (request: HttpRequest) => {
        await life.step(() => {})
        return life.step(() => this.send(request))
      },
    }))
    const app = await import('./app')
    app.QELBusEvent.build()
    const { loadAll, set, remove } = memoryPreferences(this.preferences)
    const store = {
      loadAll,
      set: (key: string, text: string) => life.step(() => set(key, text)),
      remove: (key: string) => life.step(() => remove(key)),
    }
    await app.QELSharedPref.build({}, store)
    await app.QELDatabase.build(app.AppDatabase, (name) => this.open(name, life))
    app.holdSessionKey(this.user)
    this.app = app
  }

  private async open(fileName: string, life: Life): Promise<SQLiteFile> {
    const file = await open(fileName)
    this.file = file
    if (this.isWriting) await file.rollback() // what the app was at when it ended
    this.isWriting = false
    const written = new Set<string | undefined>()
    return remoteFile((operation, args) =>
      life.step(async () => {
        const result = await (file[operation] as (...args: unknown[]) => Promise<unknown>)(...args)
        if (operation === 'begin') this.isWriting = true
        if (operation === 'insert') written.add(`${args[0]}`)
        if (operation === 'run') written.add(/^(?:DELETE FROM|UPDATE) (\w+)/.exec(`${args[0]}`)?.[1])
        if (operation === 'commit') {
          for (const name of NAMES) if (written.has(name)) this.show(name, await this.rows(name))
        }
        if (operation === 'commit' || operation === 'rollback') {
          this.isWriting = false
          written.clear()
        }
        return result
      }),
    )
  }
}
