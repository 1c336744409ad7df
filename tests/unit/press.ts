import { fireEvent, render, within } from '@testing-library/react'
import { vi } from 'vitest'
import { dialogStack } from '../../src/qel/ui/QELDialog'

/** Presses a button of the question once it is open, and gives what the question says. */
export function press(name: string) {
  return vi.waitFor(() => {
    const question = dialogStack.top()
    const { container, unmount } = render(question?.content(question))
    try {
      fireEvent.click(within(container).getByRole('button', { name }))
      return container.textContent
    } finally {
      unmount()
    }
  })
}
