import { randomBytes } from 'node:crypto'
import { readTexts } from '../ApiRequest'
import type { Operation } from '../Operation'

/** How many seconds a token lasts. */
const TOKEN_LIFE = 3600

/** The third base knows no envelope. */
export const authOperations: Operation[] = [
  {
    address: 'auth POST auth/renewAccessToken',
    open: true,
    answer({ request }) {
      const { accessToken, grantType, refreshToken } = readTexts(request.body, [
        'accessToken',
        'grantType',
        'refreshToken',
      ])
      if (!accessToken || !refreshToken || grantType !== 'refresh_token') {
        return { status: 401, body: { message: 'There is no session to renew' } }
      }
      const body = {
        accessToken: renewed(accessToken),
        refreshToken: randomBytes(24).toString('hex'),
        expiresIn: TOKEN_LIFE,
        tokenType: 'Bearer',
      }
      return { status: 200, body }
    },
  },
  {
    address: 'auth POST push/registerNew',
    open: true,
    answer({ request, data }) {
      const { providerDeviceToken: regId, deviceOs } = readTexts(request.body, ['providerDeviceToken', 'deviceOs'])
      const success = Boolean(regId)
      const known = data.pushDevices.find(regId) ?? { username: null, deviceId: null }
      if (regId) data.pushDevices.save({ ...known, regId, deviceOs })

      const code = success ? 200 : 400
      const message = success ? 'Device registered' : 'The device has no token'
      return { status: code, body: { message, code, success, status: success, data: {} } }
    },
  },
]

/** The same user's token with a new end. Nobody checks the signature here. */
function renewed(token: string): string {
  const iat = Math.floor(Date.now() / 1000)
  const claims = { ...readClaims(token), iat, exp: iat + TOKEN_LIFE }
  return ['{"alg":"none"}', JSON.stringify(claims), 'development']
    .map((part) => Buffer.from(part).toString('base64url'))
    .join('.')
}

function readClaims(token: string): object {
  try {
    return JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString())
  } catch {
    return {}
  }
}
