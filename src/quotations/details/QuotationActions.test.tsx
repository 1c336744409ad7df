// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QuotationService } from '../../api/QuotationService'
import { memoryPreferences } from '../../device/memoryPreferences'
import { QuotationStatus } from '../../model/QuotationStatus'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { SyncBloc } from '../../sync/SyncBloc'
import { takeTodaysPrices } from '../../vehicles/price/takeTodaysPrices'
import { VehicleBean } from '../../vehicles/price/VehicleBean'
import { getQuotationAnew } from '../getQuotation'
import { QuotationBean } from '../QuotationBean'
import { QuotationActions } from './QuotationActions'

vi.mock('../getQuotation', () => ({ getQuotationAnew: vi.fn() }))
vi.mock('../../vehicles/price/takeTodaysPrices', () => ({ takeTodaysPrices: vi.fn(async () => null) }))

vi.spyOn(SyncBloc, 'syncAllMasterData').mockResolvedValue(succeeded())
vi.spyOn(QuotationService, 'getQuotation').mockResolvedValue(succeeded({ quotations: [] }))
const reject = vi.spyOn(QuotationService, 'rejectFleetQuotation')
const approve = vi.spyOn(QuotationService, 'approveFleetQuotation')
const submit = vi.spyOn(QuotationService, 'submitFleetQuotation')
const leave = vi.spyOn(QELNavigator, 'close')

beforeEach(async () => {
  vi.clearAllMocks()
  QELBusEvent.build()
  await QELSharedPref.build({}, memoryPreferences())
})
afterEach(cleanup)

async function show(designation: string, status: QuotationStatus) {
  await QELSharedPref.get().save('designation', designation)
  const fleetVehicles = ['1', '2'].map((quotationId) => Object.assign(new VehicleBean(), { quotationId }))
  const quotation = Object.assign(new QuotationBean(), { quotationType: 'FLEET', status, fleetVehicles })
  vi.mocked(getQuotationAnew).mockResolvedValue(succeeded(quotation.copy()))
  render(<QuotationActions quotation={quotation} />)
  return quotation
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

/** Answers the open question. */
function answer(button: string, remark?: string) {
  const question = dialogStack.top()
  const { container, unmount } = render(question?.content(question))
  const [field, reject] = [container.querySelector('textarea'), screen.getAllByRole('button', { name: button }).at(-1)]
  if (field && remark !== undefined) fireEvent.change(field, { target: { value: remark } })
  if (reject) fireEvent.click(reject)
  unmount()
}

test.each([
  ['Sales Advisor', 'REJECTED', ['Edit', 'Resubmit']],
  ['Sales Advisor', 'PENDING', []],
  ['Sales Manager', 'PENDING', ['Reject', 'Approve']],
  ['Top Management', 'PENDING', ['Reject', 'Approve']],
  ['Sales Manager', 'REJECTED', []],
  ['Sales Manager', 'APPROVED', []],
] as const)('a %s finds for a quotation that is %s: %j', async (designation, status, expected) => {
  await show(designation, QuotationStatus[status])
  expect(screen.queryAllByRole('button').map(({ textContent }) => textContent)).toEqual(expected)
})

test('a fleet is rejected as a whole, with a reason', async () => {
  await show('Sales Manager', QuotationStatus.PENDING)
  reject.mockResolvedValue(succeeded())
  press('Reject')
  answer('Reject', 'Too dear')
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).toBe('Quotation rejected'))
  expect(reject.mock.calls).toEqual([[{ quotationIds: ['1', '2'], rejectReason: 'Too dear' }]])
  dialogStack.back()
  await vi.waitFor(() => expect(leave).toHaveBeenCalledOnce())
})

test('who gives no reason rejects nothing', async () => {
  await show('Sales Manager', QuotationStatus.PENDING)
  press('Reject')
  answer('Reject')
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect([dialogStack.top(), reject.mock.calls]).toEqual([undefined, []])
})

test('who has not seen what is offered by now looks at it again, and finds the reason that was typed', async () => {
  const quotation = await show('Sales Manager', QuotationStatus.PENDING)
  const now = quotation.copy()
  Object.assign(now.cars[0]?.vehiclePricing ?? {}, { discount: '9000.00' })
  vi.mocked(getQuotationAnew).mockResolvedValue(succeeded(now))
  for (const decide of [
    () => press('Approve'),
    () => {
      press('Reject')
      answer('Reject', 'Too dear')
    },
  ]) {
    decide()
    await vi.waitFor(() => expect(dialogStack.top()?.options.label).toBe('Nothing Was Sent'))
    dialogStack.back()
    await vi.waitFor(() => expect(dialogStack.top()).toBeUndefined())
  }
  for (const call of [approve, reject, leave]) expect(call).not.toHaveBeenCalled()

  press('Reject')
  const question = dialogStack.top()
  render(question?.content(question))
  expect(screen.getByRole('textbox', { name: 'Remark' })).toHaveProperty('value', 'Too dear')
  dialogStack.back()
})

test('a new price is looked at in the form before the quotation is sent again', async () => {
  const open = vi.spyOn(QELNavigator, 'pushForResult').mockResolvedValue(null)
  const quotation = await show('Sales Advisor', QuotationStatus.REJECTED)
  vi.mocked(takeTodaysPrices).mockImplementationOnce(async ([car]) => {
    Object.assign(car?.vehiclePricing ?? {}, { sellingPrice: '52000.00' })
    return 'The price has changed'
  })
  press('Resubmit')
  answer('Resubmit')
  await vi.waitFor(() => expect(open).toHaveBeenCalledOnce())
  const [, opened] = open.mock.calls[0] as unknown as [string, { quotation: QuotationBean }]
  const prices = [opened.quotation, quotation].map(({ cars }) => cars[0]?.vehiclePricing.sellingPrice)
  expect(prices).toEqual(['52000.00', '0.00'])
  expect(submit).not.toHaveBeenCalled()
})

test('a refused approval leaves the page open for another try', async () => {
  await show('Sales Manager', QuotationStatus.PENDING)
  approve.mockResolvedValue(failed('Busy'))
  press('Approve')
  press('Approve')
  await vi.waitFor(() => expect(dialogStack.dialogs.length).toBeGreaterThan(1))
  await vi.waitFor(() => expect(dialogStack.top()).toBeUndefined())
  expect([approve.mock.calls.length, leave.mock.calls.length]).toEqual([1, 0])
})

test('"Resubmit" sends once, under the loading dialog, however often it is tapped', async () => {
  await show('Sales Advisor', QuotationStatus.REJECTED)
  const covers: unknown[] = []
  submit.mockImplementation(async () => {
    covers.push(dialogStack.top()?.options.label)
    press('Resubmit')
    return failed('Busy')
  })
  press('Resubmit')
  press('Resubmit')
  const question = dialogStack.top()
  const { container } = render(question?.content(question))
  const send = within(container).getByRole('button', { name: 'Resubmit' })
  fireEvent.click(send)
  fireEvent.click(send)
  container.remove()
  await vi.waitFor(() => expect([covers, dialogStack.top()]).toEqual([['Loading'], undefined]))
})
