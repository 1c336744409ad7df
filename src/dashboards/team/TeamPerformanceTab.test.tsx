// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { AmRmTmService } from '../../api/AmRmTmService'
import { AmrmtmLeadEnt } from '../../api/statistics'
import { memoryPreferences } from '../../device/memoryPreferences'
import { succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { InFront } from '../../qel/ui/InFront'
import { TeamPerformanceTab } from './TeamPerformanceTab'

const getLeads = vi
  .spyOn(AmRmTmService, 'getLeadEngagement')
  .mockResolvedValue(succeeded(AmrmtmLeadEnt.toEntity({ leads: [] })))

beforeAll(async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
  QELBusEvent.build()
  await QELSharedPref.build({}, memoryPreferences())
})
afterEach(cleanup)

test('the team is asked for when somebody looks at it, and anew each time they come back', async () => {
  const monthOf = (month: number) => ({ label: 'This Month', month, year: 2027 })
  const [march, april] = [monthOf(3), monthOf(4)]
  const tab = (isInFront: boolean, month = march) => (
    <InFront when={isInFront}>
      <TeamPerformanceTab month={month} />
    </InFront>
  )
  const asked = async (change: () => unknown) => {
    getLeads.mockClear()
    await act(async () => change())
    return getLeads.mock.calls.map(([query]) => query.month)
  }
  const { rerender } = render(tab(false))
  expect(await asked(() => rerender(tab(false, april)))).toEqual([])
  expect(await asked(() => rerender(tab(true, march)))).toEqual([3])
  expect(await asked(() => rerender(tab(false, april)))).toEqual([])
  expect(await asked(() => rerender(tab(true, april)))).toEqual([4])
  expect(await asked(() => rerender(tab(false, april)))).toEqual([])
  expect(await asked(() => rerender(tab(true, april)))).toEqual([4])
})
