// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LeadService } from '../../src/api/LeadService'
import { PrebookService } from '../../src/api/PrebookService'
import { askAdvisersOfPreBookings, getCustomerPreBookings } from '../../src/bookings/preBookings/preBookingLists'
import { showConfirmAssign } from '../../src/contacts/leads/assignDialogs'
import { askAdvisersOfLeads, getCustomerLeads } from '../../src/contacts/leads/leadLists'
import type { SABean } from '../../src/model/SABean'
import { SearchKeywordBean } from '../../src/model/SearchKeywordBean'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { press } from './press'

startAppOverServer()
beforeEach(async () => {
  await openSession(MANAGER)
  await SyncBloc.syncSA() // as the page does where one is picked
})
afterEach(() => {
  for (const dialog of [...dialogStack.dialogs]) dialogStack.remove(dialog)
})

const adviser = (userId: string): SABean => ({
  ...{ kind: 'SABean', id: userId, userId, profileId: null, saleAdvisorName: `No. ${userId}` },
})

const KINDS = {
  lead: {
    askAdvisers: askAdvisersOfLeads,
    path: 'leads/assign',
    needed: 'leads/unassigned',
    needless: 'leads/assigned',
    assign: (salesPersonId: string, leadId: string[]) => LeadService.leadAssign({ salesPersonId, leadId }),
    read: async () => {
      const list = getCustomerLeads(new SearchKeywordBean())
      await list.refresh()
      return list.items.map(({ lead }) => lead.id)
    },
  },
  pre_booking: {
    askAdvisers: askAdvisersOfPreBookings,
    path: 'onlineBooking/mobile/assign',
    needed: 'syncBookings',
    needless: 'syncSA',
    assign: (salesPersonId: string, bookingIdArr: string[]) =>
      PrebookService.prebookAssign({ salesPersonId, bookingIdArr }),
    read: async () => {
      const list = getCustomerPreBookings(new SearchKeywordBean())
      await list.refresh()
      return list.items.map(({ preBookingId }) => preBookingId)
    },
  },
}

test.each(['lead', 'pre_booking'] as const)(
  'a %s that a colleague has assigned stays with whoever has it',
  async (kind) => {
    const { askAdvisers, path, needed, assign, read } = KINDS[kind]
    const [first = '', second = '', third = ''] = await read()
    const countCalls = async () => (await server.requests()).filter((request) => request.path === path).length
    await assign('1003', [first])
    await server.clearRequests()

    const refused = showConfirmAssign(kind, [second, first], adviser('1001'), askAdvisers)
    await server.answers({ path: needed, status: 500 })
    await press('Yes, Confirm')
    await press('OK')
    await press('Yes, Confirm')
    expect(await refused).toBeNull()
    expect(await press('OK')).toContain('Somebody else has assigned one of these')
    expect(await countCalls()).toBe(0)
    expect(await read()).toContain(second)

    // The answer is lost: the next try finds them with the very adviser.
    const done = showConfirmAssign(kind, [second, third], adviser('1001'), askAdvisers)
    await server.answers({ path, headers: { 'Content-Encoding': 'gzip' } })
    await press('Yes, Confirm')
    await press('OK')
    await press('Yes, Confirm')
    await vi.waitFor(() => expect(dialogStack.top()?.options.label).toContain('Successfully'))
    dialogStack.top()?.dismiss()
    expect(await done).toBe(true)

    // Whoever reassigns takes it from somebody.
    const taken = showConfirmAssign(kind, [first], adviser('1001'))
    await press('Yes, Confirm')
    await vi.waitFor(() => expect(dialogStack.top()?.options.label).toContain('Successfully'))
    dialogStack.top()?.dismiss()
    expect(await taken).toBe(true)
    expect((await askAdvisers([first])).data?.get(first)).toBe('1001')
  },
)

test.each(['lead', 'pre_booking'] as const)('a new %s is assigned without what that does not need', async (kind) => {
  const { askAdvisers, needless, read } = KINDS[kind]
  const [first = ''] = await read()
  await server.answers({ path: needless, status: 500 })
  const done = showConfirmAssign(kind, [first], adviser('1001'), askAdvisers)
  await press('Yes, Confirm')
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).toContain('Successfully'))
  dialogStack.top()?.dismiss()
  expect(await done).toBe(true)
})
