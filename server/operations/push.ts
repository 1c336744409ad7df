import { readTexts } from '../ApiRequest'
import type { Operation } from '../Operation'

/** The third base knows no envelope. */
export const pushOperations: Operation[] = [
  {
    api: 'auth',
    method: 'POST',
    path: 'push/registerNew',
    open: true,
    answer({ request, data }) {
      const { providerDeviceToken: regId, deviceOs } = readTexts(request.body, ['providerDeviceToken', 'deviceOs'])
      const success = Boolean(regId)
      if (regId) data.pushDevices.save({ username: null, ...data.pushDevices.find(regId), regId, deviceOs })

      const code = success ? 200 : 400
      const message = success ? 'Device registered' : 'The device has no token'
      return { status: code, body: { message, code, success, status: success, data: {} } }
    },
  },
]
