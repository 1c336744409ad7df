// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { hasContact } from '../contacts/detail/hasContact'
import { failed, succeeded } from '../qel/core/DataResult'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { dialogStack } from '../qel/ui/QELDialog'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { sendProspect } from './sendProspect'

vi.mock('../contacts/detail/hasContact', () => ({ hasContact: vi.fn() }))

const heard = vi.fn()

beforeEach(() => {
  QELNavigator.popAllAndPush('Home')
  QELNavigator.push('CorporateProspect')
  heard.mockReset()
  QELBusEvent.build()
  QELBusEvent.get().listenInvoke('test', ({ code }) => heard(code))
})

/** What shows after saving, and where it leads once the user has tapped it away. */
async function after(prospect: { isEdit: boolean }, save: Parameters<typeof sendProspect>[1]) {
  await sendProspect({ uuid: 'jati', ...prospect }, save)
  const message = dialogStack.top()?.options.label
  dialogStack.top()?.dismiss()
  await new Promise((resolve) => setTimeout(resolve))
  return { message, screen: QELNavigator.top()?.name, props: QELNavigator.top()?.props }
}

test.each([
  { isEdit: false, isStored: true, message: 'Contact saved!', screen: 'ContactDetail', props: { leadId: 'jati' } },
  { isEdit: false, isStored: false, message: 'Contact saved!', screen: 'Home', props: {} },
  { isEdit: true, isStored: true, message: 'Contact updated!', screen: 'Home', props: {} },
])('a saved contact leads to $screen', async ({ isStored, isEdit, ...outcome }) => {
  vi.mocked(hasContact).mockResolvedValue(isStored)
  expect(await after({ isEdit }, async () => succeeded())).toEqual(outcome)
  expect(heard.mock.calls).toEqual([['REFRESH_CONTACTS']])
  QELNavigator.back()
  expect(QELNavigator.top()?.name).toBe('Home')
})

test('a new contact that the phone could not store is saved all the same, and not called gone', async () => {
  vi.mocked(hasContact).mockResolvedValue(false)
  await after({ isEdit: false }, async () => succeeded())
  const notice = dialogStack.dialogs.find(({ options }) => options.modal === false)
  const { container } = render(notice?.content(notice))
  expect(container.textContent).toBe('The contact is saved. This phone cannot show it yet.')
})

test.each([
  ['is refused', async () => failed('No internet connection found')],
  ['breaks off', () => Promise.reject(new Error('The profile cannot be read'))],
])('the form stays when saving %s', async (_, save) => {
  expect(await after({ isEdit: false }, save)).toMatchObject({ message: undefined, screen: 'CorporateProspect' })
  expect(heard).toHaveBeenCalledExactlyOnceWith('REFRESH_CONTACTS') // the contact may have arrived
})

test('a user who is signed out while the success is told sees no contact any more', async () => {
  vi.mocked(hasContact).mockResolvedValue(true)
  await sendProspect({ uuid: 'jati', isEdit: false }, async () => succeeded())
  QELNavigator.popAllAndPush('Login')
  await new Promise((resolve) => setTimeout(resolve))
  expect(QELNavigator.top()?.name).toBe('Login')
})
