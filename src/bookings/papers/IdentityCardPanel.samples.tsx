import { useState } from 'react'
import { BookingBean } from '../BookingBean'
import { IdentityCardPanel } from './IdentityCardPanel'

export function NotScanned() {
  const [booking] = useState(() => new BookingBean())
  return <IdentityCardPanel booking={booking} />
}
