import { useState } from 'react'
import { categoryFromString } from '../../model/BookingCategory'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { entry } from '../../model/entry'
import { toast } from '../../widgets/dialogs/toast'
import layout from '../../widgets/layout.module.css'
import { BookingBean } from '../BookingBean'
import { CompanyCard } from './CompanyCard'
import { IndividualCard } from './IndividualCard'
import { PurchaserCard } from './PurchaserCard'

export const fullWidth = true

export function Buyer() {
  const [booking] = useState(
    () =>
      new BookingBean({
        firstName: 'Muhammad Danish',
        lastName: 'bin Roslan',
        icNumber: '900228145677',
        dateOfBirth: '1990-02-28',
        age: '36',
        nationality: 'Malaysian',
        occupation: entry('Others'),
        occupationOther: 'Zookeeper',
        mobileContact: new ContactNumberBean({ mobileNo: '12-3456789' }),
        email: 'danish@example.com',
        address: '12 JALAN BUKIT',
        postcode: '50480',
        city: entry('Kuala Lumpur'),
      }),
  )
  return (
    <main className={layout.page}>
      <IndividualCard booking={booking} onEdit={() => toast('Back to the step')} />
    </main>
  )
}

export function Company() {
  const [booking] = useState(
    () =>
      new BookingBean({
        category: categoryFromString('COMPANY'),
        compName: 'SERI MAJU LOGISTICS SDN BHD',
        compIndustry: entry('Logistics'),
        purchaserName: 'KAVITHA A/P RAMAN',
        purchaserDesignation: entry('Manager'),
        purchaserEmail: 'kavitha@example.com',
      }),
  )
  return (
    <main className={layout.page}>
      <CompanyCard booking={booking} />
      <PurchaserCard booking={booking} />
    </main>
  )
}
