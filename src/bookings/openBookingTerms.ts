import { configField } from '../qel/core/QELGlobalConfig'
import { QELNavigator } from '../qel/ui/QELNavigator'

/** What the customer agrees to with a booking. */
export function openBookingTerms(): void {
  const terms = { title: 'Terms & Conditions', address: configField('tnc_url') }
  QELNavigator.push('AppPdf', terms, { transition: 'BOTTOM_TOP' })
}
