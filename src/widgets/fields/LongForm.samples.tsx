import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { checkAndAddDashToMobileNo } from '../../model/MobileNumberUtil'
import { addMoney, formatMoney } from '../../qel/core/QELMoneyUtil'
import { AppRedButton } from '../buttons/AppRedButton'
import { toast } from '../dialogs/toast'
import layout from '../layout.module.css'
import { AppCustomDatePicker } from './AppCustomDatePicker'
import { AppCustomDropdown } from './AppCustomDropdown'
import { AppCustomInputField } from './AppCustomInputField'
import { AppCustomInputNumber } from './AppCustomInputNumber'
import { AppCustomMobileInputField } from './AppCustomMobileInputField'
import { AppForm } from './AppForm'
import { bind } from './bind'
import styles from './LongForm.module.css'
import { sampleCountryCodes, sampleEntries } from './sampleEntries'
import { useForm } from './useForm'

export const fullWidth = true

const salutations = sampleEntries('Mr', 'Mrs', 'Ms', 'Dr', 'Others')
const genders = sampleEntries('Female', 'Male')
const states = sampleEntries('Johor', 'Kedah', 'Kelantan', 'Pahang', 'Perak', 'Sabah', 'Sarawak', 'Selangor')
const priceParts = ['Selling Price', 'Accessories', 'Number Plate', 'Road Tax', 'Insurance', 'Inspection', 'Handling']

class AddressBean {
  line1 = ''
  line2 = ''
  line3 = ''
  postcode = ''
  city = ''
  state: AppDropdownSelectionBean | null = null

  constructor() {
    makeAutoObservable(this)
  }
}

class VehicleBean {
  readonly name: string
  model = ''
  numberPlate = ''
  price: Record<string, string> = Object.fromEntries(priceParts.map((part) => [part, '0.00']))

  constructor(name: string) {
    this.name = name
    makeAutoObservable(this)
  }

  get total(): string {
    return addMoney(...Object.values(this.price))
  }
}

class CustomerBean {
  salutation: AppDropdownSelectionBean | null = null
  salutationOther = ''
  firstName = ''
  lastName = ''
  mobile = new ContactNumberBean()
  email = ''
  dateOfBirth = ''
  gender: AppDropdownSelectionBean | null = null
  monthlyIncome = ''
  homeAddress = new AddressBean()
  mailingAddress = new AddressBean()
  officeAddress = new AddressBean()
  vehicles = Array.from({ length: 8 }, (_, index) => new VehicleBean(`Vehicle ${index + 1}`))
  remarks = ''

  constructor() {
    makeAutoObservable(this)
  }

  get total(): string {
    return addMoney(...this.vehicles.map((vehicle) => vehicle.total))
  }
}

/** A form of a hundred fields. A key typed in one of them draws that one anew, and the totals that follow it. */
export function LongForm() {
  const [customer] = useState(() => new CustomerBean())
  const check = useForm(customer)
  const save = () => toast(check.validate() ? 'Saved' : 'Please fill in all the required fields.')
  return (
    <AppForm check={check} className={layout.page}>
      <PersonalDetails customer={customer} />
      <Address title="Home Address" address={customer.homeAddress} />
      <Address title="Mailing Address" address={customer.mailingAddress} />
      <Address title="Office Address" address={customer.officeAddress} />
      {customer.vehicles.map((vehicle) => (
        <Vehicle key={vehicle.name} vehicle={vehicle} />
      ))}
      <AppCustomInputField label="Remarks" isTextArea {...bind(customer, 'remarks')} />
      <Total label="Total of all vehicles" of={customer} />
      <AppRedButton onPress={save}>Save</AppRedButton>
    </AppForm>
  )
}

const PersonalDetails = observer(function PersonalDetails({ customer }: { customer: CustomerBean }) {
  const { mobile } = customer
  return (
    <section className={`${layout.card} ${layout.fields}`}>
      <h2>Personal Details</h2>
      <AppCustomDropdown label="Salutation" mandatory list={salutations} {...bind(customer, 'salutation')} />
      {customer.salutation?.value === 'Others' && (
        <AppCustomInputField label="Salutation (Others)" mandatory {...bind(customer, 'salutationOther')} />
      )}
      <AppCustomInputField
        label="First Name"
        placeholder="Enter your first name"
        mandatory
        allCaps
        maxLength={35}
        tooltipMessage="Maximum number of characters is 35."
        {...bind(customer, 'firstName')}
      />
      <AppCustomInputField label="Last Name" allCaps maxLength={35} {...bind(customer, 'lastName')} />
      <AppCustomMobileInputField
        label="Mobile"
        placeholder="Enter your mobile no."
        mandatory
        bean={mobile}
        countryCodes={sampleCountryCodes}
        onBlur={() => {
          mobile.mobileNo = checkAndAddDashToMobileNo(mobile.mobileNo)
        }}
      />
      <AppCustomInputField label="Email Address" isEmail mandatory {...bind(customer, 'email')} />
      <div className={layout.pair}>
        <AppCustomDatePicker {...bind(customer, 'dateOfBirth')} />
        <AppCustomDropdown label="Gender" list={genders} {...bind(customer, 'gender')} />
      </div>
      <AppCustomInputField label="Monthly Income (RM)" isCurrency {...bind(customer, 'monthlyIncome')} />
    </section>
  )
})

function Address({ title, address }: { title: string; address: AddressBean }) {
  return (
    <section className={`${layout.card} ${layout.fields}`}>
      <h2>{title}</h2>
      <AppCustomInputField label="Address" {...bind(address, 'line1')} />
      <AppCustomInputField label="Address Line 2" hideLabel {...bind(address, 'line2')} />
      <AppCustomInputField label="Address Line 3" hideLabel {...bind(address, 'line3')} />
      <div className={layout.pair}>
        <AppCustomInputField label="Postcode" isDigit maxLength={5} {...bind(address, 'postcode')} />
        <AppCustomInputField label="City" {...bind(address, 'city')} />
      </div>
      <AppCustomDropdown label="State" list={states} {...bind(address, 'state')} />
    </section>
  )
}

function Vehicle({ vehicle }: { vehicle: VehicleBean }) {
  return (
    <section className={`${layout.card} ${layout.fields}`}>
      <h2>{vehicle.name}</h2>
      <div className={layout.pair}>
        <AppCustomInputField label="Model" {...bind(vehicle, 'model')} />
        <AppCustomInputField label="Number Plate" allCaps {...bind(vehicle, 'numberPlate')} />
      </div>
      {priceParts.map((part) => (
        <div key={part} className={styles.price}>
          <span>{part}</span>
          <AppCustomInputNumber label={part} {...bind(vehicle.price, part)} />
        </div>
      ))}
      <Total label="Total" of={vehicle} />
    </section>
  )
}

/** Reads the total itself, so that the form around it stays as it is. */
const Total = observer(function Total({ label, of }: { label: string; of: { readonly total: string } }) {
  return (
    <p className={styles.total}>
      {label} <output aria-label={label}>RM {formatMoney(of.total)}</output>
    </p>
  )
})
