import { addDays, format } from 'date-fns'
import { TIME_T } from '../times'

/**
 * A time some days from today, so that the sample data always look fresh. What already happened lies before today:
 * a device that has just copied everything gets no row twice.
 */
export function day(fromToday: number, time = '09:00', pattern = TIME_T): string {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  const date = addDays(new Date(), fromToday)
  date.setHours(hours, minutes, 0, 0)
  return format(date, pattern)
}
