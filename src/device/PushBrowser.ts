import { getDeviceInfo } from './DeviceInformation'
import type { PushFacility } from './Push'

const getId = async () => (await getDeviceInfo())?.uuid ?? null

/** The development server in place of the push provider: `POST /dev/push` sends what comes here. */
export const pushBrowser: PushFacility = {
  async start(_, { onReceived, onOpened }) {
    const pushes = new EventSource(`/dev/push/${await getId()}`)
    pushes.addEventListener('received', ({ data }) => onReceived(JSON.parse(data)))
    pushes.addEventListener('opened', ({ data }) => onOpened(JSON.parse(data)))
  },

  getId,
  isAllowed: async () => true,
  askPermission: async () => {},
  clear: () => {},
}
