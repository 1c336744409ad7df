// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { type EventDB, EventDBEnt } from '../../db/calendar'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/toast'
import { showEvent } from './showEvent'

vi.mock('../../widgets/dialogs/toast', () => ({ toast: vi.fn() }))
const push = vi.spyOn(QELNavigator, 'push').mockReturnValue()

test.each<[what: string, EventDB | null, opened: unknown[][], told: unknown[][]]>([
  ['opens its page', EventDBEnt.newInstance({}), [['EventDetail', { campaignId: 'fair' }]], []],
  ['that is gone opens nothing, and says so', null, [], [['Event not found']]],
])('an event %s', async (_, row, opened, told) => {
  vi.clearAllMocks()
  vi.spyOn(SyncServiceDB, 'getEventById').mockResolvedValue(row)
  await showEvent('fair')
  expect([push.mock.calls, vi.mocked(toast).mock.calls]).toEqual([opened, told])
})
