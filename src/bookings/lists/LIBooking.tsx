import { CarFront, Warehouse } from 'lucide-react'
import { ALL_PAYMENT_METHODS } from '../../masterdata/saleLists'
import { color } from '../../model/color'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppSaleCard, AppSaleFact } from '../../widgets/cards/AppSaleCard'
import { EvIcon } from '../../widgets/icons/EvIcon'
import { bookingNoInfo } from '../bookingTexts'
import styles from './LIBooking.module.css'
import type { ListedBooking } from './ListedBooking'

/** A booking at a glance. Each car of a fleet has numbers of its own, which its page tells. */
export function LIBooking({ bean: booking, onItemClick }: QELListItemProps<ListedBooking>) {
  const { bookingType, bookingStatus, paymentMethod } = booking
  const isFleet = bookingType === 'FLEET'
  return (
    <AppSaleCard
      adviser={booking.saName}
      type={bookingType}
      typeColor={color(isFleet ? 'bookingFleet' : 'bookingNormal')}
      date={booking.bookingDate}
      icon={isFleet ? Warehouse : CarFront}
      status={bookingStatus.display}
      statusColor={bookingStatus.color}
      mark={booking.evStatus && <EvIcon />}
      name={booking.displayName}
      onPress={() => onItemClick()}
    >
      {isFleet ? (
        <AppSaleFact label="No. of Vehicles" text={String(booking.vehicleCount)} />
      ) : (
        <>
          <strong>{booking.interestedModels || '-'}</strong>
          <AppSaleFact label="Booking No." text={bookingNoInfo(booking)} />
          <AppSaleFact label="Ref. No." text={booking.bookingReferenceNo} />
        </>
      )}
      <strong className={styles.payment}>
        {ALL_PAYMENT_METHODS.find(({ payload }) => payload === paymentMethod)?.title}
      </strong>
    </AppSaleCard>
  )
}
