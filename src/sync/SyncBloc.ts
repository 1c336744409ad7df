import * as bookings from './bookingSync'
import * as contacts from './contactSync'
import * as masterData from './masterDataSync'
import * as notifications from './notificationSync'

/**
 * How features bring their tables up to date before they read them. What the user has entered goes along, and has
 * arrived when the result is a success. With `clear` a group is loaded anew.
 */
export const SyncBloc = { ...masterData, ...contacts, ...bookings, ...notifications }
