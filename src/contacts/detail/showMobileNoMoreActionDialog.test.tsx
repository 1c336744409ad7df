// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import * as Links from '../../device/Links'
import { dialogStack } from '../../qel/ui/QELDialog'
import { showMobileNoMoreActionDialog } from './showMobileNoMoreActionDialog'

const links = {
  Call: vi.spyOn(Links, 'callToNumber'),
  SMS: vi.spyOn(Links, 'sendMessage'),
  Whatsapp: vi.spyOn(Links, 'openWeb'),
}

afterEach(() => {
  cleanup()
  for (const dialog of dialogStack.modal()) dialog.dismiss()
})

function open(mobileNo: string | null) {
  const dialog = showMobileNoMoreActionDialog(mobileNo)
  render(dialog.content(dialog))
  return dialog
}

test.each([
  ['Call', '+60123456789'],
  ['SMS', '+60123456789'],
  ['Whatsapp', 'https://wa.me/60123456789'],
] as const)('%s takes the number as it must be; the dialog stays until it has worked', async (name, address) => {
  links[name].mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  const dialog = open('(+60) 12-345 6789')
  const press = async () => {
    fireEvent.click(screen.getByRole('button', { name }))
    await new Promise((resolve) => setTimeout(resolve))
  }
  await press()
  expect(dialog.closing).toBe(false)
  await press()
  expect(dialog.closing).toBe(true)
  expect(links[name].mock.calls).toEqual([[address], [address]])
})

test('without a number there is nothing to choose', () => {
  open(null)
  const faded = screen.getAllByRole<HTMLButtonElement>('button').filter(({ disabled }) => disabled)
  expect(faded.map(({ textContent }) => textContent)).toEqual(['Call', 'SMS', 'Whatsapp'])
})
