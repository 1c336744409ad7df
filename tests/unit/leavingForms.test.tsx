// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { type ComponentType, createElement } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AddActivityScreen } from '../../src/contacts/activities/AddActivityScreen'
import { ContactInterestScreen } from '../../src/contacts/interests/ContactInterestScreen'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { QuotationStatus } from '../../src/model/QuotationStatus'
import { CorporateProspectScreen } from '../../src/prospects/corporate/CorporateProspectScreen'
import { IndividualProspectScreen } from '../../src/prospects/individual/IndividualProspectScreen'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { QELNavigator } from '../../src/qel/ui/QELNavigator'
import { ScreenContext } from '../../src/qel/ui/useGoingBack'
import { NewQuotationScreen } from '../../src/quotations/form/NewQuotationScreen'
import { getQuotation } from '../../src/quotations/getQuotation'
import { getCSMQuotationListing } from '../../src/quotations/quotationLists'
import { ContactUsScreen } from '../../src/shell/contactUs/ContactUsScreen'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { AddVehicleFleetScreen } from '../../src/vehicles/fleet/AddVehicleFleetScreen'
import { getOfferedModels } from '../../src/vehicles/models/getOfferedModels'
import { getPriceListCode } from '../../src/vehicles/models/getPriceListCode'
import { CORPORATE_MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { press } from './press'

startAppOverServer()
beforeEach(() => openSession(CORPORATE_MANAGER))
afterEach(cleanup)

async function getPerson() {
  await SyncBloc.syncLeadCustomers()
  const [person] = (await SyncServiceDB.getLeadCustomers()) ?? []
  return { leadId: person?.leadId }
}

async function getCompany() {
  await SyncBloc.syncCorporateCustomers()
  const [company] = (await SyncServiceDB.getCorporateCustomers()) ?? []
  return { leadId: company?.leadId }
}

/** One whose car is still sold, in a colour that is yet to be chosen, which the form does by itself. */
async function getRejected(type: 'NORMAL' | 'FLEET') {
  const list = getCSMQuotationListing(QuotationStatus.REJECTED)
  await list.reload()
  const sold = await getOfferedModels(getPriceListCode())
  const names = sold.flatMap(({ variants }) => variants.map(({ variant }) => variant))
  const row = list.items.find((each) => each.type === type && names.includes(each.head.modelTypeDesc))
  const { data: quotation } = await getQuotation(row?.quotationIds ?? [])
  if (quotation) quotation.vehicle.color = null
  return { quotation }
}

async function getCar() {
  const { quotation } = await getRejected('FLEET')
  return { vehicle: quotation?.fleetVehicles[0] }
}
const FleetCar = (props: object) => <AddVehicleFleetScreen {...props} type="QUOTATION" />

const type = (label: string) => () => fireEvent.change(screen.getByLabelText(label), { target: { value: '12' } })
const choose = (label: string) => () => fireEvent.change(screen.getByLabelText(label), { target: { value: '1' } })
const tap = (name: string | RegExp) => () => {
  const [button] = screen.getAllByRole('button', { name })
  if (button) fireEvent.click(button)
}
const tapArrow = tap(/^(Back|(X )?Close)$/)

/** Opens a form and waits for what comes last, as its fields then have what they begin with. */
async function show(Screen: ComponentType<object>, props: object, last: string) {
  cleanup()
  QELNavigator.popAllAndPush('Home')
  QELNavigator.push('NewQuotation', {})
  const form = QELNavigator.top()
  render(<ScreenContext value={form ?? null}>{createElement(Screen, props)}</ScreenContext>)
  await vi.waitFor(() => expect(document.body.textContent).toContain(last))
  await act(async () => {})
  return form
}

test.each([
  ['a new person', IndividualProspectScreen, () => ({}), 'Malaysia', type('Mobile No.')],
  ['a stored person', IndividualProspectScreen, getPerson, 'Malaysia', type('First Name')],
  ['a new company', CorporateProspectScreen, () => ({}), 'Central', tap('Add another subsidiary')],
  ['a stored company', CorporateProspectScreen, getCompany, 'Central', type('Address Line 1')],
  ['a new quotation', NewQuotationScreen, () => ({}), 'NCD', tap('FLEET')],
  ['a rejected quotation', NewQuotationScreen, () => getRejected('NORMAL'), 'White', type('Discount')],
  ['a rejected fleet', NewQuotationScreen, () => getRejected('FLEET'), 'RM', tap(/^Remove/)],
  ['a rejected fleet’s car', FleetCar, getCar, 'White', type('Discount')],
  ['a new activity', AddActivityScreen, () => ({}), 'Remind', choose('Activity')],
  ['a message to the office', ContactUsScreen, () => ({}), 'Attachment', type('Title')],
])('the form of %s closes at once until something was entered, and then asks', async (_, Screen, open, last, enter) => {
  const props = await open()
  const untouched = await show(Screen, props, last)
  tapArrow()
  expect(untouched?.closing).toBe(true)

  const changed = await show(Screen, props, last)
  await act(async () => enter())
  QELNavigator.back()
  await press('Stay')
  expect(changed?.closing).toBe(false)
  await act(async () => tapArrow())
  expect(await press('Discard')).toContain('Leave without saving what you entered?')
  await vi.waitFor(() => expect(changed?.closing).toBe(true))
  expect(dialogStack.top()).toBeUndefined()
})

test('a car of a fleet that was only looked at is no change', async () => {
  const form = await show(NewQuotationScreen, await getRejected('FLEET'), 'RM')
  tap(/RM \d/)()
  expect(QELNavigator.top()?.name).toBe('AddVehicleFleet')
  await act(async () => QELNavigator.pop())
  tapArrow()
  expect(form?.closing).toBe(true)
})

const VEHICLES = 'interest(s) added'

/** Adds a car to what interests a contact, as the form of a car hands it over. */
async function addInterest() {
  const { vehicle } = await getCar()
  const { leadId = '' } = await getPerson()
  const page = await show(ContactInterestScreen as ComponentType<object>, { leadId }, VEHICLES)
  const car = Object.assign(vehicle?.copy() ?? {}, { id: 'added' })
  return {
    page,
    add: async () => {
      await act(async () => tap(/Add Vehicle/)())
      await vi.waitFor(() => expect(QELNavigator.top()?.name).toBe('AddVehicleFleet'))
      await act(async () => QELNavigator.popWithResult(car))
    },
  }
}

const isStored = async () =>
  (await server.data<{ leadInterestId: string }>('interests')).some(({ leadInterestId }) => leadInterestId === 'added')

test('a car of interest whose saving fails just then is sent once more before the page closes', async () => {
  const { page, add } = await addInterest()
  await server.answers({ path: 'syncLeadInterests', delay: 200, status: 500 })
  expect(page?.hasUnsaved).toBe(false)
  await add()
  expect(page?.hasUnsaved, 'the page is kept should the session end now').toBe(true)
  tapArrow()
  expect(page?.closing).toBe(false)
  await vi.waitFor(() => expect(page?.closing).toBe(true))
  expect(await isStored()).toBe(true)
})

test('a car of interest that cannot be saved is not given up without a question', async () => {
  const { page, add } = await addInterest()
  await server.answers({ path: 'syncLeadInterests', status: 500, times: 9 })
  await add()
  tapArrow()
  await press('Stay')
  expect(page?.closing).toBe(false)
  tapArrow()
  expect(await press('Discard')).toContain('Leave without saving what you entered?')
  await vi.waitFor(() => expect(page?.closing).toBe(true))
})
