// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { UserService } from '../../api/UserService'
import { memoryPreferences } from '../../device/memoryPreferences'
import { succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { loadNotiPref } from '../../user/notificationPreference'
import { NotificationPreference } from './NotificationPreference'

test('the switch follows what is stored, and the user counts more than an answer to an earlier question', async () => {
  await QELSharedPref.build({}, memoryPreferences())
  vi.spyOn(UserService, 'updateSetting').mockResolvedValue(succeeded())
  const answers: ((value: string) => void)[] = []
  vi.spyOn(UserService, 'getSetting').mockImplementation(
    () =>
      new Promise((resolve) => {
        answers.push((settingValue) => resolve(succeeded({ settingValue })))
      }),
  )
  render(<NotificationPreference />)
  const isOn = () => screen.getByRole<HTMLInputElement>('switch').checked
  expect(isOn()).toBe(false)

  loadNotiPref()
  await act(async () => answers[0]?.('true'))
  expect(isOn()).toBe(true)

  loadNotiPref()
  await act(async () => fireEvent.click(screen.getByRole('switch')))
  await act(async () => answers[1]?.('true'))
  expect(isOn()).toBe(false)

  // The server had confirmed the change, and has not kept it.
  await act(async () => answers[2]?.('true'))
  expect(isOn()).toBe(true)
})
