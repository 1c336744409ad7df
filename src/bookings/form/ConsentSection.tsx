import { FormSection } from '../../forms/FormSection'
import { AppCheckbox } from '../../widgets/fields/AppCheckbox'
import { bind } from '../../widgets/fields/bind'
import type { BookingBean } from '../BookingBean'
import { openBookingTerms } from '../openBookingTerms'

export function ConsentSection({ booking }: { booking: BookingBean }) {
  return (
    <FormSection>
      <AppCheckbox
        label="Customer has signed and accepted the terms & conditions of PDPA (Personal Data Protection Act)."
        mandatory
        onLabelPress={openBookingTerms}
        {...bind(booking, 'pdpaIndicator')}
      />
    </FormSection>
  )
}
