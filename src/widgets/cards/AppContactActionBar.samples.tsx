import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { AppContactActionBar } from './AppContactActionBar'

// Signed in as an adviser, without a trace in the browser.
await QELSharedPref.build(
  { designation: 'Sales Advisor' },
  { loadAll: async () => new Map(), set: async () => undefined, remove: async () => undefined },
)
const tell = (action: string) => () => console.info(action)

export function Adviser() {
  return (
    <AppContactActionBar
      onAddAppointment={tell('appointment')}
      onAddBooking={tell('booking')}
      onCall={tell('call')}
      onTestDriveStatus={tell('test drive')}
      onMore={tell('more')}
    />
  )
}

export function WithoutBooking() {
  return <AppContactActionBar onAddAppointment={tell('appointment')} onCall={tell('call')} onMore={tell('more')} />
}
