import { observer } from 'mobx-react-lite'
import { FormSection } from '../../forms/FormSection'
import { getCities } from '../../masterdata/places'
import {
  getBookingCategories,
  getFinanceType,
  getJPJOwnerCategory,
  getPriceStructure,
  getPriceType,
  getRegistrationType,
} from '../../masterdata/saleLists'
import { match } from '../../qel/core/QELStringUtil'
import { DeliveryFields } from '../../vehicles/price/DeliveryFields'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { bind } from '../../widgets/fields/bind'
import type { BookingBean } from '../BookingBean'
import styles from './BookingDetailsStep.module.css'
import { chooseOwnerCategory, choosePriceStructure, choosePriceType } from './changeSale'
import { StepTips } from './StepTips'

/** On which terms the car is sold and registered. The kind of buyer decides the steps that follow. */
export const BookingDetailsStep = observer(function BookingDetailsStep({ booking }: { booking: BookingBean }) {
  const isSpecial = match(booking.priceType?.value, 'special')
  return (
    <>
      <StepTips />
      <div className={styles.number}>
        <h2>Booking Reference Number</h2>
        <p>*(AUTO-GENERATE)</p>
      </div>
      <FormSection>
        <AppCustomDropdown
          label="Price Type"
          mandatory
          list={getPriceType}
          value={() => booking.priceType}
          onChange={(entry) => choosePriceType(booking, entry)}
        />
        {isSpecial && (
          <AppCustomDropdown
            label="Price Structure"
            mandatory
            list={() => getPriceStructure(!booking.isFleet)}
            value={() => booking.priceStructure}
            onChange={(entry) => choosePriceStructure(booking, entry)}
            useFirstAsInitialValue
          />
        )}
        <AppCustomDropdown
          label="Category"
          mandatory
          list={() => getBookingCategories(booking)}
          {...bind(booking, 'category')}
        />
        <AppCustomDropdown
          label="JPJ Owner Category"
          mandatory
          list={() => getJPJOwnerCategory(booking)}
          value={() => booking.jpjOwnerCategory}
          onChange={(entry) => chooseOwnerCategory(booking, entry)}
        />
      </FormSection>
      <FormSection>
        <AppCustomDropdown label="Finance Type" mandatory list={getFinanceType} {...bind(booking, 'financeType')} />
        <AppCustomDropdown
          label="Registration Type"
          mandatory
          list={getRegistrationType}
          {...bind(booking, 'registrationType')}
        />
        <AppCustomDropdown
          label="JPJ City Code"
          mandatory
          withSearch
          list={getCities}
          {...bind(booking, 'jpjCityCode')}
        />
      </FormSection>
      {!booking.isFleet && (
        <FormSection>
          <DeliveryFields delivery={booking} />
        </FormSection>
      )}
    </>
  )
})
