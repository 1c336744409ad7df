import { AppContactActionPane } from './AppContactActionPane'

const links = {
  onViewActivityHistory: () => console.info('activities'),
  onViewBookings: () => console.info('bookings'),
  onViewQuotations: () => console.info('quotations'),
  onViewInterest: () => console.info('interest'),
}

export function Contacted() {
  return <AppContactActionPane lastContacted={new Date(2027, 2, 3)} added={new Date(2026, 10, 28)} {...links} />
}

export function NeverContacted() {
  return <AppContactActionPane added={new Date(2023, 2, 5)} {...links} />
}
