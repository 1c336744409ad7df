import type { DataResult } from '../qel/core/DataResult'
import { type BusEventTable, QELBusEvent, type QELBusEventData } from '../qel/core/QELBusEvent'
import { askAnew } from '../user/askAnew'
import { syncNormalBooking } from './bookingSync'

const plain = { source: 'changeOnServer', data: null } as const

/** From which source the event "assign" comes: the lists of what was assigned go by it. */
export const ASSIGNED = { LEADS: 'AssignedLead', PRE_BOOKINGS: 'AssignedPreBook' } as const

type Assigned = BusEventTable['assign']

/** What has pages, lists, counts and figures ask the server again. */
const NEWS = {
  CONTACTS: () => announce({ code: 'REFRESH_CONTACTS', ...plain }),
  ACTIVITIES: () => announce({ code: 'REFRESH_EVENTS', ...plain }),
  QUOTATIONS: () => announce({ code: 'REFERSH_QUOTATION', ...plain }, { code: 'REFRESH_QUOTATION_COUNT', ...plain }),
  LEADS: (data: Assigned) => announce({ code: 'assign', data, source: ASSIGNED.LEADS }),
  PRE_BOOKINGS: (data: Assigned) => {
    // Until the server's rows are there, the device takes them for unassigned.
    syncNormalBooking().then(({ success }) => {
      if (!success) askAnew(syncNormalBooking)
    })
    announce({ code: 'assign', data, source: ASSIGNED.PRE_BOOKINGS })
  },
  BOOKINGS: () => announce({ code: 'RefreshDashboardData', ...plain }),
}

function announce(...events: QELBusEventData[]): void {
  for (const event of events) QELBusEvent.get().send(event)
}

/**
 * Every change goes through here, so that the screens follow it. They do so after a failure as well. Of leads and
 * pre-bookings it names those that a success gives to somebody.
 */
export async function changeOnServer<T>(
  subject: keyof typeof NEWS,
  change: Promise<DataResult<T>>,
  assigned: Assigned = [],
): Promise<DataResult<T>> {
  const result = await change
  if (result.success) NEWS[subject](assigned)
  else askAnew(() => NEWS[subject]([]))
  return result
}
