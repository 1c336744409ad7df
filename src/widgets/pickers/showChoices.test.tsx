// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { dialogStack } from '../../qel/ui/QELDialog'
import { showChoices } from './showChoices'

test.each([false, true])('who listens can leave the choices without one, of a menu: %s', async (isMenu) => {
  const chosen = showChoices('Select Action:', (close) => [{ text: 'Go on', onPress: () => close(true) }], { isMenu })
  const dialog = dialogStack.top()
  const { unmount } = render(dialog?.content(dialog))
  fireEvent.click(screen.getByRole('button', { name: 'Close' }))
  expect(await chosen).toBeNull()
  unmount()
})
