import type { Announcement } from '../../src/api/notifications'
import { accepted } from '../Answer'
import type { Operation } from '../Operation'
import type { SyncedCollection } from '../SyncedCollection'
import { now, readLastSync, TIME_T } from '../times'

/** What the head office tells the dealers' staff. */
export const notificationOperations: Operation[] = [
  {
    address: 'php POST syncNotifications',
    answer({ request, data }, user) {
      const since = readLastSync(request.body)
      const read = <Row extends Notice>(notices: SyncedCollection<Row>) =>
        notices
          .changedSince(since)
          // Some are for one dealer's staff alone.
          .filter(({ dealerCode }) => dealerCode === null || dealerCode === user.dealerCode)
          .map((notice) => ({
            ...notice,
            content: withWholeAddresses(notice.content, `http://${request.headers.host}`),
          }))
      return accepted({
        lastSyncDate: now(TIME_T),
        memos: read(data.memos),
        announcements: read(data.announcements),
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

type Notice = Pick<Announcement, 'dealerCode' | 'content'>

/** Notices are read in the app, which lies elsewhere. */
function withWholeAddresses(html: string | null, origin: string): string | null {
  return html?.replace(/(?<= (?:src|href)=")(?=\/)/g, origin) ?? null
}
