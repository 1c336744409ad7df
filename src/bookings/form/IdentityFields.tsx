import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { identityFieldOf } from '../../model/BookingJPJOwnerCategory'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import type { BookingBean } from '../BookingBean'
import { problemOfIdentity } from '../bookingChecks'
import { leaveIcNumber, typeIcNumber } from '../identity'
import { IdentityCardPanel } from '../papers/IdentityCardPanel'

/** The identity card or what stands in its place, and its number. The owner category decides which it is. */
export const IdentityFields = observer(function IdentityFields({ booking }: { booking: BookingBean }) {
  const { name, nameAlt, minLength, ...field } = identityFieldOf(booking.jpjOwnerCategory)
  return (
    <>
      <IdentityCardPanel booking={booking} />
      <AppCustomInputField
        mandatory
        {...field}
        isRight={() => problemOfIdentity(booking) === null}
        tooltipMessage={computed(() => problemOfIdentity(booking) ?? field.tooltipMessage).get()}
        maxLength={computed(() => roomFor(booking.icNumber, field.maxLength)).get()}
        value={() => booking.icNumber}
        onChange={(number) => typeIcNumber(booking, number)}
        onBlur={() => leaveIcNumber(booking)}
      />
    </>
  )
})

const DASHED_LENGTH = 14

/** The dashes that are set in do not count, or a digit that was deleted could not be typed again. */
function roomFor(number: string | null, maxLength: number): number {
  const dashes = number?.match(/-/g)?.length ?? 0
  return Math.max(maxLength, Math.min(maxLength + dashes, DASHED_LENGTH))
}
