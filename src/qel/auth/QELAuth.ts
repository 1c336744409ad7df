import { getDeviceInfo } from '../../device/DeviceInformation'
import { secureStore } from '../../device/SecureStore'
import { type DataResult, failed, succeeded } from '../core/DataResult'
import { loadSecret } from '../core/loadSecret'
import { errorText, logQEL } from '../core/logQEL'
import { INTEGER, type RecordOf, record, STRING } from '../core/QELEnt'
import { QELErrorCode } from '../core/QELErrorCode'
import { type QELHttpResponse, QELWeb } from '../web/QELWeb'
import { type AccessToken, readAccessToken } from './AccessToken'
import { ACCESS_TOKEN, REFRESH_TOKEN } from './hideTokens'

const TAG = 'QELAuth'

const RENEWAL = 'auth/renewAccessToken'
/** These work without a valid token. */
const OPEN_PATHS = [
  RENEWAL,
  'auth/login',
  'auth/signup',
  'auth/forgot-password',
  'auth/sso-login',
  'auth/logout',
  'app-versions',
]

export const RenewTokenRequestEnt = record('RenewTokenRequest', {
  accessToken: STRING,
  grantType: STRING,
  refreshToken: STRING,
})

export const RenewTokenAnswerEnt = record('RenewTokenAnswer', {
  accessToken: STRING,
  refreshToken: STRING,
  expiresIn: INTEGER,
  tokenType: STRING,
})
export interface RenewTokenAnswer extends RecordOf<typeof RenewTokenAnswerEnt> {}

interface QELAuthSettings {
  readonly baseURL: string | null
  readonly appVersion: string | null
}

/** Keeps the access token of the third server, and renews it when it has run out. */
export class QELAuth {
  /** Speaks to the server with the token. */
  readonly web: QELWeb
  private readonly settings: QELAuthSettings
  private readonly tokens = new Map<string, Promise<string | null>>()
  private renewal: Promise<DataResult<RenewTokenAnswer>> | null = null

  constructor(settings: QELAuthSettings) {
    this.settings = settings
    this.web = new QELWeb({
      baseURL: settings.baseURL,
      headers: () => this.headers(),
      interceptors: [(path) => this.renewBefore(path)],
    })
  }

  async getAccessToken(): Promise<AccessToken | null> {
    return readAccessToken(await this.load(ACCESS_TOKEN))
  }

  /** Requests that find the token expired at the same time wait for one renewal. */
  renewAccessToken(): Promise<DataResult<RenewTokenAnswer>> {
    this.renewal ??= this.renew().finally(() => {
      this.renewal = null
    })
    return this.renewal
  }

  private async renew(): Promise<DataResult<RenewTokenAnswer>> {
    const request = RenewTokenRequestEnt.newInstance({
      accessToken: (await this.getAccessToken())?.text,
      grantType: 'refresh_token',
      refreshToken: (await this.load(REFRESH_TOKEN)) ?? '',
    })
    const body = RenewTokenRequestEnt.toJson(request)
    const { success, message, data } = await this.web.doPOST(RENEWAL, body, { entity: RenewTokenAnswerEnt })
    if (!success || !data?.accessToken || !readAccessToken(data.accessToken)) return failed(message)

    this.save(ACCESS_TOKEN, data.accessToken)
    if (data.refreshToken) this.save(REFRESH_TOKEN, data.refreshToken)
    return succeeded(data)
  }

  private async renewBefore(path: string): Promise<QELHttpResponse<never> | null> {
    if (OPEN_PATHS.some((open) => path.includes(open))) return null
    const token = await this.getAccessToken()
    if (!token?.isExpired || (await this.renewAccessToken()).success) return null
    return {
      success: false,
      code: QELErrorCode.STOPPED.value,
      message: 'Your session has expired, please login again',
      data: null,
      raw: null,
    }
  }

  private async headers(): Promise<Record<string, string>> {
    const [device, token] = await Promise.all([getDeviceInfo(), this.getAccessToken()])
    return {
      DeviceId: device?.uuid ?? '',
      ...(token && { Authorization: `Bearer ${token.text}` }),
      'Content-Type': 'application/json',
      'X-DeviceOs': device?.platform ?? '',
      'X-DeviceOs-Version': device?.version ?? '',
      Device: device?.model ?? '',
      Version: this.settings.appVersion ?? '',
    }
  }

  private load(name: string): Promise<string | null> {
    const known = this.tokens.get(name)
    if (known) return known
    const loading = loadSecret(name).catch((error) => {
      logQEL(TAG, `The key store cannot be read : ${errorText(error)}`)
      return null
    })
    this.tokens.set(name, loading)
    return loading
  }

  /** The new token counts at once, also when it cannot be stored. */
  private save(name: string, text: string): void {
    this.tokens.set(name, Promise.resolve(text))
    secureStore.set(name, text).catch((error) => logQEL(TAG, `A token was not stored : ${errorText(error)}`))
  }
}
