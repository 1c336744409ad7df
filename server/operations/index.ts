import type { Operation } from '../Operation'
import { accountOperations } from './account'
import { authOperations } from './auth'
import { bookingOperations } from './bookings'
import { contactOperations } from './contacts'
import { leadOperations } from './leads'
import { masterDataOperations } from './masterData'
import { notificationOperations } from './notifications'
import { quotationOperations } from './quotations'
import { scorecardOperations } from './scorecard'
import { statisticsOperations } from './statistics'
import { userOperations } from './user'

/** Every server call. A new family of calls is a file beside this one, named here. */
export const operations: Operation[] = [
  ...accountOperations,
  ...authOperations,
  ...userOperations,
  ...masterDataOperations,
  ...notificationOperations,
  ...contactOperations,
  ...leadOperations,
  ...bookingOperations,
  ...quotationOperations,
  ...statisticsOperations,
  ...scorecardOperations,
]
