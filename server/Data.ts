import { Collection } from './Collection'
import { type SampleUser, sampleUsers } from './data/users'

/** A signed-in device. */
export interface Session {
  key: string
  username: string
  deviceId: string | null
}

/** A device that can be sent a push. */
export interface PushDevice {
  regId: string
  deviceOs: string | null
  /** Whose device it is, known once the app has registered it after signing in. */
  username: string | null
}

/** Everything the server remembers. Each collection can be read and replaced under /dev/data/ by its name here. */
export interface Data {
  users: Collection<SampleUser>
  sessions: Collection<Session>
  pushDevices: Collection<PushDevice>
}

export function createData(): Data {
  return {
    users: new Collection<SampleUser>('username', sampleUsers),
    sessions: new Collection<Session>('key'),
    pushDevices: new Collection<PushDevice>('regId'),
  }
}
