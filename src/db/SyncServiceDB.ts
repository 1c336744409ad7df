import * as activities from './activityQueries'
import * as bookings from './bookingQueries'
import * as contacts from './contactQueries'
import * as masterData from './masterDataQueries'
import * as notifications from './notificationQueries'
import * as vehicles from './vehicleQueries'

/** How features reach the device's tables. A list is null when it could not be read, and empty when there are no rows. */
export const SyncServiceDB = {
  ...activities,
  ...bookings,
  ...contacts,
  ...masterData,
  ...notifications,
  ...vehicles,
}
