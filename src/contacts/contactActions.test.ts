// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import * as Links from '../device/Links'
import { LeadStatusType } from '../model/LeadStatusType'
import { failed, succeeded } from '../qel/core/DataResult'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { dialogStack } from '../qel/ui/QELDialog'
import { QELNavigator } from '../qel/ui/QELNavigator'
import * as dialogs from '../widgets/dialogs/AppConfirmCancelDialog'
import { contactActions, showStatusMenu } from './contactActions'
import * as changes from './contactChanges'
import { ContactDetailBean } from './detail/ContactDetailBean'
import * as contacts from './list/readContacts'
import * as flat from './showSelectActionDialog'
import * as grouped from './showSelectLeadActionDialog'

const { HOT, WARM, NOT_INTERESTED, NO_RESPONSE } = LeadStatusType
const reached = { mobileNo: '12-3456789', mobileCountryCode: '+60', email: 'siti@example.com' }
const lead = new ContactDetailBean({ id: 'siti', name: 'Siti', status: HOT, assignedBy: 'manager', ...reached })
const prospect = new ContactDetailBean({ ...lead, convertedDate: new Date(), testDrivePref: true })

/** What the menus have offered; the user picks what reads like `picks`, one after another. */
let offered: string[] = []
let picks: string[] = []

function pick<T extends { readonly title: string }>(entries: readonly T[]): T | null {
  offered = entries.map(({ title }) => title)
  const wanted = picks.shift()
  return entries.find(({ title }) => title === wanted) ?? null
}

const changeStatus = vi.spyOn(changes, 'changeLeadStatus')
const push = vi.spyOn(QELNavigator, 'push').mockReturnValue()
const call = vi.spyOn(Links, 'callToNumber')

/** What the dashboards hear. */
let heard: string[] = []

beforeEach(() => {
  heard = []
  QELBusEvent.build().listen({ onBusEventReceived: ({ code }) => heard.push(code) })
  vi.clearAllMocks()
  changeStatus.mockResolvedValue(succeeded())
  call.mockResolvedValue(true)
  vi.spyOn(flat, 'showSelectActionDialog').mockImplementation(async (entries) => pick(entries))
  vi.spyOn(grouped, 'showSelectLeadActionDialog').mockImplementation(async (groups, save) => {
    const outcome = pick(groups.flatMap(({ payload }) => payload ?? []))
    if (outcome) await save(outcome)
  })
})

const settled = () => new Promise((resolve) => setTimeout(resolve))
async function comeBack() {
  document.dispatchEvent(new Event('visibilitychange'))
  await settled()
}

test.each([
  ['4-7 months', WARM, null],
  ['Wrong number', NOT_INTERESTED, 'Wrong number'],
  ['No response', NO_RESPONSE, null],
])('a call to a new lead ends with the question how it went: %s', async (outcome, status, reason) => {
  vi.spyOn(contacts, 'getLeadCustomerById').mockResolvedValue(lead as never)
  picks = ['+60123456789', outcome]
  await contactActions(lead).onCall?.()
  expect(changeStatus).not.toHaveBeenCalled()
  await comeBack()
  await comeBack()
  expect(changeStatus.mock.calls).toEqual([['siti', status, reason]])
})

test.each([
  ['was not made', lead, ['no number', 'Wrong number']],
  ['was made to a prospect', prospect, ['+60123456789', 'Wrong number']],
])('nothing is asked after a call that %s', async (_, contact, wanted) => {
  vi.spyOn(contacts, 'getLeadCustomerById').mockResolvedValue(contact as never)
  picks = wanted
  await contactActions(contact).onCall?.()
  await comeBack()
  expect(picks).toEqual(['Wrong number'])
})

test('no button and no entry leads nowhere', async () => {
  const { onCall, onAddBooking, onTestDriveStatus, onMore } = contactActions(
    new ContactDetailBean({ mobileCountryCode: '+60', email: '', evStatus: true }),
  )
  expect([onCall, onAddBooking, onTestDriveStatus]).toEqual([undefined, undefined, undefined])
  await onMore()
  expect(offered).toEqual(['Generate Quotation', 'Add Follow-Up Reminder'])
})

test('a new lead can only get the outcome of a call, others are changed, edited and deleted', async () => {
  const leave = vi.fn()
  await showStatusMenu(lead, leave)
  expect(offered).toContain('Number not valid')

  picks = ['Unable to Contact']
  await showStatusMenu(prospect, leave)
  expect(changeStatus).toHaveBeenCalledWith('siti', NOT_INTERESTED, 'Unable to Contact')

  vi.spyOn(dialogs, 'askAppConfirmCancelDialog').mockResolvedValue(true)
  const remove = vi.spyOn(changes, 'deleteContact').mockResolvedValueOnce(failed('No internet connection found'))
  picks = ['Delete this contact', 'Delete this contact']
  await showStatusMenu(prospect, leave)
  expect(remove).toHaveBeenCalledOnce()
  for (const dialog of dialogStack.modal()) dialog.dismiss()
  await settled()
  expect(leave).not.toHaveBeenCalled()
  const each = 'REFRESH_CONTACTS' // a failed change may have arrived
  expect(heard).toEqual([each, each])

  remove.mockResolvedValueOnce(succeeded())
  await showStatusMenu(prospect, leave)
  dialogStack.top()?.dismiss()
  await settled()
  expect(leave).toHaveBeenCalledOnce()
  expect(heard).toEqual([each, each, each])
})

test('a quotation is for the contact', async () => {
  picks = ['Generate Quotation']
  await contactActions(lead).onMore()
  expect(push).toHaveBeenCalledWith('NewQuotation', { contact: expect.objectContaining({ id: 'siti', name: 'Siti' }) })
})
