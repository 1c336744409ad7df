import { observer } from 'mobx-react-lite'
import { dateToString } from '../../qel/core/QELDTUtil'
import { AppDetail } from '../../widgets/cards/AppDetail'
import layout from '../../widgets/layout.module.css'
import { bookingNoInfo, estimatedDeliveryInfo, refDealerInfo } from '../bookingTexts'
import { type CardProps, SummaryCard, SummaryFacts } from './SummaryCard'

/** Where a booking stands, and on which terms the car is sold and registered. */
export const BookingInfoCard = observer(function BookingInfoCard({ booking, onEdit }: CardProps) {
  const { bookingStatus: status, jpjCityCode, registrationDate } = booking
  const refDealer = refDealerInfo(booking)
  return (
    <SummaryCard title="Booking Details" onEdit={onEdit}>
      <SummaryFacts>
        <AppDetail label="Booking Status" text={status.display} color={status.color} />
        <AppDetail label="Reason" text={booking.reason} />
        <div className={layout.pair}>
          <AppDetail label="Booking No." text={bookingNoInfo(booking)} />
          <AppDetail label="Booking Ref No." text={booking.bookingReferenceNo || '* Auto Generate'} />
        </div>
        <div className={layout.pair}>
          <AppDetail label="Sales Manager Name" text={booking.salesManagerName} />
          <AppDetail label="Sales Manager ID" text={booking.salesManagerId} />
        </div>
        <div className={layout.pair}>
          <AppDetail label="Price Type" text={booking.priceType?.title} />
          <AppDetail label="Price Structure" text={(booking.priceStructure ?? booking.priceType)?.title} />
        </div>
        <div className={layout.pair}>
          <AppDetail label="Booking Type" text={booking.isFleet ? 'Fleet' : 'Normal'} />
          <AppDetail label="Finance Type" text={booking.financeType?.title} />
        </div>
        <div className={layout.pair}>
          <AppDetail label="Registration Type" text={booking.registrationType?.title} />
          <AppDetail label="Category" text={booking.category?.title} />
        </div>
        <AppDetail label="JPJ Owner Category" text={booking.jpjOwnerCategory?.title} />
        <div className={layout.pair}>
          <AppDetail label="JPJ City Code" text={jpjCityCode?.value} />
          <AppDetail label="JPJ City Description" text={jpjCityCode?.subValue || jpjCityCode?.title} />
        </div>
        {!booking.isFleet && (
          <div className={layout.pair}>
            <AppDetail label="Estimated Delivery" text={estimatedDeliveryInfo(booking)} />
            <AppDetail label="Preferred Excise Year" text={booking.exciseYear?.title} />
          </div>
        )}
        <div className={layout.pair}>
          <AppDetail label="Registration No." text={booking.registrationNo} />
          <AppDetail
            label="Registration Date"
            text={registrationDate && dateToString(registrationDate, 'dd MMM yyyy')}
          />
        </div>
        {refDealer && <AppDetail label="Reference Dealer" text={refDealer} />}
      </SummaryFacts>
    </SummaryCard>
  )
})
