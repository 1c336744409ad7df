import { existsSync, mkdirSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import type { Browser, BrowserContext, Page, Route } from '@playwright/test'
import { Bridge } from './Bridge'
import { device, type Screen, systemBars, textZoom } from './plugins/device'
import { filesystem } from './plugins/filesystem'
import { type Cookies, cookieStore, http } from './plugins/http'
import type { NativePlugin, Platform } from './plugins/NativePlugin'
import { camera, filePicker, PHONES_OWN } from './plugins/pictures'
import { oneSignal, type Pushes } from './plugins/pushes'
import { preferences, secureStorage } from './plugins/settings'
import { type Connections, sqlite } from './plugins/sqlite'

const ORIGIN = 'https://localhost'

interface Setup {
  platform: Platform
  /** The app's own folder on the phone. */
  folder: string
  /** What `npm run phone` has built for it. */
  app: string
  /** The development server's address. */
  server: string
  browser: Browser
}

/**
 * A phone with the built app on it. The page, its scripts and Capacitor's bridge are the real ones, in Chromium. What
 * the plugins' native halves answer is written after their sources. All that the app has stored outlives it.
 */
export class Phone {
  readonly preferences = new Map<string, string>()
  readonly keys = new Map<string, string>()
  readonly cookies: Cookies = new Map()
  readonly pushes: Pushes = { isAllowed: false, shown: [], tapped: null }
  readonly screen: Screen
  readonly pictures: { picture: Buffer; photoQuality?: number } = { picture: Buffer.alloc(0) }
  isOnline = true

  /** Where the database plugin keeps its files. */
  readonly databases: string
  /** Where pictures lie for a while. */
  readonly cache: string
  private readonly setup: Setup
  private running?: { context: BrowserContext; bridge: Bridge; connections: Connections }

  constructor(setup: Setup) {
    this.setup = setup
    const { app, folder, platform } = setup
    const textSize = 1.15
    const zoom = platform === 'android' ? textSize : 1
    this.screen = { textSize, zoom, bars: { StatusBar: 'LIGHT', NavigationBar: 'LIGHT' } }
    const { plugins } = JSON.parse(readFileSync(join(app, '../capacitor.config.json'), 'utf8'))
    this.databases = join(folder, platform === 'ios' ? plugins.CapacitorSQLite.iosDatabaseLocation : 'databases')
    this.cache = join(folder, platform === 'ios' ? 'Library/Caches' : 'cache')
    for (const path of [this.databases, this.cache, join(folder, 'files')]) mkdirSync(path, { recursive: true })
  }

  /** Starts the app, which was ended or has never run. */
  async start(): Promise<Page> {
    const context = await this.setup.browser.newContext()
    const page = await context.newPage()
    const connections: Connections = new Map()
    const plugins = this.plugins(connections)
    const bridge = new Bridge(page, this.setup.platform, plugins, { OneSignalPush: oneSignal(this.pushes) })
    this.running = { context, bridge, connections }
    await context.exposeBinding('toPhone', (_, text: string) => bridge.take(text))
    await context.addInitScript(this.nativeScript(plugins))
    await context.route(`${ORIGIN}/**`, (route) => this.serve(route))
    await page.goto(ORIGIN)
    return page
  }

  /** Ends the app in the middle of whatever it does. */
  async end(): Promise<void> {
    if (!this.running) return
    const { context, bridge, connections } = this.running
    this.running = undefined
    await context.close()
    for (const [name, { stays }] of this.cookies) if (!stays) this.cookies.delete(name)
    for (const { database } of connections.values()) database?.close()
    if (bridge.missing.length > 0) throw new Error(`The phone has no answer to ${bridge.missing.join()} yet`)
  }

  async pressBack(): Promise<void> {
    await this.running?.bridge.tell('App', 'backButton', { canGoBack: true })
  }

  /** Whether any file of the app's, or any of its settings, has these bytes. */
  holds(content: string | Buffer): boolean {
    const { folder } = this.setup
    const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((path) => join(folder, path))
    const contents = files.filter((path) => statSync(path).isFile()).map((path) => readFileSync(path))
    return [...contents, Buffer.from([...this.preferences.values()].join())].some((bytes) => bytes.includes(content))
  }

  private plugins(connections: Connections): Record<string, NativePlugin> {
    const { cache } = this
    const { platform, folder } = this.setup
    return {
      App: { minimizeApp: () => {} },
      Camera: camera(this.pictures, cache, platform),
      CapacitorCookies: cookieStore(this.cookies),
      CapacitorHttp: http(platform, () => this.isOnline, this.cookies),
      CapacitorSQLite: sqlite(this.databases, platform, connections),
      Device: device(platform),
      FilePicker: filePicker(this.pictures, cache, platform),
      Filesystem: filesystem({ LIBRARY: join(folder, platform === 'ios' ? 'Library' : 'files'), CACHE: cache }),
      Network: { getStatus: () => ({ connected: this.isOnline }) },
      Preferences: preferences(this.preferences),
      SecureStorage: secureStorage(this.keys),
      SystemBars: systemBars(this.screen),
      TextZoom: textZoom(this.screen, platform),
    }
  }

  /** What a phone runs in the page before the page's own scripts. */
  private nativeScript(plugins: Record<string, NativePlugin>): string {
    const post =
      this.setup.platform === 'ios'
        ? 'window.webkit = { messageHandlers: { bridge: { postMessage: (call) => toPhone(JSON.stringify(call)) } } }'
        : 'window.androidBridge = { postMessage: toPhone }'
    const files = ['cordova.js', 'cordova_plugins.js', 'plugins/onesignal-cordova-plugin/dist/index.cjs']
    return [
      post,
      'window.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {} }',
      readFileSync('node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js', 'utf8'),
      `Capacitor.PluginHeaders = ${JSON.stringify(Bridge.headers(plugins))}`,
      ...files.map((file) => readFileSync(join(this.setup.app, file), 'utf8')),
    ].join('\n;')
  }

  private serve(route: Route): Promise<void> {
    const path = decodeURIComponent(new URL(route.request().url()).pathname)
    if (path.endsWith('/prod_config.json')) return route.fulfill({ json: this.config(path) })
    if (path.startsWith('/_capacitor_content_/')) return route.fulfill({ body: PHONES_OWN })
    const file = path.startsWith('/_capacitor_file_')
      ? path.replace('/_capacitor_file_', '')
      : join(this.setup.app, path === '/' ? 'index.html' : path)
    return existsSync(file) ? route.fulfill({ path: file }) : route.fulfill({ status: 404 })
  }

  /** The built one, with the development server's addresses and keys in place of all others. */
  private config(path: string): object {
    const [built, dev] = [join(this.setup.app, path), 'public/assets/build/dev_config.json'].map((file) =>
      JSON.parse(readFileSync(file, 'utf8')),
    )
    const servers = Object.entries<string>(dev).filter(([name]) => /url|key|oneSignal/i.test(name))
    const own = servers.map(([name, value]) => [name, value.replace(/^\/(?=api)/, this.setup.server)])
    return { ...built, ...Object.fromEntries(own) }
  }
}
