import { getDeviceInfo } from '../../device/DeviceInformation'
import { CalledOff } from '../core/CalledOff'
import { errorText, logQEL } from '../core/logQEL'
import { randomUUID } from '../core/QELStringUtil'
import { QELDatabase } from '../database/QELDatabase'
import { equals } from '../database/QELDBQuery'
import { QELNavigator } from '../ui/QELNavigator'
import {
  QELLogActionType,
  type QELLogContent,
  QELLogContentEnt,
  QELLogDatabase,
  QELLogLevel,
  QELLogValueType,
  toLogMap,
} from './QELLogContent'
import type { QELLogReporter } from './QELLogReporter'

interface QELLogSettings {
  readonly reporter: QELLogReporter
  /** Fails as long as the app has not read its configuration. */
  readonly app: () => { readonly versionName: string | null; readonly appId: string | null }
  readonly userId: () => string | null
}

interface Place {
  readonly file?: string
  readonly line?: number
}

const TAG = 'QELLog'
/** An error that comes again and again, perhaps out of the reporter itself, says nothing new. */
const MOST_REPEATS = 5

/** Reports the errors that nothing caught. Its own failures end in the developer log. */
export class QELLog {
  private readonly settings: QELLogSettings
  private readonly repeats = new Map<string, number>()
  private database: QELDatabase | null = null

  constructor(settings: QELLogSettings) {
    this.settings = settings
  }

  listen(): void {
    window.addEventListener('error', ({ error, filename, lineno }) => {
      // Without one it is no more than a remark of the browser.
      if (error != null) this.save(error, { file: filename, line: lineno })
    })
    window.addEventListener('unhandledrejection', (event) => {
      if (event.reason instanceof CalledOff) event.preventDefault()
      else this.save(event.reason)
    })
  }

  async save(error: unknown, place: Place = {}): Promise<void> {
    try {
      const log = await this.describe(error, place)
      const kind = `${log.submodule}\n${log.description}`
      const repeats = (this.repeats.get(kind) ?? 0) + 1
      this.repeats.set(kind, repeats)
      if (repeats <= MOST_REPEATS && !(await this.report(log))) await this.database?.save(QELLogContentEnt, log)
    } catch (failure) {
      logQEL(TAG, `Failed to log an error : ${errorText(failure)}`)
    }
  }

  /** Opens the log's database, and hands over what an earlier run of the app could not. */
  async reportWaiting(): Promise<void> {
    try {
      this.database = (await QELDatabase.build(QELLogDatabase)).data
      for (const log of (await this.database?.getList(QELLogContentEnt, { orderBy: 'happen' })) ?? []) {
        if (!(await this.report(log))) return
        await this.database?.delete(QELLogContentEnt, equals('id', log.id))
      }
    } catch (failure) {
      logQEL(TAG, `Failed to open the log : ${errorText(failure)}`)
    }
  }

  private async report(log: QELLogContent): Promise<boolean> {
    try {
      await this.settings.reporter.report(nameOf(log), toLogMap(log))
      return true
    } catch (failure) {
      logQEL(TAG, `Failed to report an error : ${errorText(failure)}`)
      return false
    }
  }

  private async describe(error: unknown, { file, line }: Place): Promise<QELLogContent> {
    const module = QELNavigator.getCurrentScreenCode()
    const happen = new Date()
    const device = await getDeviceInfo()
    const app = this.app()
    return QELLogContentEnt.newInstance({
      id: randomUUID(),
      action: QELLogActionType.UNCAUGHT_ERROR,
      error: QELLogValueType.EXCEPTION,
      loglevel: QELLogLevel.ERROR,
      platform: device?.platform,
      description: error instanceof Error ? withoutSecrets(traceOf(error)) : null,
      lineNumber: line,
      affectFile: file,
      hardwareModel: device?.model,
      osVersion: device?.version,
      userId: this.settings.userId(),
      happen,
      appVersion: app?.versionName,
      module,
      submodule: error == null ? null : withoutSecrets(errorText(error)),
      bundleId: app?.appId,
    })
  }

  private app() {
    try {
      return this.settings.app()
    } catch {
      return null
    }
  }
}

function nameOf({ submodule, module, appVersion, hardwareModel }: QELLogContent): string {
  if (submodule !== null) return submodule.split('\n', 1)[0] ?? ''
  return `Exception${module ? ` at ${module}` : ''} v${appVersion} - ${hardwareModel}`
}

/** The stack trace, which most engines begin with the error's text. */
function traceOf(error: Error): string | null {
  return error.stack?.replace(error.message, () => errorText(error)) ?? null
}

const IDENTITY_NUMBER = /\b\d{6}-?\d{2}-?\d{4}\b/g
const KEY = /\b(?=\w*\d)\w{24,}\b/g

/** Errors quote the values that they are about. */
function withoutSecrets(text: string | null): string | null {
  return text?.replace(IDENTITY_NUMBER, '…').replace(KEY, '…') ?? null
}
