import { observer } from 'mobx-react-lite'
import { type ComponentProps, useLayoutEffect } from 'react'
import { newNumber } from '../../forms/numbers'
import { PhoneField } from '../../forms/PhoneField'
import type { BookingBean } from '../BookingBean'

const TYPES = { mobileContact: 'MOBILE', compOfficeContact: 'OFFICE', purchaserContact: 'MOBILE' } as const

interface BookingPhoneProps extends Omit<ComponentProps<typeof PhoneField>, 'bean'> {
  readonly booking: BookingBean
  readonly name: keyof typeof TYPES
}

/** A number that every booking has. One that came without it gets an empty one to fill in. */
export const BookingPhone = observer(function BookingPhone({ booking, name, ...field }: BookingPhoneProps) {
  const bean = booking[name]
  useLayoutEffect(() => {
    if (!bean) booking[name] = newNumber(TYPES[name])
  }, [booking, name, bean])
  return bean && <PhoneField mandatory showIcon {...field} bean={bean} />
})
