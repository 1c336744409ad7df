import { randomUUID } from 'node:crypto'
import { match } from '../src/qel/core/QELStringUtil'
import type { Data } from './Data'
import { sampleAnnouncements, sampleMemos } from './data/notices'
import type { Push } from './PushProvider'
import { now, TIME_6 } from './times'

/** The head office sends "NEW MEMO" and "NEW ANNOUNCEMENT" together with the notice itself, which the phones then fetch. */
export function publishNotice(data: Data, { title, body = 'Untitled' }: Push) {
  const time = now(TIME_6)
  const notice = { title: body, content: `<p>${body}</p>`, dealerCode: null, createdDate: time, issueDate: time }
  const [memo] = sampleMemos()
  const [announcement] = sampleAnnouncements()
  if (memo && match(title, 'new memo')) {
    data.memos.save({ ...memo, ...notice, memoId: randomUUID(), attachments: [] })
  }
  if (announcement && match(title, 'new announcement')) {
    data.announcements.save({ ...announcement, ...notice, announcementId: randomUUID() })
  }
}
