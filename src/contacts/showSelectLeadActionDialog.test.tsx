// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { getContactLeadActionForStatusSelections } from '../masterdata/contactMenus'
import { dialogStack, type QELDialog } from '../qel/ui/QELDialog'
import { showSelectLeadActionDialog } from './showSelectLeadActionDialog'

afterEach(cleanup)

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))

test('what was marked stays until it is saved', async () => {
  const save = vi.fn().mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  showSelectLeadActionDialog(getContactLeadActionForStatusSelections(), save)
  const dialog = dialogStack.top() as QELDialog
  render(dialog.content(dialog))
  await press('No response')
  await press('Wrong number')
  await press('Save')
  expect(dialog.closing).toBe(false)
  await press('Save')
  expect(dialog.closing).toBe(true)
  const wrongNumber = expect.objectContaining({ title: 'Wrong number' })
  expect(save.mock.calls).toEqual([[wrongNumber], [wrongNumber]])
})

test('who listens can leave it, also with something marked', async () => {
  const save = vi.fn()
  showSelectLeadActionDialog(getContactLeadActionForStatusSelections(), save)
  const dialog = dialogStack.top() as QELDialog
  render(dialog.content(dialog))
  await press('No response')
  await press('Close')
  expect([dialog.closing, save.mock.calls]).toEqual([true, []])
})
