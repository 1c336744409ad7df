// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { AppContactActionBar } from './AppContactActionBar'

afterEach(cleanup)

const nothing = async () => undefined
const inMemory = { loadAll: async () => new Map(), set: nothing, remove: nothing }

test.each([
  ['Sales Advisor', 5],
  ['Sales Manager', 4],
])('a %s sees %i actions of a contact with a test drive', async (designation, count) => {
  await QELSharedPref.build({ designation }, inMemory)
  render(
    <AppContactActionBar onAddAppointment={nothing} onCall={nothing} onTestDriveStatus={nothing} onMore={nothing} />,
  )
  expect(screen.getAllByRole('button')).toHaveLength(count)
  expect(screen.queryAllByRole('button', { name: 'Test drive status' })).toHaveLength(count - 4)
})
