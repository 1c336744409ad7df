// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { dialogStack } from '../../qel/ui/QELDialog'
import { showAppConfirmCancelDialog } from './AppConfirmCancelDialog'

test('a question stays, and takes no other answer, until the one given is carried out', async () => {
  let end: (isDone: boolean) => void = () => {}
  const save = vi.fn(() => new Promise((resolve) => (end = resolve)))
  const discard = vi.fn()
  const question = showAppConfirmCancelDialog({
    message: 'Keep this booking as a draft?',
    rightButton: 'Save',
    leftButton: 'Discard',
    onRightTap: save,
    onLeftTap: discard,
  })
  render(question.content(question))
  const tap = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

  for (const isDone of [false, true]) {
    save.mockClear()
    tap('Save')
    tap('Discard')
    tap('Save')
    expect(dialogStack.back()).toBe(true)
    expect(question.closing).toBe(false)
    await act(async () => end(isDone))
    expect(question.closing).toBe(isDone)
    expect(save).toHaveBeenCalledOnce()
  }
  expect(discard).not.toHaveBeenCalled()
})
