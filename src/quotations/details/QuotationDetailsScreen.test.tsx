// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { carModel } from '../../vehicles/models/CarModelBean'
import { VehicleBean } from '../../vehicles/price/VehicleBean'
import { toast } from '../../widgets/dialogs/toast'
import { QuotationBean } from '../QuotationBean'
import { QuotationDetailsScreen } from './QuotationDetailsScreen'
import { QuotationViewDetailsContent } from './QuotationViewDetailsContent'

vi.mock('../../widgets/dialogs/toast', async (actual) => ({ ...(await actual<object>()), toast: vi.fn() }))
const open = vi.spyOn(QELNavigator, 'push').mockImplementation(() => undefined)

beforeEach(async () => {
  QELBusEvent.build()
  await QELSharedPref.build({}, memoryPreferences())
})

test('a fleet with an electric car leads no adviser into a booking that only the head office may begin', () => {
  const [petrol, electric] = [false, true].map((evStatus) => {
    const variant = carModel({ evStatus, modelTypeCode: `${evStatus}` })
    return Object.assign(new VehicleBean(), { model: variant, variant })
  })
  const book = (fleetVehicles: unknown[]) => {
    const quotation = Object.assign(new QuotationBean(), { quotationType: 'FLEET', fleetVehicles })
    const { unmount } = render(<QuotationDetailsScreen quotation={quotation} />)
    fireEvent.click(screen.getByRole('button', { name: 'Create Booking' }))
    unmount()
  }
  book([petrol, electric])
  expect(open).not.toHaveBeenCalled()
  expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('begun by the head office'))
  book([petrol])
  expect(open).toHaveBeenCalledExactlyOnceWith('NewFleetBooking', expect.anything())
})

test('the price of a car does not appear anew when its quotation is read again', () => {
  const { rerender } = render(<QuotationViewDetailsContent quotation={new QuotationBean()} />)
  const price = screen.getByText('Selling Price')
  rerender(<QuotationViewDetailsContent quotation={new QuotationBean()} />)
  expect(screen.getByText('Selling Price')).toBe(price)
})
