import { randomBytes } from 'node:crypto'
import { md5 } from '../../src/qel/core/md5'
import { accepted, refused } from '../Answer'
import { readTexts } from '../ApiRequest'
import type { SampleUser, User } from '../data/users'
import type { Call, Operation } from '../Operation'

const DIGEST = /^[0-9A-F]{32}$/

/** Signing in, the push registration that follows it, and passwords, which travel only as MD5 digests. */
export const accountOperations: Operation[] = [
  {
    address: 'java POST login',
    open: true,
    answer({ request, data }) {
      const sent = readTexts(request.body, ['username', 'password', 'deviceId'])
      const user = data.users.rows.find(({ username }) => username.toLowerCase() === sent.username?.toLowerCase())
      if (!user || sent.password !== digestOf(user)) return refused('Invalid NRIC or password')

      const key = randomBytes(24).toString('hex')
      data.sessions.save({ key, username: user.username, deviceId: sent.deviceId })
      return accepted({ user: { ...recordOf(user), token: key } })
    },
  },
  {
    address: 'php POST registerGcm',
    answer({ request, data }, user) {
      const { regId, deviceId, deviceOs } = readTexts(request.body, ['regId', 'deviceId', 'deviceOs'])
      if (!regId) return refused('The device has no registration id')

      data.pushDevices.save({ regId, deviceId, deviceOs, username: user.username })
      return accepted()
    },
  },
  {
    address: 'php POST resetPassword',
    answer({ request, data }, user) {
      const { newpass } = readTexts(request.body, ['newpass'])
      if (!newpass || !DIGEST.test(newpass)) return refused('The new password is not valid')
      // Sent again after a lost answer, it is the user's by then.
      if (user.isPasswordReset !== 0 && newpass !== digestOf(user)) {
        return refused('The first password was changed before. Please change it with the current one.')
      }
      return changePassword({ request, data }, user, newpass)
    },
  },
  {
    address: 'php POST changePassword',
    answer({ request, data }, user) {
      // The new password's digest comes first, the current one's after it.
      const digests = Buffer.from(readTexts(request.body, ['param']).param ?? '', 'base64').toString()
      const newDigest = digests.slice(0, 32)
      if (!DIGEST.test(newDigest)) return refused('The new password is not valid')
      if (digests.slice(32) !== digestOf(user)) return refused('The current password is not right')

      return changePassword({ request, data }, user, newDigest)
    },
  },
  {
    address: 'php POST forgotPassword',
    open: true,
    answer({ request, data }) {
      const { nric } = readTexts(request.body, ['nric'])
      if (!data.users.find(nric)) return refused('This NRIC is not known')
      return accepted(null, 'A new password is on its way to your e-mail')
    },
  },
]

/** Whoever is signed in elsewhere with the old one is out, and hears no more of the user's customers by pushes. */
function changePassword({ request, data }: Pick<Call, 'request' | 'data'>, user: SampleUser, passwordDigest: string) {
  data.users.save({ ...user, isPasswordReset: 1, password: null, passwordDigest })
  const { sessions, pushDevices } = data
  const own = sessions.find(request.headers['x-sessionkey'])
  sessions.rows = sessions.rows.filter((session) => session === own || session.username !== user.username)
  pushDevices.rows = pushDevices.rows.filter(
    ({ deviceId, username }) => deviceId === own?.deviceId || username !== user.username,
  )
  return accepted()
}

function digestOf({ password, passwordDigest }: SampleUser): string | undefined {
  return password === null ? passwordDigest : md5(password)
}

/** The user as the app gets to know them. */
function recordOf({ username, password, passwordDigest, about, ...record }: SampleUser): User {
  return record
}
