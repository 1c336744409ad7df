import { accepted } from '../Answer'
import type { SampleUser } from '../data/users'
import type { Operation } from '../Operation'
import { now, readLastSync, TIME_T } from '../times'

/** What the head office tells the dealers' staff. */
export const notificationOperations: Operation[] = [
  {
    address: 'php POST syncNotifications',
    answer({ request, data }, user) {
      const since = readLastSync(request.body)
      return accepted({
        lastSyncDate: now(TIME_T),
        memos: data.memos.changedSince(since).filter(isFor(user)),
        announcements: data.announcements.changedSince(since).filter(isFor(user)),
      })
    },
  },
  {
    address: 'php GET syncEvents',
    answer({ request, data }) {
      const since = readLastSync(request.query)
      return accepted({ lastSyncDate: now(TIME_T), events: data.events.changedSince(since) })
    },
  },
]

/** Some notices are for one dealer's staff alone. */
function isFor(user: SampleUser) {
  return ({ dealerCode }: { dealerCode: string | null }) => dealerCode === null || dealerCode === user.dealerCode
}
