// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { AppImageEnt } from '../../model/AppImageBean'
import { BookingStatus } from '../../model/BookingStatus'
import { BookingBean } from '../BookingBean'
import { IdentityCardPanel } from './IdentityCardPanel'

afterEach(cleanup)

test.each([
  [BookingStatus.DRAFT, 'Scan the back of NRIC Card: picture missing', 1],
  [BookingStatus.PRE_BOOKING, 'Scan the back of NRIC Card: picture missing', 1],
  [BookingStatus.TULM_SM_REJECTED, 'Scan the back of NRIC Card', 0], // the server keeps it
])('of a booking at %s the side without a photo is called "%s"', (bookingStatus, name, icons) => {
  const nricFront = AppImageEnt.newInstance({ base64: 'AAAA' })
  URL.createObjectURL = () => 'blob:picture'
  render(<IdentityCardPanel booking={new BookingBean({ bookingStatus, nricFront })} />)
  expect(screen.getByRole('button', { name }).querySelectorAll('svg')).toHaveLength(icons)
})
