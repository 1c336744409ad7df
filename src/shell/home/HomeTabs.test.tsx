// @vitest-environment jsdom
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { RouteContext } from '../../qel/ui/QELPanel'
import type { RouteTable } from '../../qel/ui/ScreenTable'
import { HomeTabs } from './HomeTabs'

vi.mock('./MoreScreen', () => ({ MoreScreen: () => null }))
afterEach(cleanup)

test('the home page is there before the other tabs are begun', async () => {
  await QELSharedPref.build({}, memoryPreferences())
  QELBusEvent.build()
  let showHome = () => {}
  const contacts = vi.fn(async () => () => <p>Contacts of the user</p>)
  const routes = {
    Dashboard: () =>
      new Promise((resolve) => {
        showHome = () => resolve(() => <p>Good morning</p>)
      }),
    LeadsProspectsContacts: contacts,
    Reminder: async () => () => null,
  } as unknown as RouteTable
  render(
    <RouteContext value={routes}>
      <HomeTabs />
    </RouteContext>,
  )
  await new Promise((resolve) => setTimeout(resolve))
  expect(contacts).not.toHaveBeenCalled()
  showHome()
  await screen.findByText('Good morning')
  await waitFor(() => expect(contacts).toHaveBeenCalled())
})
