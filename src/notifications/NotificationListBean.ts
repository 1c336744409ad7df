import { dateToString } from '../qel/core/QELDTUtil'

export type NotificationType = 'memo' | 'announcement' | 'general'

export interface NotificationItemBean {
  readonly type: NotificationType
  readonly id: string
  readonly title: string
  /** HTML from outside. */
  readonly content: string
  readonly dateTime: Date | null
  readonly dateTimeText: string
  /** File names; only memos have any. */
  readonly attachments: readonly string[]
  readonly isRead: boolean
}

/** The notifications of a time, newest first. */
export interface NotificationListBean {
  readonly kind: 'NotificationListBean'
  readonly groupLabel: string
  readonly items: readonly NotificationItemBean[]
}

const WEEK = 7 * 24 * 60 * 60 * 1000

/** The last seven days come first, then month by month what is older, and at the end what has no date. */
export function getGroupedNotificationList(items: readonly NotificationItemBean[]): NotificationListBean[] {
  const weightOf = ({ dateTime }: NotificationItemBean) => dateTime?.getTime() ?? Number.NEGATIVE_INFINITY
  const groups = new Map<string, NotificationItemBean[]>()
  for (const item of [...items].sort((one, other) => (weightOf(one) < weightOf(other) ? 1 : -1))) {
    const label = labelOf(item)
    const group = groups.get(label)
    if (group) group.push(item)
    else groups.set(label, [item])
  }
  return [...groups].map(([groupLabel, items]) => ({ kind: 'NotificationListBean', groupLabel, items }))
}

function labelOf({ dateTime }: NotificationItemBean): string {
  if (!dateTime) return 'Undated'
  return Date.now() - dateTime.getTime() >= WEEK ? (dateToString(dateTime, 'MMM yyyy') ?? '') : 'Earlier'
}
