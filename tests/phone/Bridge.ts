import type { Page } from '@playwright/test'
import type { NativePlugin, Platform } from './plugins/NativePlugin'
import type { CordovaPlugin } from './plugins/pushes'
import { unordered } from './unordered'

interface Call {
  type?: 'message'
  callbackId: string
  pluginId: string
  methodName: string
  options: never
}

interface CordovaCall {
  type: 'cordova'
  callbackId: string
  service: string
  action: string
  actionArgs: string | unknown[]
}

/** Takes the page's calls to the plugins, one after another as the phones do, and its requests beside them. */
export class Bridge {
  /** What was asked of older plugins that nobody has imitated yet. */
  readonly missing: string[] = []
  private readonly listeners: Call[] = []
  private last: Promise<unknown> = Promise.resolve()

  private readonly page: Page
  private readonly platform: Platform
  private readonly plugins: Record<string, NativePlugin>
  private readonly cordovaPlugins: Record<string, CordovaPlugin>

  constructor(
    page: Page,
    platform: Platform,
    plugins: Record<string, NativePlugin>,
    cordovaPlugins: Record<string, CordovaPlugin>,
  ) {
    this.page = page
    this.platform = platform
    this.plugins = plugins
    this.cordovaPlugins = cordovaPlugins
  }

  /** What a phone tells the page of its plugins. */
  static headers(plugins: Record<string, NativePlugin>): object[] {
    return Object.entries(plugins).map(([name, answers]) => ({
      name,
      methods: [
        ...Object.keys(answers).map((method) => ({ name: method, rtype: 'promise' })),
        { name: 'addListener' },
        { name: 'removeListener' },
      ],
    }))
  }

  /** Takes a message of the page. */
  take(text: string): void {
    const call: Call | CordovaCall = JSON.parse(text)
    if (call.type === 'cordova') this.last = this.last.then(() => this.callCordova(call))
    else if (call.methodName === 'addListener') this.listeners.push(call)
    else if (call.pluginId === 'CapacitorHttp') this.call(call)
    else this.last = this.last.then(() => this.call(call))
  }

  /** Tells the page of something that happened on the phone. */
  async tell(plugin: string, eventName: string, data: object): Promise<void> {
    const isMeant = ({ pluginId, options }: Call) =>
      pluginId === plugin && (options as { eventName: string }).eventName === eventName
    for (const listener of this.listeners.filter(isMeant)) await this.answer(listener, { success: true, data })
  }

  private async call(call: Call): Promise<void> {
    try {
      const data = (await this.plugins[call.pluginId]?.[call.methodName]?.(call.options)) ?? {}
      await this.answer(call, { success: true, data })
    } catch (error) {
      await this.answer(call, { success: false, error: { message: (error as Error).message } })
    }
  }

  private async callCordova({ callbackId, service, action, actionArgs }: CordovaCall): Promise<void> {
    const args = typeof actionArgs === 'string' ? JSON.parse(actionArgs) : actionArgs
    const tell = (isSuccess: boolean, value: unknown) =>
      this.run(
        `cordova.callbackFromNative(${JSON.stringify(callbackId)}, ${isSuccess}, 1, [${JSON.stringify(value)}], true)`,
      )
    const answer = this.cordovaPlugins[service]?.[action]
    if (!answer) this.missing.push(`${service}.${action}`)
    try {
      answer?.(args, (value) => tell(true, value))
    } catch (error) {
      await tell(false, (error as Error).message)
    }
  }

  private answer({ callbackId, pluginId, methodName }: Call, result: object): Promise<unknown> {
    const answer = { callbackId, pluginId, methodName, ...result }
    return this.run(`Capacitor.fromNative(${JSON.stringify(this.platform === 'ios' ? unordered(answer) : answer)})`)
  }

  /** A page that was closed meanwhile hears nothing more. */
  private run(script: string): Promise<unknown> {
    return this.page.evaluate(script).catch(() => {})
  }
}
