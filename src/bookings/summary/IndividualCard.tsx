import { observer } from 'mobx-react-lite'
import { isOthers } from '../../forms/others'
import { identityFieldOf, isNRIC } from '../../model/BookingJPJOwnerCategory'
import { BookingStatus } from '../../model/BookingStatus'
import { dateToString, stringToDate } from '../../qel/core/QELDTUtil'
import { AppDetail } from '../../widgets/cards/AppDetail'
import layout from '../../widgets/layout.module.css'
import type { BookingBean } from '../BookingBean'
import { addressInfo, getBookingDisplayName, individualContactInfo } from '../bookingTexts'
import { addDashToNRIC, getNRICBackImageUrl, getNRICFrontImageUrl } from '../identity'
import { IdentityCardSide } from '../papers/IdentityCardSide'
import styles from './IndividualCard.module.css'
import { type CardProps, SummaryCard, SummaryFacts } from './SummaryCard'

/** Who buys the car. */
export const IndividualCard = observer(function IndividualCard({ booking, onEdit }: CardProps) {
  const { dateOfBirth, age, occupation } = booking
  return (
    <SummaryCard title="Individual Details" onEdit={onEdit}>
      <SummaryFacts>
        <AppDetail label="Name" text={getBookingDisplayName(booking)} />
        <Identity booking={booking} />
        <AppDetail label="TIN No." text={booking.tinNo?.toUpperCase()} />
        <div className={layout.pair}>
          <AppDetail
            label="Date of Birth"
            text={dateOfBirth && dateToString(stringToDate(dateOfBirth), 'dd MMM yyyy')}
          />
          <AppDetail label="Age" text={age && `${age} years old`} />
        </div>
        <div className={layout.pair}>
          <AppDetail label="Nationality" text={booking.nationality} />
          <AppDetail label="Gender" text={booking.gender?.title} />
        </div>
        <div className={layout.pair}>
          <AppDetail label="Race" text={booking.race?.title} />
          <AppDetail label="Marital Status" text={booking.maritalStatus?.title} />
        </div>
        <div className={layout.pair}>
          <AppDetail label="Occupation" text={isOthers(occupation) ? booking.occupationOther : occupation?.title} />
          <AppDetail label="Monthly Income" text={booking.monthlyIncome?.title} />
        </div>
        <AppDetail label="Contact Info" text={individualContactInfo(booking)} />
        <AppDetail label="Address" text={addressInfo(booking)} />
      </SummaryFacts>
    </SummaryCard>
  )
})

/** The identity number, and both sides of the card: those that the booking holds, else those that the server has. */
const Identity = observer(function Identity({ booking }: { booking: BookingBean }) {
  const { papersId, bookingStatus, icNumber, jpjOwnerCategory } = booking
  const { label, name, nameAlt } = identityFieldOf(jpjOwnerCategory)
  const number = icNumber && isNRIC(jpjOwnerCategory) ? addDashToNRIC(icNumber) : icNumber
  const isSent = bookingStatus !== BookingStatus.DRAFT
  return (
    <div className={styles.identity}>
      <div className={styles.row}>
        <dt>{label}</dt>
        <dd className={styles.number}>{number || '-'}</dd>
      </div>
      <div className={styles.row}>
        <dt>{`${name} Photo`}</dt>
        <dd className={styles.card}>
          <IdentityCardSide
            image={booking.nricFront}
            address={isSent ? getNRICFrontImageUrl(papersId) : null}
            name={`Front of ${nameAlt}`}
          />
          <IdentityCardSide
            image={booking.nricBack}
            address={isSent ? getNRICBackImageUrl(papersId) : null}
            name={`Back of ${nameAlt}`}
          />
        </dd>
      </div>
    </div>
  )
})
