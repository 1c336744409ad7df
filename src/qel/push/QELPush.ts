import { getDeviceInfo } from '../../device/DeviceInformation'
import { onActiveChange } from '../../device/LifeCycle'
import { type PushFacility, pushFacility } from '../../device/Push'
import { type DataResult, failed, succeeded } from '../core/DataResult'
import { isObject } from '../core/isObject'
import { errorText, logQEL, throwQEL } from '../core/logQEL'
import { wait } from '../core/QELCodeUtil'
import { record, STRING } from '../core/QELEnt'
import { QELSharedPref } from '../core/QELSharedPref'
import { match } from '../core/QELStringUtil'
import { QELWeb } from '../web/QELWeb'
import { type QELPushNotification, toQELPushNotification } from './QELPushNotification'

const TAG = 'QELPush'
/** Under which id the provider reaches this device, and which one the server has accepted. */
const USER_ID = 'QELPushUserID'
const REGISTERED_ID = 'QELPushRegisteredID'
/** The notifications that the phone still shows are to go. */
const CLEARS = 'QELPushClears'

/** A provider that has not answered by then may never do so. */
const SILENCE = 1000

export const QELRegisterPushDeviceRequestEnt = record('QELRegisterPushDeviceRequest', {
  userId: STRING,
  uniqueId: STRING,
  providerDeviceToken: STRING,
  deviceOs: STRING,
  deviceModel: STRING,
})

interface QELPushSettings {
  /** Of the server that learns which device this is. */
  readonly baseURL: string | null
  readonly oneSignalAppId: string | null
  readonly notificationOpenedListener: (notification: QELPushNotification) => unknown
  /** Hears of what comes while the app is in front. */
  readonly notificationReceivedListener: (notification: QELPushNotification) => unknown
  /** Hears of each id that is new to the device. */
  readonly userIDChangedListener: (id: string) => unknown
}

let instance: QELPush | null = null
let provider: Promise<PushFacility> | null = null

/** The way from the push provider to the app. */
export class QELPush {
  private readonly settings: QELPushSettings
  private readonly web: QELWeb
  private registering: string | null = null

  private constructor(settings: QELPushSettings) {
    this.settings = settings
    const headers = () => ({ 'Content-Type': 'application/json' })
    this.web = new QELWeb({ baseURL: settings.baseURL, headers })
  }

  /** What is asked of it before `connect` is kept for the provider. */
  static build(settings: QELPushSettings): QELPush {
    instance = new QELPush(settings)
    return instance
  }

  static get(): QELPush {
    return instance ?? throwQEL(TAG, 'QELPush has not been built with QELPush.build')
  }

  /** Takes away what the phone still shows of the notifications that have come, as soon as the provider is there. */
  static clear(): void {
    QELSharedPref.get().save(CLEARS, true).catch(logFailure)
    provider?.then(clearIfAsked).catch(logFailure)
  }

  /**
   * Sets the provider up and asks the user whether notifications may come, once while the app runs. An Android phone does
   * nothing else for the app meanwhile, not even read its database. Nothing waits for the provider, and no failure counts.
   */
  connect(): void {
    if (provider) return
    provider = pushFacility().then((device) => {
      // The listeners stay for as long as the app runs, and speak to the newest instance.
      device.start(this.settings.oneSignalAppId ?? '', {
        onReceived: (notification) => {
          logQEL(TAG, 'OneSignal received listener for notification will show in foreground')
          QELPush.get().settings.notificationReceivedListener(toQELPushNotification(notification))
        },
        onOpened: (notification) => {
          logQEL(TAG, 'OneSignal received listener for notification opened')
          QELPush.get().settings.notificationOpenedListener(toQELPushNotification(notification))
        },
        onIdChange: (id, before) => QELPush.get().keepUserID(id || before),
      })
      device.getId().then((id) => QELPush.get().keepUserID(id), logFailure)
      // A server that could not be reached is told when the user comes back.
      onActiveChange((isActive) => isActive && QELPush.get().register())
      return device
    })
    provider.then(clearIfAsked).catch(logFailure)
    provider.then(askPermission).catch(logFailure)
  }

  /** The provider's id of this device; empty when none was ever known. */
  async getUserID(): Promise<string> {
    const id = await within(
      SILENCE,
      provider?.then((device) => device.getId()),
    )
    return id || QELSharedPref.get().getString(USER_ID)
  }

  /** Tells the server by which token the provider reaches this device. */
  async registerPushDeviceForUser(token: string | null): Promise<DataResult> {
    if (!token) return failed('Failed to register device due to missing device token')
    const device = await getDeviceInfo()
    const request = QELRegisterPushDeviceRequestEnt.newInstance({
      uniqueId: device?.uuid ?? '',
      providerDeviceToken: token,
      deviceOs: device?.platform,
      deviceModel: device?.model,
    })
    const body = QELRegisterPushDeviceRequestEnt.toJson(request)
    const { success, message, raw } = await this.web.doPOST('push/registerNew', body)
    const isAccepted = success && !(isObject(raw) && raw.success === false)
    logQEL(TAG, isAccepted ? 'Register device successful' : 'Failed to register device')
    return isAccepted ? succeeded(null, 'Register device successful') : failed(message)
  }

  private keepUserID(id: string | null): void {
    if (!id) return
    const pref = QELSharedPref.get()
    const isNew = !match(id, pref.getString(USER_ID))
    pref.save(USER_ID, id).catch(logFailure)
    if (isNew) this.settings.userIDChangedListener(id)
    this.register()
  }

  /** Registers the device until the server has accepted its present id. */
  private async register(): Promise<void> {
    const pref = QELSharedPref.get()
    const id = pref.getString(USER_ID)
    if (!id || match(id, pref.getString(REGISTERED_ID)) || id === this.registering) return
    this.registering = id
    const { success } = await this.registerPushDeviceForUser(id)
    if (this.registering === id) this.registering = null
    if (success) await pref.save(REGISTERED_ID, id).catch(logFailure)
  }
}

async function askPermission(device: PushFacility): Promise<void> {
  if (!(await device.isAllowed())) await device.askPermission()
}

async function clearIfAsked(device: PushFacility): Promise<void> {
  const pref = QELSharedPref.get()
  if (!pref.getBool(CLEARS)) return
  await device.clear()
  await pref.remove(CLEARS)
}

/** What a promise brings; undefined when that takes too long, or fails. */
async function within<T>(milliseconds: number, promise: Promise<T> | undefined): Promise<T | undefined> {
  return Promise.race([promise?.catch(logFailure), wait(milliseconds)]) as Promise<T | undefined>
}

function logFailure(error: unknown): undefined {
  logQEL(TAG, `The push provider failed : ${errorText(error)}`)
}
